import { page } from "../../core/page.tsx";

export const openDonateTargetDetail = page("/donate_target_detail", () => import("./DonateTargetDetailsScreen.tsx"));
export const openDonateTargetShowAllMedia = page(
  "/donate_target_show_all_images_screen",
  () => import("./DonateTargetShowAllMediaScreen.tsx"),
);
