import { page } from "../../core/navigation/page.tsx";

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
