import { comingPage } from "../../widgets/pages/comingPage.ts";

/** Plays the video of a post. A campaign's own list of posts goes on with that campaign's videos. */
export const openDetailVideo = comingPage<{ postId: string; donateTargetId?: string | undefined }>(
  "/detail_video_screen",
);

/** The whole ranking of videos. */
export const openListTopVideo = comingPage("/list_top_video");
