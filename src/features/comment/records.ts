import * as z from "zod/mini";
import { UserSimple } from "../../core/users.ts";
import { text, whole } from "../../core/fields.ts";

/** A comment on a post, campaign, event, milestone or situation, or a reply to one. */
export const Comment = z.object({
  id: z.string(),
  /** Absent when the comment is only a picture. */
  comment: text,
  photo: text,
  createdTime: z.string(),
  createdUser: UserSimple,
  /** The comment that a reply belongs to. */
  parentId: text,
  liked: z.nullish(z.boolean()),
  sumLiked: whole,
  /** The replies that have been loaded, newest first. */
  get replies(): z.ZodMiniOptional<z.ZodMiniNullable<z.ZodMiniArray<typeof Comment>>> {
    return z.nullish(z.array(Comment));
  },
  repliesNextPageId: text,
  donateTargetId: text,
  postId: text,
  circumstanceId: text,
  repliesTotal: z.int(),
  likeCount: z.int(),
  updatedTime: text,
  /** Replies newer than the loaded ones. */
  repliesCountBack: whole,
  /** Replies older than the loaded ones. */
  repliesCountNext: whole,
});
export type Comment = z.infer<typeof Comment>;
