import { openCommentScreen, type CommentForFeedType } from "../comment/routes.ts";
import type { PostedKind, PostedObject } from "./feedObjects.ts";

/** What the comments call the kinds. */
export const commentTypes: Record<PostedKind, CommentForFeedType> = {
  post: "POST",
  donateTarget: "TARGET",
  event: "EVENT",
  milestone: "MILESTONE",
};

export function openComments({ kind, record }: PostedObject): void {
  if (record.id) void openCommentScreen({ id: record.id, type: commentTypes[kind] });
}
