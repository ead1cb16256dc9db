import { Records } from "../../core/state/Records.ts";
import type { Situation } from "./records.ts";
import type { WholeSituation } from "./WholeSituation.ts";

/** The campaigns that help are known once the situation's own request has told them. */
export type KnownSituation = Situation & Partial<WholeSituation>;

/** The newest version of every situation. An edit is taken in by `keepChanged`. */
export const situations = new Records<KnownSituation>({
  gone: ({ countComment }) => (countComment === 0 ? ["comment"] : []),
});

/** The page of somebody in need lists a campaign no more that has stopped helping them. */
export function leaveWithoutHelp(id: string, campaignId: string): void {
  situations.change(id, ({ donateTargets }) =>
    donateTargets ? { donateTargets: donateTargets.filter((campaign) => campaign.id !== campaignId) } : {},
  );
}

/** Those that a form names, by their ids. One that was deleted since it was chosen would have the server refuse all. */
export const idsThere = (chosen: readonly Situation[] = []): readonly string[] =>
  chosen.filter((situation) => situations.latest(situation)).map(({ id }) => id);
