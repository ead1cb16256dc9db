import { page } from "../../core/navigation/page.tsx";

export const openPostDetail = page("/post_detail", () => import("./PostDetailScreen.tsx"));

/** Photos over the whole screen. */
export const openMediaView = page("/media_view", () => import("./MediaViewScreen.tsx"), { isClear: true });
