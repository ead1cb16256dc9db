import { comingPage } from "../../widgets/pages/comingPage.ts";

/** What people comment on. */
export type CommentForFeedType = "POST" | "TARGET" | "EVENT" | "MILESTONE" | "SITUATION";

export const openCommentScreen = comingPage<{ id: string; type: CommentForFeedType }>("/comment_screen");
