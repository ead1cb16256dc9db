import { logError } from "../../core/log.ts";
import { once } from "../../core/server/once.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { CompanionClient } from "../companion/CompanionClient.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

/** Whether the signed-in user decides which campaigns are urgent. */
export function useMayManageUrgent(): boolean {
  return useUserLogged()?.features?.includes("MANAGE_URGENT_DONATE_TARGET") ?? false;
}

/** What of a campaign is turned on and off by one and the same request. */
const REQUESTS = {
  urgent: DonateClient.acceptRescueDonateTarget,
  autoConfirm: CompanionClient.automationConfirmCompanion,
};

/**
 * Turns a switch of a campaign on or off. The request only flips what the server has, which somebody else may have changed
 * meanwhile, its answer may get lost, and browsers send it twice when a connection breaks. So the server is asked
 * afterwards what it has, and once more to flip that if it isn't what the user wants.
 */
async function turn(campaignId: string, name: keyof typeof REQUESTS, wanted: boolean): Promise<void> {
  const learn = async () => {
    const newest = await DonateClient.getDonateTarget(campaignId);
    campaigns.keepChanged(newest);
    return newest[name] != null;
  };
  const isOn = () => campaigns.get(campaignId)?.[name] === true;
  const flip = () => campaigns.change(campaignId, (campaign) => ({ [name]: !campaign[name] }));
  const change = async () => {
    await REQUESTS[name](campaignId);
    try {
      if (!(await learn())) flip();
    } catch (failure) {
      if (!campaigns.get(campaignId)) throw failure;
      logError("The campaign didn't load after its change", failure);
      flip();
    }
    return true;
  };
  const turnOver = () => once()(change, { find: async () => ((await learn()) && isOn() === wanted) || undefined });
  await isDone(async () => {
    await turnOver();
    if (isOn() !== wanted) await turnOver();
  });
}

/** Makes a campaign urgent, or no longer. */
export const toggleUrgent = (campaignId: string, urgent: boolean): Promise<void> => turn(campaignId, "urgent", urgent);

/** Has companions accepted without asking the owner, or no longer. */
export const toggleAutoConfirm = (campaignId: string, isOn: boolean): Promise<void> =>
  turn(campaignId, "autoConfirm", isOn);
