import { commentRecord, shownComments } from "../records/comment.ts";
import { commentsOf, type Comment } from "../data/comments.ts";
import { reader } from "../reader.ts";
import { refuse, type Backend, type Call } from "../server.ts";
import { named, type Kind } from "../things.ts";

const PAGE = 20;

/** What a thread belongs to, by the key that names it. */
const OWNERS: Record<string, Kind> = {
  postId: "post",
  donateTargetId: "donate-target",
  eventId: "event",
  milestoneId: "milestone",
  circumstanceId: "circumstance",
};

function threadOf(call: Call): readonly Comment[] {
  const [key, kind] = Object.entries(OWNERS).find(([each]) => call.req.query(each)) ?? refuse("invalid-param");
  return commentsOf(named(call, kind, call.req.query(key)));
}

export function comments(backend: Backend): void {
  // A thread's newest comments, and those after one that is known.
  backend.get("/api/frontend/comment/V1", (call) => {
    const who = reader(call);
    const thread = shownComments(who, threadOf(call));
    const last = call.req.query("nextPageId");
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
