import * as s from "../../src/core/schema.ts";
import { commentRecord, shownComments } from "../records/comment.ts";
import { commentsOf, type Comment } from "../data/comments.ts";
import { reader } from "../reader.ts";
import { query } from "../sent.ts";
import { refuse, type Backend, type Call } from "../server.ts";
import { named, type Kind } from "../things.ts";

const PAGE = 20;

/** What a thread belongs to, by the key that names it. */
const OWNERS = {
  postId: "post",
  donateTargetId: "donate-target",
  eventId: "event",
  milestoneId: "milestone",
  circumstanceId: "circumstance",
} as const satisfies Record<string, Kind>;

const THREAD = {
  postId: s.optional(s.string),
  donateTargetId: s.optional(s.string),
  eventId: s.optional(s.string),
  milestoneId: s.optional(s.string),
  circumstanceId: s.optional(s.string),
};

function threadOf(call: Call): readonly Comment[] {
  const [key, owner] = Object.entries(query(call, THREAD))[0] ?? refuse("invalid-param");
  return commentsOf(named(call, OWNERS[key as keyof typeof THREAD], owner));
}

export function comments(backend: Backend): void {
  // A thread's newest comments, and those after one that is known.
  backend.get("/api/frontend/comment/V1", (call) => {
    const who = reader(call);
    const thread = shownComments(who, threadOf(call));
    const { nextPageId: last } = query(call, { nextPageId: s.optional(s.string), pageSize: s.oneOf([PAGE]) });
    const from = last ? thread.findIndex(({ id }) => id === last) + 1 : 0;
    const list = thread.slice(from, from + PAGE);
    return call.json({
      list: list.map((comment) => commentRecord(who, comment)),
      total: thread.reduce((sum, { replies }) => sum + 1 + shownComments(who, replies).length, 0),
      countBack: from,
      countNext: Math.max(0, thread.length - from - PAGE),
    });
  });
}
