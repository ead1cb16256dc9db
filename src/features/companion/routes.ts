import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openListRescueDonateTarget = comingPage("/list-rescue-donate-target-sc");
export const openListAccompanyDonateTarget = comingPage("/list-accompany-donate-target-sc");
/**
 * Takes a donation to a user, who is named in its heading, or to a campaign of theirs. Gives true once one was announced
 * and its payment page is closed, so that whoever asked for the campaign can close as well.
 */
export const openDonateCompanion = comingPage<{
  userId: string;
  donateTargetId?: string | undefined;
  /** Through whom the donation comes. */
  companionId?: string | undefined;
  fullname?: string | undefined;
}>("/donate_companion_screen");

/** One companion of a campaign. */
export const openCompanionCampaign = comingPage<{ companionId: string; donateTargetId: string }>(
  "/companion_companion_screen",
);
/** Everybody who collects for a campaign. */
export const openListCompanion = comingPage<{ donateTargetId: string }>("/list_companion_screen");
/** Makes the signed-in user a companion. Gives the id of the new companionship, or nothing when they leave. */
export const openRegisterCompanion = comingPage<{ donateTargetId: string }>("/register_companion_screen");
