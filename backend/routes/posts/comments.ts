import { randomUUID } from "node:crypto";
import * as s from "../../../src/core/schema.ts";
import { commentsOf, likersOf, type Comment } from "../../data/comments.ts";
import { tellOwner } from "../../notices/telling.ts";
import type { Person } from "../../people.ts";
import { reader, type Reader } from "../../reader.ts";
import { commentRecord, countComments, shownComments } from "../../records/comment.ts";
import { body, orNull, query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { visible, type Kind } from "../../things.ts";
import { keepPicture } from "../../uploads.ts";
import { report } from "./reactions.ts";

const API = "/api/frontend/comment";

const PAGE = 20;

/** What a thread belongs to, by the key that names it, and what its owner calls it. */
const OWNERS = {
  postId: { kind: "post", name: "bài viết" },
  donateTargetId: { kind: "donate-target", name: "chiến dịch" },
  eventId: { kind: "event", name: "sự kiện" },
  milestoneId: { kind: "milestone", name: "cột mốc" },
  circumstanceId: { kind: "circumstance", name: "hoàn cảnh" },
} as const satisfies Record<string, { kind: Kind; name: string }>;

type OwnerKey = keyof typeof OWNERS;
const KEYS = Object.keys(OWNERS) as OwnerKey[];

/** Something with its comments. */
interface Thread {
  readonly key: OwnerKey;
  readonly id: string;
  readonly owner: Person;
  readonly comments: Comment[];
}

/** A comment, with the one that it answers. */
interface Place {
  readonly thread: Thread;
  readonly comment: Comment;
  readonly parent?: Comment;
}

/** The app tells these refusals from others by their number. */
const refuseId = (what: string): never => refuse(`invalid-${what}-id`, null, 400);

function threads(who: Reader, key: OwnerKey, isMeant: (id: string) => boolean): Thread[] {
  return visible(who, OWNERS[key].kind)
    .filter(({ id }) => isMeant(id))
    .map((thing) => ({ key, id: thing.id, owner: thing.owner, comments: commentsOf(thing) }));
}

/** The thread of the one thing that is named. */
function threadOf(call: Call, ids: Partial<Record<OwnerKey, string | null>>): Thread {
  const [key, another] = KEYS.filter((each) => ids[each]);
  if (!key || another) return refuse("invalid-param");
  const { kind } = OWNERS[key];
  const [thread] = threads(reader(call), key, (id) => id === ids[key]);
  return thread ?? (kind === "circumstance" ? refuse("invalid-circumstance-id") : refuseId(kind));
}

/** Where a comment stands. Its id begins with that of its thread's owner. */
function placeOf(call: Call, id: string): Place {
  const who = reader(call);
  const [thread] = KEYS.flatMap((key) => threads(who, key, (owner) => id.startsWith(`${owner}-comment-`)));
  for (const comment of thread ? shownComments(who, thread.comments) : []) {
    if (comment.id === id) return { thread: thread!, comment };
    const reply = shownComments(who, comment.replies).find((each) => each.id === id);
    if (reply) return { thread: thread!, comment: reply, parent: comment };
  }
  return refuseId("comment");
}

/** The same, for whoever wrote it. */
function ownPlace(call: Call): Place {
  const me = user(call);
  const place = placeOf(call, call.req.param("id")!);
  return place.comment.authorId === me.id ? place : refuse("permission-denied");
}

interface Marks {
  readonly nextPageId?: string | undefined;
  readonly backPageId?: string | undefined;
  readonly first?: string | undefined;
}

/** So many before or after a known one, which may have been deleted meanwhile. */
function pageOf(who: Reader, all: readonly Comment[], { nextPageId, backPageId, first }: Marks) {
  const mark = nextPageId ?? backPageId ?? first;
  const at = mark ? all.findIndex(({ id }) => id === mark) : 0;
  if (at < 0) refuseId("comment");
  const before = shownComments(who, all.slice(0, nextPageId ? at + 1 : at));
  const after = shownComments(who, all.slice(nextPageId ? at + 1 : at));
  if (backPageId)
    return { list: before.slice(-PAGE), countBack: Math.max(0, before.length - PAGE), countNext: after.length };
  return { list: after.slice(0, PAGE), countBack: before.length, countNext: Math.max(0, after.length - PAGE) };
}

const ids = <Value>(id: s.Schema<Value>) => ({
  postId: id,
  donateTargetId: id,
  eventId: id,
  milestoneId: id,
  circumstanceId: id,
});

const MARKS = {
  nextPageId: s.optional(s.string),
  backPageId: s.optional(s.string),
  currentCommentId: s.optional(s.string),
  parentId: s.optional(s.string),
};

/** What else comes along with a page, whose marks already say it. */
const WAYS = {
  pageSize: s.oneOf([PAGE]),
  loadMoreParent: s.optional(s.boolean),
  loadMoreChild: s.optional(s.boolean),
};

const WORDS = { comment: orNull(s.string), photoBase64: orNull(s.string) };
const NEW = { ...WORDS, ...ids(orNull(s.string)) };
const REPLY = { ...WORDS, parentId: s.string };
const { circumstanceId: _, ...EDITABLE } = ids(orNull(s.string));
const EDIT = { ...WORDS, comment: s.string, ...EDITABLE, isChangePhoto: s.boolean };

function write(
  call: Call,
  id: string,
  { comment: text, photoBase64 }: s.Infer<ReturnType<typeof s.object<typeof WORDS>>>,
) {
  if (!text?.trim() && !photoBase64) refuse("comment-is-empty");
  const photo = photoBase64 ? keepPicture(call.var.world, photoBase64).large.url : null;
  const written: Comment = { id, authorId: user(call).id, created: Date.now(), text, photo, replies: [] };
  likersOf(written).clear(); // nobody has read it yet
  return written;
}

/** Tells somebody about a comment, so that they can open its thread around it. */
function tell(
  call: Call,
  { thread, comment, parent }: Place,
  who: Person,
  type: string,
  words: string,
  others?: Parameters<typeof tellOwner>[4],
): void {
  const data = {
    type,
    [thread.key]: thread.id,
    commentId: comment.id,
    ...(parent && { parentCommentId: parent.id }),
    ownerFullname: thread.owner.fullname,
  };
  tellOwner(call, who, data, words, others);
}

function tellOfNew(call: Call, place: Place): void {
  const { owner, key } = place.thread;
  const { kind, name } = OWNERS[key];
  const kindWord = kind.toUpperCase().replace("-", "_");
  if (!place.parent) {
    tell(call, place, owner, `ACTIVITY_COMMENT_${kindWord}_NOTIFICATION`, `đã bình luận về ${name} của bạn`);
    return;
  }
  const author = call.var.world.person(place.parent.authorId)!;
  tell(call, place, author, "ACTIVITY_COMMENT_REPLIES_NOTIFICATION", "đã trả lời bình luận của bạn");
  if (owner !== author)
    tell(
      call,
      place,
      owner,
      `ACTIVITY_REP_COMMENT_${kindWord}_NOTIFICATION_FOR_OWNER`,
      `đã trả lời một bình luận về ${name} của bạn`,
    );
}

export function comments(backend: Backend): void {
  backend.get(`${API}/V1`, (call) => {
    const who = reader(call);
    query(call, WAYS);
    const { nextPageId, backPageId, currentCommentId, parentId } = query(call, MARKS);
    if (parentId && !currentCommentId) {
      const { replies } = placeOf(call, parentId).comment;
      const page = pageOf(who, replies, { nextPageId, backPageId });
      const list = page.list.map((reply) => commentRecord(who, reply, { parentId }));
      return call.json({ ...page, list, total: shownComments(who, replies).length });
    }

    const owners = query(call, ids(s.optional(s.string)));
    const current = currentCommentId ? placeOf(call, currentCommentId) : undefined;
    if (parentId && parentId !== current?.parent?.id) refuseId("comment");
    const thread = parentId ? current!.thread : threadOf(call, owners);
    if (current && current.thread.id !== thread.id) refuseId("comment");
    const first = (current?.parent ?? current?.comment)?.id;
    const page = pageOf(who, thread.comments, { nextPageId, backPageId, first });
    const list = page.list.map((comment) =>
      commentRecord(who, comment, comment === current?.parent ? { firstReply: current.comment } : {}),
    );
    return call.json({ ...page, list, total: countComments(who, thread.comments) });
  });

  backend.post(API, async (call) => {
    user(call);
    const sent = await call.req.json<object>();
    if ("parentId" in sent) {
      const { parentId, ...words } = await body(call, REPLY);
      const { thread, comment: parent, parent: grandparent } = placeOf(call, parentId);
      if (grandparent) refuseId("comment");
      const reply = write(call, `${parentId}-${randomUUID()}`, words);
      parent.replies.unshift(reply);
      tellOfNew(call, { thread, comment: reply, parent });
      return call.json(commentRecord(reader(call), reply, { parentId }));
    }
    const { comment: text, photoBase64, ...owners } = await body(call, NEW);
    const thread = threadOf(call, owners);
    const comment = write(call, `${thread.id}-comment-${randomUUID()}`, { comment: text, photoBase64 });
    thread.comments.unshift(comment);
    tellOfNew(call, { thread, comment });
    return call.json(commentRecord(reader(call), comment));
  });

  backend.put(`${API}/:id`, async (call) => {
    const { comment, parent } = ownPlace(call);
    const { comment: text, photoBase64, isChangePhoto } = await body(call, EDIT);
    if (photoBase64 && !isChangePhoto) refuse("invalid-param");
    const photo = photoBase64
      ? keepPicture(call.var.world, photoBase64).large.url
      : isChangePhoto
        ? null
        : comment.photo;
    if (!text?.trim() && !photo) refuse("comment-is-empty");
    Object.assign(comment, { text, photo, updated: Date.now() });
    return call.json(commentRecord(reader(call), comment, { ...(parent && { parentId: parent.id }) }));
  });

  backend.delete(`${API}/:id`, (call) => {
    ownPlace(call).comment.deleted = true;
    return call.json({});
  });

  backend.put(`${API}/:id/like`, (call) => {
    const place = placeOf(call, call.req.param("id"));
    const likers = likersOf(place.comment).add(user(call).id);
    const author = call.var.world.person(place.comment.authorId)!;
    const many = {
      count: likers.size - 1,
      type: "ACTIVITY_COMMENT_LIKE_MANY_NOTIFICATION",
      key: "countOtherPeopleLike",
    };
    tell(call, place, author, "ACTIVITY_COMMENT_LIKE_NOTIFICATION", "đã thích bình luận của bạn", many);
    return call.json({});
  });
  backend.put(`${API}/:id/unlike`, (call) => {
    likersOf(placeOf(call, call.req.param("id")).comment).delete(user(call).id);
    return call.json({});
  });
  backend.put(`${API}/:id/report`, (call) => report(call, placeOf(call, call.req.param("id")).comment.id));
}
