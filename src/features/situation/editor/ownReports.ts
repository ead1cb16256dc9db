import { SituationClient } from "../SituationClient.ts";
import type { WholeSituation } from "../WholeSituation.ts";

/** What was reported last is among so many. */
const NEWEST = 5;

/** What the user has reported last, with all that was said: lists may leave out what tells one from another. */
export async function ownReports(): Promise<readonly WholeSituation[]> {
  const { items } = await SituationClient.getUsersSituation({ keyword: "" })();
  return Promise.all(items.slice(0, NEWEST).map(({ id }) => SituationClient.getDetailSituation(id)));
}
