import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/comingPage.ts";

export const openPostDetail = comingPage<{ postId: string }>("/post_detail");

/** Photos over the whole screen. */
export const openMediaView = page("/media_view", () => import("./MediaViewScreen.tsx"), { isClear: true });
