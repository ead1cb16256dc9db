import * as s from "../../src/core/schema.ts";
import { matchesSearch } from "../../src/core/formats/search.ts";
import { milestoneRecord } from "../records/milestone.ts";
import { reader } from "../reader.ts";
import { pageByNumber } from "../pages.ts";
import { query } from "../sent.ts";
import { refuse, type Backend } from "../server.ts";
import { owned, visible } from "../things.ts";

const MILESTONE = "/api/frontend/milestone";

export function milestones(backend: Backend): void {
  backend.get(`${MILESTONE}/search`, (call) => {
    const who = reader(call);
    const {
      userId,
      donateTargetId,
      keyword = "",
    } = query(call, {
      userId: s.optional(s.string),
      donateTargetId: s.optional(s.string),
      keyword: s.optional(s.string),
    });
    const list = visible(who, "milestone")
      .filter(({ owner }) => !userId || owner.id === userId)
      .filter(({ campaign }) => !donateTargetId || campaign?.id === donateTargetId)
      .filter(({ name }) => matchesSearch(name, keyword))
      .toSorted((a, b) => b.time - a.time);
    const page = pageByNumber(call, list);
    return call.json({ ...page, list: page.list.map((each) => milestoneRecord(who, each)) });
  });

  backend.get(`${MILESTONE}/:id`, (call) => {
    const who = reader(call);
    const milestone = visible(who, "milestone").find(({ id }) => id === call.req.param("id"));
    // The app knows a milestone that is gone by the word for posts.
    return call.json(milestone ? milestoneRecord(who, milestone) : refuse("invalid-post-id"));
  });

  backend.delete(`${MILESTONE}/:id`, (call) => {
    owned(call, "milestone").deleted = true;
    return call.json({});
  });
}
