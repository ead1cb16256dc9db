import { comingPage } from "../../widgets/comingPage.ts";

export const openCreateBackgroundPost = comingPage("/create_background_post");
export const openCreateImagePost = comingPage("/create_image_post");
export const openCreateLinkPost = comingPage("/create_link_post");
export const openCreateVideoPost = comingPage("CreateVideoPostScreen");
export const openCreateMilestone = comingPage("/create_milestone_screen");
