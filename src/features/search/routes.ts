import { page } from "../../core/page.tsx";
import type { DonateTarget } from "../campaign/records.ts";

export const openSearchHome = page("/search_home_screen", () => import("./SearchHomeScreen.tsx"));
export const openRecentSearch = page("/recent_search_screen", () => import("./RecentSearchScreen.tsx"));

/** The campaign that the user has chosen; nothing in it when they want none. */
export interface ChosenTarget {
  readonly selected: DonateTarget | undefined;
}

/** Lets the user choose one of their own campaigns, or none. Gives a `ChosenTarget`, or nothing when they just go back. */
export const openSearchTargetDonation = page(
  "/search_target_donation_screen",
  () => import("./SearchTargetDonationScreen.tsx"),
);
