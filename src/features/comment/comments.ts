import { Records } from "../../core/state/Records.ts";
import type { Comment } from "./records.ts";

/** The newest version of every comment and reply. */
export const comments = new Records<Comment>();

/** Takes in what the server just sent, with the replies that came along. */
export function keepComments(list: readonly Comment[]): void {
  comments.keep(list.flatMap((comment) => [comment, ...(comment.replies ?? [])]));
}

/** The newest versions, without those that were deleted. */
export const latestComments = (list: readonly Comment[] | null | undefined): Comment[] =>
  (list ?? []).flatMap((comment) => comments.latest(comment) ?? []);
