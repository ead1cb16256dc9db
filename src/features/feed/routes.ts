import { comingPage } from "../../widgets/comingPage.ts";

export const openPostDetail = comingPage<{ postId: string }>("/post_detail");
