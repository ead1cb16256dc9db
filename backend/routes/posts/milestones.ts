import { randomUUID } from "node:crypto";
import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { attached } from "../../attached.ts";
import type { Milestone } from "../../data/milestones.ts";
import { pageByNumber } from "../../pages.ts";
import { reader } from "../../reader.ts";
import { milestoneRecord } from "../../records/milestone.ts";
import { body, query, type Sent } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, owned, visible } from "../../things.ts";
import { keepPicture } from "../../uploads.ts";

const MILESTONE = "/api/frontend/milestone";

const MILESTONE_REQUEST = {
  name: s.string,
  content: s.string,
  milestoneTime: s.string,
  photoBase64: s.optional(s.string),
  donateTargetId: s.optional(s.string),
  bankAccountTransactionId: s.optional(s.string),
};

const LONGEST = { name: 255, content: 1000 };

/** What was said of a milestone, checked. What it belonged to and isn't named any more it belongs to no longer. */
function told(call: Call, sent: Sent<typeof MILESTONE_REQUEST>) {
  const { name, content, milestoneTime } = sent;
  if (!name.trim() || name.length > LONGEST.name) refuse("invalid-name");
  if (!content.trim() || content.length > LONGEST.content) refuse("invalid-content");
  const isTime = /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(milestoneTime);
  const time = isTime ? Date.parse(`${milestoneTime.replace(" ", "T")}+07:00`) : Number.NaN;
  if (Number.isNaN(time)) refuse("invalid-milestone-time");
  return { name, content, time, updated: Date.now(), ...attached(call, sent) };
}

export function milestones(backend: Backend): void {
  const answer = (call: Call, milestone: Milestone) => call.json(milestoneRecord(reader(call), milestone));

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
    return call.json({ list: page.list.map((each) => milestoneRecord(who, each)) });
  });

  backend.post(MILESTONE, async (call) => {
    const owner = user(call);
    const sent = await body(call, MILESTONE_REQUEST);
    const about = told(call, sent);
    const photo = keepPicture(call.var.world, sent.photoBase64 ?? refuse("invalid-photo"));
    const milestone: Milestone = { id: randomUUID(), owner, created: about.updated, photo, ...about };
    call.var.world.content.milestones.unshift(milestone);
    return answer(call, milestone);
  });

  backend.put(`${MILESTONE}/:id`, async (call) => {
    const edited = owned(call, "milestone");
    const sent = await body(call, MILESTONE_REQUEST);
    const about = told(call, sent);
    const photo = sent.photoBase64 === undefined ? edited.photo : keepPicture(call.var.world, sent.photoBase64);
    return answer(call, Object.assign(edited, about, { photo }));
  });

  backend.get(`${MILESTONE}/:id`, (call) => {
    query(call, { checkParam: s.optional(s.boolean) });
    return answer(call, named(call, "milestone"));
  });

  backend.delete(`${MILESTONE}/:id`, (call) => {
    owned(call, "milestone").deleted = true;
    return call.json({});
  });
}
