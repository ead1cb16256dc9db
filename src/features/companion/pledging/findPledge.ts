import { DonateClient } from "../../campaign/DonateClient.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { typeCompanionValue } from "../enumerations.ts";
import type { CompanionModel } from "../records.ts";

/** Finds the signed-in user's offer to collect for a campaign, which takes one of each. */
export async function findPledge(donateTargetId: string): Promise<CompanionModel | undefined> {
  const { companionStatus } = await DonateClient.getDonateTarget(donateTargetId);
  const status = (["AWAIT", "ACCOMPANYING"] as const).find((each) => typeCompanionValue[each] === companionStatus);
  const me = userLogged();
  if (!status || !me) return undefined;
  // The campaign tells that there is one, the user's own list which.
  const { items } = await UserClient.getCampaigns(me.id, status)();
  return items.find((each) => each.donateTargetId === donateTargetId);
}
