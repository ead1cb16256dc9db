import { page } from "../../core/navigation/page.tsx";

/** What people comment on. */
export type CommentForFeedType = "POST" | "TARGET" | "EVENT" | "MILESTONE" | "SITUATION";

/** Whose comments they are. */
export interface ThreadOwner {
  readonly type: CommentForFeedType;
  readonly id: string;
}

export const openCommentScreen = page("/comment_screen", () => import("./CommentScreen.tsx"));
