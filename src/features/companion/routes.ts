import { comingPage } from "../../widgets/comingPage.ts";

export const openListRescueDonateTarget = comingPage("/list-rescue-donate-target-sc");
export const openListAccompanyDonateTarget = comingPage("/list-accompany-donate-target-sc");
/** Takes a donation to a user, or to a campaign of theirs. */
export const openDonateCompanion = comingPage<{ userId: string; donateTargetId?: string }>("/donate_companion_screen");
