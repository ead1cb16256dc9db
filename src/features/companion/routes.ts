import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";

/** The campaigns that may be urgent, for those who decide on it. */
export const openListRescueDonateTarget = page(
  "/list-rescue-donate-target-sc",
  () => import("./rescue/ListRescueDonateTargetScreen.tsx"),
);
export const openSearchListRescueDonateTarget = page(
  "/search-list-rescue-donate-target-sc",
  () => import("./rescue/SearchListRescueDonateTargetScreen.tsx"),
);
/** The signed-in user's own campaigns that others accompany. */
export const openListAccompanyDonateTarget = page(
  "/list-accompany-donate-target-sc",
  () => import("./accompanied/ListAccompanyDonateTargetScreen.tsx"),
);
/** Where a campaign's owner decides who accompanies it. */
export const openCompanionManagement = page("/list-companion-sc", () => import("./management/ListCompanionScreen.tsx"));
/** The campaigns that somebody accompanies. */
export const openListCampaignCompanion = page(
  "/list_companion_companion_screen",
  () => import("./accompanied/ListCampaignCompanionScreen.tsx"),
);

/** One companion of a campaign. */
export const openCompanionCampaign = comingPage<{ companionId: string; donateTargetId: string }>(
  "/companion_companion_screen",
);
/** Everybody who collects for a campaign. */
export const openListCompanion = comingPage<{ donateTargetId: string }>("/list_companion_screen");
/** Makes the signed-in user a companion. Gives the id of the new companionship, or nothing when they leave. */
export const openRegisterCompanion = comingPage<{ donateTargetId: string }>("/register_companion_screen");
