import { comingPage } from "../../widgets/pages/comingPage.ts";

/** Without the id of something to edit, these make something new. */
interface Edited {
  readonly postId?: string;
}

export const openCreateBackgroundPost = comingPage<Edited>("/create_background_post");
export const openCreateImagePost = comingPage("/create_image_post");
export const openEditImagePost = comingPage<{ postId: string }>("/edit_image_post");
export const openCreateLinkPost = comingPage<Edited>("/create_link_post");
export const openCreateVideoPost = comingPage<Edited>("CreateVideoPostScreen");
export const openCreateMilestone = comingPage<{ milestoneId?: string }>("/create_milestone_screen");
