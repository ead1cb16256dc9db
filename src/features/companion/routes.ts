import { page } from "../../core/navigation/page.tsx";

/** The signed-in user's own campaigns that others accompany. */
export const openListAccompanyDonateTarget = page(
  "/list-accompany-donate-target-sc",
  () => import("./accompanied/ListAccompanyDonateTargetScreen.tsx"),
);
/** Where a campaign's owner decides who accompanies it. */
export const openCompanionManagement = page(
  "/list-companion-sc",
  () => import("./management/CompanionManagementScreen.tsx"),
);
/** The campaigns that somebody accompanies. */
export const openListCampaignCompanion = page(
  "/list_companion_companion_screen",
  () => import("./accompanied/ListCampaignCompanionScreen.tsx"),
);

/** One companion of a campaign. */
export const openCompanionCampaign = page(
  "/companion_companion_screen",
  () => import("./detail/CompanionCampaignScreen.tsx"),
);
/** Everybody who collects for a campaign. */
export const openListCompanion = page("/list_companion_screen", () => import("./detail/ListCompanionScreen.tsx"));
/**
 * Makes the signed-in user a companion, or raises what they want to collect. Gives the id of the companionship, or
 * nothing when they leave. Doors to it call `accompany`.
 */
export const openRegisterCompanion = page(
  "/register_companion_screen",
  () => import("./pledging/RegisterCompanionScreen.tsx"),
);
