import { text, time, whole } from "../../core/records/fields.ts";
import { UserSimple } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";

const CommentAlone = s.object({
  id: s.string,
  /** Absent when the comment is only a picture. */
  comment: text,
  photo: text,
  createdTime: s.time,
  createdUser: UserSimple,
  /** The comment that a reply belongs to. */
  parentId: text,
  liked: s.nullish(s.boolean),
  sumLiked: whole,
  repliesNextPageId: text,
  donateTargetId: text,
  postId: text,
  circumstanceId: text,
  repliesTotal: s.int,
  likeCount: s.int,
  updatedTime: time,
  /** Replies newer than the loaded ones. */
  repliesCountBack: whole,
  /** Replies older than the loaded ones. */
  repliesCountNext: whole,
});

/** A comment on a post, campaign, event, milestone or situation, or a reply to one. */
export interface Comment extends s.Infer<typeof CommentAlone> {
  /** The replies that have been loaded, newest first. */
  readonly replies?: Comment[] | null | undefined;
}
export const Comment: s.Schema<Comment> = s.extend(CommentAlone, {
  replies: s.nullish(s.listOf(s.lazy(() => Comment))),
});

const Page = s.object({ list: s.array(s.unknown), total: s.int, countBack: whole, countNext: whole });

/** A page of comments or replies, newest first. Both counts are of what the app hasn't got yet. */
export interface ListComment extends Omit<s.Infer<typeof Page>, "list"> {
  readonly list: readonly Comment[];
  /** How many came. One that can't be read is left out, but the page was as long. */
  readonly received: number;
}
export const ListComment: s.Schema<ListComment> = s.converted(Page, ({ list, ...counts }) => ({
  ...counts,
  list: s.listOf(Comment).read(list),
  received: list.length,
}));
