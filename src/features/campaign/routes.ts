import { page } from "../../core/navigation/page.tsx";
import type { DonateTargetNullable } from "./records.ts";

export const openDonateTargetDetail = page(
  "/donate_target_detail",
  () => import("./detail/DonateTargetDetailsScreen.tsx"),
);
export const openDonateTargetShowAllMedia = page(
  "/donate_target_show_all_images_screen",
  () => import("./detail/DonateTargetShowAllMediaScreen.tsx"),
);
/** All campaigns of a user. */
export const openListDonateTarget = page("/list_donate_target", () => import("./ListDonateTargetScreen.tsx"));
export const openShortDetailDonateTarget = page(
  "/short_detail_dnt_sc",
  () => import("./ShortDetailDonateTargetScreen.tsx"),
);
export const openCreateDonateTarget = page(
  "/create_donate_target",
  () => import("./creating/CreateDonateTargetScreen.tsx"),
);
export const openEditDonateTarget = page("/edit_donate_target", () => import("./editing/EditDonateTargetScreen.tsx"));
export const openEditDonateTargetStory = page(
  "/edit_donate_target_story",
  () => import("./editing/EditDonateTargetStory.tsx"),
);
/** Where somebody finds, changes and makes their own campaigns. */
export const openTargetManagement = page(
  "/target_management_screen",
  () => import("./management/TargetManagementScreen.tsx"),
);
/** The campaigns that may be urgent, for those who decide on it. */
export const openListRescueDonateTarget = page(
  "/list-rescue-donate-target-sc",
  () => import("./rescue/ListRescueDonateTargetScreen.tsx"),
);
export const openSearchListRescueDonateTarget = page(
  "/search-list-rescue-donate-target-sc",
  () => import("./rescue/SearchListRescueDonateTargetScreen.tsx"),
);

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
  () => import("./choosing/SearchTargetDonationScreen.tsx"),
);
