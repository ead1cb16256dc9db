import { page } from "../../core/navigation/page.tsx";
import type { DonateTargetNullable } from "../campaign/records.ts";

export const openSearchHome = page("/search_home_screen", () => import("./SearchHomeScreen.tsx"));
export const openRecentSearch = page("/recent_search_screen", () => import("./RecentSearchScreen.tsx"));

/** What is known of a chosen campaign, wherever it came from. */
export type OwnTarget = Pick<
  DonateTargetNullable,
  "id" | "name" | "photo" | "status" | "endTime" | "actualAmount" | "targetAmount"
>;

/** The campaign that the user has chosen; nothing in it when they want none. */
export interface ChosenTarget {
  readonly selected: OwnTarget | undefined;
}

/** Lets the user choose one of their own campaigns, or none. Gives a `ChosenTarget`, or nothing when they just go back. */
export const openSearchTargetDonation = page(
  "/search_target_donation_screen",
  () => import("./SearchTargetDonationScreen.tsx"),
);
