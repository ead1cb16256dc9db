import { lastWish } from "../../core/state/lastWish.ts";
import { accepted, type Refusals } from "../../widgets/dialogs/attempt.ts";
import { CommentClient } from "./CommentClient.ts";
import { comments } from "./comments.ts";
import type { Comment } from "./records.ts";

const wishToLike = lastWish<boolean>({
  show: (id, liked) =>
    comments.change(id, ({ liked: before, likeCount }) => ({
      liked,
      likeCount: Math.max(0, likeCount + Number(liked) - Number(before ?? false)),
    })),
  send: (id, liked) => (liked ? CommentClient.likeComment(id) : CommentClient.unlikeComment(id)),
});

/** Likes a comment, or no longer. It shows at once, and goes back when the server refuses. */
export async function likeComment({ id }: Comment, liked: boolean, refusals: Refusals = {}): Promise<void> {
  await accepted(wishToLike(id, liked, comments.get(id)?.liked ?? false), refusals);
}
