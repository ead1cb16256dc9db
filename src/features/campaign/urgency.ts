import { logError } from "../../core/log.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

/** Whether the signed-in user decides which campaigns are urgent. */
export function useMayManageUrgent(): boolean {
  return useUserLogged()?.features?.includes("MANAGE_URGENT_DONATE_TARGET") ?? false;
}

/**
 * Makes a campaign urgent, or no longer. The request only flips what the server has, which somebody else may have
 * changed meanwhile, so what counts is what the server says afterwards.
 */
export async function toggleUrgent(campaignId: string): Promise<void> {
  const work = async () => {
    await DonateClient.acceptRescueDonateTarget(campaignId);
    try {
      campaigns.keepChanged(await DonateClient.getDonateTarget(campaignId));
    } catch (failure) {
      logError("The campaign didn't load after its change", failure);
      campaigns.change(campaignId, ({ urgent }) => ({ urgent: !urgent }));
    }
  };
  await isDone(work);
}
