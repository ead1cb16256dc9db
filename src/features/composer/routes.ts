import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { PostInfo } from "../feed/records.ts";
import type { MilestoneModel } from "../journey/records.ts";

/** Without something to edit, these make something new. */
interface Edited {
  readonly post?: PostInfo;
}

export const openCreateBackgroundPost = comingPage<Edited>("/create_background_post");
export const openCreateImagePost = comingPage("/create_image_post");
export const openEditImagePost = comingPage<{ post: PostInfo }>("/edit_image_post");
export const openCreateLinkPost = comingPage<Edited>("/create_link_post");
export const openCreateVideoPost = comingPage<Edited>("CreateVideoPostScreen");
export const openCreateMilestone = comingPage<{ milestone?: MilestoneModel }>("/create_milestone_screen");
