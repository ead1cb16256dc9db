import { formatServerDate } from "../../../core/formats/dates.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { DonateClient } from "../DonateClient.ts";
import type { DonateTarget } from "../records.ts";

interface Sent {
  readonly name: string;
  readonly syntax: string | null;
}

/**
 * Finds the user's own campaign that was made since then: by its code, which no other one has, or else by its name, which
 * `others` may have as well.
 */
export async function findPublished(
  { name, syntax }: Sent,
  since: number,
  others: ReadonlySet<string>,
): Promise<DonateTarget | undefined> {
  const owner = userLogged()?.id;
  if (owner === undefined) return undefined;
  const { list } = await DonateClient.getListDonateTarget(undefined, owner);
  const made = list.find(
    (each) =>
      !others.has(each.id) &&
      formatServerDate(each.createdTime).getTime() >= since &&
      (syntax === null ? each.name === name : each.syntax === syntax),
  );
  return made && DonateClient.getDonateTarget(made.id);
}
