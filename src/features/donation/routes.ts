import { page } from "../../core/navigation/page.tsx";

/** All donations to a campaign, and who gave them. */
export const openDonateTargetUserDonateList = page<{ donateTargetId: string }>(
  "/donate_target_user_donate_list",
  () => import("./donors/UserDonateListScreen.tsx"),
);
/** Looks for some of them by name. */
export const openSearchDonateTargetUserDonateList = page<{ donateTargetId: string; initialIndex: number }>(
  "/search_user_donate_target_donate_list_screen",
  () => import("./donors/SearchUserDonateListScreen.tsx"),
);
/** The same for all that somebody has received. */
export const openUserDonateList = page<{ userId: string }>(
  "/user_donate_list_screen",
  () => import("./donors/UserDonateListScreen.tsx"),
);
export const openSearchUserDonateList = page<{ userId: string; initialIndex: number }>(
  "/search_user_donate_list_screen",
  () => import("./donors/SearchUserDonateListScreen.tsx"),
);
/** What the signed-in user has received. */
export const openMyDonateList = page("/my_donate_list_screen", () => import("./donors/MyDonateListScreen.tsx"));
export const openSearchMyDonateList = page(
  "/search_my_donate_list_screen",
  () => import("./donors/SearchMyDonateListScreen.tsx"),
);

/** One donation, with what its receiver has noted down. */
export const openDonationDetail = page("/DonationDetailScreen", () => import("./detail/DonationDetailScreen.tsx"));

/** Asks which of a user's campaigns to donate to. */
export const openChooseDonateTarget = page(
  "/choose_donate_target",
  () => import("./giving/ChooseDonateTargetScreen.tsx"),
);
/**
 * Takes a donation to a user or to a campaign of theirs. Gives true once one was announced and its payment page is
 * closed, so that whoever asked for the campaign can close as well.
 */
export const openDonateCompanion = page("/donate_companion_screen", () => import("./giving/DonateCompanionScreen.tsx"));
/** How to pay a donation that was announced. Closes only itself. */
export const openDonateResult = page("/donate_result", () => import("./payment/DonateResultScreen.tsx"));
