import { randomUUID } from "node:crypto";
import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { likersOf } from "../../data/comments.ts";
import { tellOwner } from "../../notices/telling.ts";
import { countedPage } from "../../pages.ts";
import { reader, sees } from "../../reader.ts";
import { userRecord } from "../../records/person.ts";
import { body, query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, type Kind } from "../../things.ts";

const API = "/api/frontend";

/** The words under which things are saved. */
const SAVED_AS = {
  POST: "post",
  DONATE_TARGET: "donate-target",
  EVENT: "event",
  MILESTONE: "milestone",
} as const satisfies Record<string, Kind>;

const SAVING = {
  objectTypeParam: s.oneOf(Object.keys(SAVED_AS) as (keyof typeof SAVED_AS)[]),
  saveTypeParam: s.string,
};

/** How owners are told that somebody likes something of theirs. */
const LIKED: Partial<Record<Kind, { what: string; key: string; body: string }>> = {
  post: { what: "LIKE_POST", key: "postId", body: "đã thích bài viết của bạn" },
  "donate-target": { what: "LIKE_DONATE_TARGET", key: "donateTargetId", body: "đã thích chiến dịch của bạn" },
};

const CONTENT_REASONS = [
  "SPAM",
  "NUDITY_OR_EROTICISM",
  "VIOLENCE",
  "SELLING_ILLEGAL_GOODS",
  "BULLYING_OR_HARASSMENT",
  "UNTRUE",
  "SCAM_OR_FRAUD",
  "INFRINGEMENT_OF_INTELLECTUAL_PROPERTY_RIGHTS",
  "HATE_SPEECH",
];
const USER_REASONS = ["SPAM", "POSTING_IRRELEVANT_CONTENT", "FAKE_ACCOUNT", "BULYING_OR_HARASSMENT", "SCAM_OR_FRAUD"];

/** Takes down who complains about what. */
export async function report(call: Call, thingId: string, reasons: readonly string[] = CONTENT_REASONS) {
  const { reasonCode, reasonMessage } = await body(call, { reasonCode: s.oneOf(reasons), reasonMessage: s.string });
  const by = user(call).id;
  call.var.world.reports.push({ by, thingId, reasonCode, reasonMessage });
  return call.json({});
}

/** Likes, saves and complaints, which are alike for whatever people make. */
export function reactions(backend: Backend): void {
  for (const kind of ["post", "donate-target", "event", "milestone"] as const) {
    backend.put(`${API}/${kind}/:id/like`, (call) => {
      const thing = named(call, kind);
      const likers = likersOf(thing).add(user(call).id);
      const told = LIKED[kind];
      if (told) {
        const data = { type: `ACTIVITY_${told.what}`, [told.key]: thing.id };
        const others = { count: likers.size - 1, type: `ACTIVITY_MANY_${told.what}`, key: "likeNumber" };
        tellOwner(call, thing.owner, data, told.body, others);
      }
      return call.json({ nbLike: likers.size });
    });
    backend.put(`${API}/${kind}/:id/unlike`, (call) => {
      const likers = likersOf(named(call, kind));
      likers.delete(user(call).id);
      return call.json({ nbLike: likers.size });
    });
    backend.on(["POST", "PUT"], `${API}/${kind}/:id/report`, (call) => report(call, named(call, kind).id));
  }
  backend.post(`${API}/user/:id/report`, (call) =>
    report(call, call.var.world.person(call.req.param("id"))?.id ?? refuse("invalid-user-id"), USER_REASONS),
  );

  backend.get(`${API}/post/:id/likes`, (call) => {
    const who = reader(call);
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    const people = [...likersOf(named(call, "post"))].flatMap((id) => who.world.person(id) ?? []);
    const page = countedPage(
      call,
      people.filter((person) => sees(who, person) && matchesSearch(person.fullname, keyword)),
    );
    return call.json({ ...page, list: page.list.map((person) => userRecord(who.world, who.viewer, person)) });
  });

  backend.post(`${API}/activity-save/:id/save`, (call) => {
    const { world } = call.var;
    const personId = user(call).id;
    const { objectTypeParam, saveTypeParam: type } = query(call, SAVING);
    const thingId = named(call, SAVED_AS[objectTypeParam]).id;
    if (!world.hasSaved(user(call), thingId))
      world.saves.unshift({ id: randomUUID(), personId, thingId, type, time: Date.now() });
    return call.json({});
  });
  backend.delete(`${API}/activity-save/:id/unsave`, (call) => {
    const { world } = call.var;
    const personId = user(call).id;
    query(call, SAVING);
    world.saves = world.saves.filter((save) => save.personId !== personId || save.thingId !== call.req.param("id"));
    return call.json({});
  });
}
