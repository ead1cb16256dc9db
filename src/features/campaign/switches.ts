import { flipTo } from "../../core/state/flipTo.ts";
import { lastWish } from "../../core/state/lastWish.ts";
import { accepted } from "../../widgets/dialogs/attempt.ts";
import { CompanionClient } from "../companion/CompanionClient.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

/** Whether the signed-in user decides which campaigns are urgent. */
export function useMayManageUrgent(): boolean {
  return useUserLogged()?.features?.includes("MANAGE_URGENT_DONATE_TARGET") ?? false;
}

/** A switch of a campaign. It shows at once how its user wants it, and goes back when the server refuses. */
function switchOf(name: "urgent" | "autoConfirm", flip: (campaignId: string) => Promise<unknown>) {
  const turn = lastWish<boolean>({
    show: (id, isOn) => campaigns.change(id, { [name]: isOn }),
    send: (id, isOn) =>
      flipTo(isOn, {
        flip: () => flip(id),
        read: async () => {
          const newest = await DonateClient.getDonateTarget(id);
          campaigns.keepUnknown([newest]); // some are known from the list of urgent ones alone
          return newest[name] ?? undefined;
        },
      }),
  });
  return (campaignId: string, isOn: boolean): Promise<unknown> => accepted(turn(campaignId, isOn, !isOn));
}

/** Makes a campaign urgent, or no longer. */
export const toggleUrgent = switchOf("urgent", DonateClient.acceptRescueDonateTarget);

/** Has companions accepted without asking the owner, or no longer. */
export const toggleAutoConfirm = switchOf("autoConfirm", CompanionClient.automationConfirmCompanion);
