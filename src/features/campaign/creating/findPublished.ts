import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { DonateClient } from "../DonateClient.ts";
import type { DonateTarget } from "../records.ts";

interface Sent {
  readonly name: string;
  readonly syntax: string | null;
}

/** What was made last is among so many. */
const NEWEST = 5;

/** The user's own campaigns of the same code, which no other one has, or else of the same name. */
export async function findPublished({ name, syntax }: Sent): Promise<readonly DonateTarget[]> {
  const owner = userLogged()?.id;
  if (owner === undefined) return [];
  const { list } = await DonateClient.getListDonateTarget(undefined, owner);
  // The list may leave out the code.
  const alike = list.filter((each) => (syntax === null ? each.name === name : (each.syntax ?? syntax) === syntax));
  const newest = await Promise.all(alike.slice(0, NEWEST).map(({ id }) => DonateClient.getDonateTarget(id)));
  return newest.filter((each) => syntax === null || each.syntax === syntax);
}
