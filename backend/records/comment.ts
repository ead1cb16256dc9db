import { likersOf, type Comment } from "../data/comments.ts";
import { serverTime } from "../data/times.ts";
import { sees, type Reader } from "../reader.ts";
import { namedUserRecord } from "./person.ts";

/** How many replies come with their comment. */
const REPLIES_SHOWN = 2;

/** What somebody may read of a thread. */
export function shownComments(who: Reader, comments: readonly Comment[]): Comment[] {
  return comments.filter(({ authorId, deleted }) => !deleted && sees(who, who.world.person(authorId)!));
}

interface Among {
  readonly parentId?: string;
  /** The reply with which those that come along begin. */
  readonly firstReply?: Comment | undefined;
}

export function commentRecord(who: Reader, comment: Comment, { parentId, firstReply }: Among = {}): object {
  const { world, viewer } = who;
  const replies = shownComments(who, comment.replies);
  const from = firstReply ? replies.indexOf(firstReply) : 0;
  const likers = likersOf(comment);
  return {
    id: comment.id,
    comment: comment.text,
    photo: comment.photo,
    createdTime: serverTime(comment.created),
    updatedTime: comment.updated ? serverTime(comment.updated) : null,
    createdUser: namedUserRecord(world.person(comment.authorId)!),
    parentId: parentId ?? null,
    liked: viewer !== undefined && likers.has(viewer.id),
    likeCount: likers.size,
    replies: replies
      .slice(from, from + REPLIES_SHOWN)
      .map((reply) => commentRecord(who, reply, { parentId: comment.id })),
    repliesTotal: replies.length,
    repliesCountBack: from,
    repliesCountNext: Math.max(0, replies.length - from - REPLIES_SHOWN),
  };
}

/** How many there are, replies included. */
export const countComments = (who: Reader, comments: readonly Comment[]): number =>
  shownComments(who, comments).reduce((sum, { replies }) => sum + 1 + shownComments(who, replies).length, 0);

/** The newest comment and the number of all, replies included, as what they are on carries them. */
export function commentsSummary(who: Reader, comments: readonly Comment[]) {
  const [newest] = shownComments(who, comments);
  return { lastComment: newest ? commentRecord(who, newest) : null, nbComment: countComments(who, comments) };
}
