import { page } from "../../core/navigation/page.tsx";

/** Plays the video of a post, and those that follow it. */
export const openDetailVideo = page("/detail_video_screen", () => import("./DetailVideoScreen.tsx"));

/** The whole ranking of videos. */
export const openListTopVideo = page("/list_top_video", () => import("./VideoListScreen.tsx"));

/** Plays a video that somebody is about to post, or has posted and edits. */
export const openPlayVideo = page("/PlayVideoScreen", () => import("./PlayVideoScreen.tsx"));
