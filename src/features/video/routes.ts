import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";

/** Plays the video of a post, and those that follow it. `donateTargetId` is the campaign whose list of posts shows it. */
export const openDetailVideo = comingPage<{ postId: string; donateTargetId?: string | undefined }>(
  "/detail_video_screen",
);

/** The whole ranking of videos. */
export const openListTopVideo = page("/list_top_video", () => import("./VideoListScreen.tsx"));

/** Plays a video that somebody is about to post, or has posted and edits. */
export const openPlayVideo = page("/PlayVideoScreen", () => import("./PlayVideoScreen.tsx"));
