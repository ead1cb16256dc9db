import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { DonateClient } from "../DonateClient.ts";
import type { DonateTarget } from "../records.ts";

interface Sent {
  readonly name: string;
  readonly syntax: string | null;
}

/** The user's own campaigns of the same code, which no other one has, or else of the same name. */
export async function findPublished({ name, syntax }: Sent): Promise<readonly DonateTarget[]> {
  const owner = userLogged()?.id;
  if (owner === undefined) return [];
  const { list } = await DonateClient.getListDonateTarget(undefined, owner);
  const same = list.filter((each) => (syntax === null ? each.name === name : each.syntax === syntax));
  // The list has less of each.
  return Promise.all(same.map(({ id }) => DonateClient.getDonateTarget(id)));
}
