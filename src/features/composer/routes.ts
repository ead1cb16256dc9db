/*
 * Makes the functions that open the pages of the composer, each from a route name and a loader for
 * its screen. The imports stand inside arrow functions, so loading these routes doesn't load the
 * screens as well; imported statically, they would all come along.
 */
import { page } from "../../core/navigation/page.tsx";

export const openCreateBackgroundPost = page(
  "/create_background_post",
  () => import("./background/CreateBackgroundPostScreen.tsx"),
);
export const openCreateImagePost = page("/create_image_post", () => import("./photos/CreateImagePostScreen.tsx"));
export const openCreateImagePostStepText = page(
  "/create_image_post_step_text",
  () => import("./photos/CreateImagePostStepTextScreen.tsx"),
);
export const openEditImagePost = page("/edit_image_post", () => import("./photos/EditImagePostScreen.tsx"));
export const openCreateLinkPost = page("/create_link_post", () => import("./link/CreateLinkPostScreen.tsx"));
export const openCreateVideoPost = page("CreateVideoPostScreen", () => import("./video/CreateVideoPostScreen.tsx"));
/** Gives the milestone that was created or edited. */
export const openCreateMilestone = page(
  "/create_milestone_screen",
  () => import("./milestone/CreateMilestoneScreen.tsx"),
);
