import { Records } from "../../core/state/Records.ts";
import type { Comment } from "./records.ts";

/** The newest version of every comment and reply. */
export const comments = new Records<Comment>();

/** The newest versions, without those that were deleted. */
export const latestComments = (list: readonly Comment[] | null | undefined): Comment[] =>
  (list ?? []).flatMap((comment) => comments.latest(comment) ?? []);

/** Comments come with their newest replies alone. The older ones that somebody is reading stay below, if all are there still. */
function withOlderReplies(sent: Comment): Comment {
  const { replies, repliesCountNext } = sent;
  const known = comments.get(sent.id);
  const read = latestComments(known?.replies);
  const older = read.slice(read.findIndex(({ id }) => id === replies?.at(-1)?.id) + 1);
  const left = known?.repliesCountNext ?? 0;
  if (!replies || older.length === read.length || older.length + left !== repliesCountNext) return sent;
  return { ...sent, replies: [...replies, ...older], repliesCountNext: left };
}

/** Takes in what the server just sent, with the replies that came along. */
export function keepComments(list: readonly Comment[]): void {
  comments.keep(list.flatMap((comment) => [withOlderReplies(comment), ...(comment.replies ?? [])]));
}
