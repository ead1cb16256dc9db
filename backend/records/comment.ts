import { likersOf, type Comment } from "../data/comments.ts";
import { serverTime } from "../data/times.ts";
import { userRecord } from "../records.ts";
import { sees, type Reader } from "../reader.ts";

/** How many replies come with their comment. */
const REPLIES_SHOWN = 2;

/** What somebody may read of a thread. */
export function shownComments(who: Reader, comments: readonly Comment[]): Comment[] {
  return comments.filter(({ authorId }) => sees(who, who.world.person(authorId)!));
}

export function commentRecord(who: Reader, comment: Comment, parentId: string | null = null): object {
  const { world, viewer } = who;
  const replies = shownComments(who, comment.replies);
  const likers = likersOf(comment);
  return {
    id: comment.id,
    comment: comment.text,
    photo: comment.photo,
    createdTime: serverTime(comment.created),
    updatedTime: comment.updated ? serverTime(comment.updated) : null,
    createdUser: userRecord(world, viewer, world.person(comment.authorId)!),
    parentId,
    liked: viewer !== undefined && likers.has(viewer.id),
    likeCount: likers.size,
    replies: replies.slice(0, REPLIES_SHOWN).map((reply) => commentRecord(who, reply, comment.id)),
    repliesTotal: replies.length,
    repliesCountBack: 0,
    repliesCountNext: Math.max(0, replies.length - REPLIES_SHOWN),
  };
}

/** The newest comment and the number of all, replies included, as what they are on carries them. */
export function commentsSummary(who: Reader, comments: readonly Comment[]) {
  const shown = shownComments(who, comments);
  return {
    lastComment: shown[0] ? commentRecord(who, shown[0]) : null,
    nbComment: shown.reduce((sum, { replies }) => sum + 1 + shownComments(who, replies).length, 0),
  };
}
