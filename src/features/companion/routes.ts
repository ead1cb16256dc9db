import { comingPage } from "../../widgets/comingPage.ts";

export const openListRescueDonateTarget = comingPage("/list-rescue-donate-target-sc");
export const openListAccompanyDonateTarget = comingPage("/list-accompany-donate-target-sc");
