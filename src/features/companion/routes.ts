import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { DonateTarget } from "../campaign/records.ts";

export const openListRescueDonateTarget = comingPage("/list-rescue-donate-target-sc");
export const openListAccompanyDonateTarget = comingPage("/list-accompany-donate-target-sc");
/** Takes a donation to a user, who is named in its heading, or to a campaign of theirs. */
export const openDonateCompanion = comingPage<{ userId: string; donateTargetId?: string; fullname?: string }>(
  "/donate_companion_screen",
);

/** One companion of a campaign. The user is the campaign's owner, and "me" when that is who looks. */
export interface CompanionCampaign {
  readonly userId: string;
  readonly isMe: boolean;
  readonly donateTarget: DonateTarget;
  readonly companionId: string;
}
export const openCompanionCampaign = comingPage<CompanionCampaign>("/companion_companion_screen");
/** Everybody who collects for a campaign. */
export const openListCompanion = comingPage<{ donateTarget: DonateTarget; isMe: boolean; userId: string }>(
  "/list_companion_screen",
);
/** Makes the signed-in user a companion. Gives the new companionship, or nothing when they leave. */
export const openRegisterCompanion = comingPage<{ donateTargetId: string; userId: string; isMe: boolean }>(
  "/register_companion_screen",
);
