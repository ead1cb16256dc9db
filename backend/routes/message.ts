/*
 * Runs the conversations between two people: reading, searching, sending, muting and deleting.
 * Both share one room and its messages, and what differs between them is kept per person:
 * `deletedBy` on a message, `read` and `mutedBy` on the room. Nearly all reading starts from
 * `ownRooms`, on which `ownRoom`, `ownMessage` and `namedRooms` build, so a room it leaves out
 * can't be opened, muted or marked as read either. Sending goes through `sendMessage`, which
 * returns the room together with the message.
 */
import { matchesSearch } from "../../src/core/formats/search.ts";
import * as s from "../../src/core/schema.ts";
import type { Room } from "../data/rooms.ts";
import { OPERATOR } from "../operator.ts";
import { pageByNumber } from "../pages.ts";
import type { Person } from "../people.ts";
import { messageRecord, roomRecord } from "../records/message.ts";
import { areApart } from "../records/person.ts";
import { messagesFor, partnerIn, sendMessage, unreadIn } from "../rooms.ts";
import { body, orNull, query } from "../sent.ts";
import { refuse, user, type Backend, type Call } from "../server.ts";
import { takeUploads } from "../uploads.ts";
import { report } from "./posts/reactions.ts";

const MESSAGE = "/api/frontend/message";

/**
 * Counted after trimming: 3000 characters pass, 3001 don't.
 */
const LONGEST_TEXT = 3000;

/** Ready-made thanks. */
const SUGGESTIONS = [
  "Cảm ơn bạn rất nhiều! Khoản ủng hộ của bạn đã đến nơi.",
  "Thay mặt các em, mình xin cảm ơn tấm lòng của bạn ❤️",
  "Cảm ơn bạn. Mình sẽ gửi báo cáo thu chi ngay khi có hóa đơn nhé.",
];

const lastTime = (room: Room, reader: Person) => messagesFor(room, reader).at(-1)?.created ?? room.created;

/** The rooms in which the signed-in user sees something, the last written in first. */
function ownRooms(call: Call): Room[] {
  const me = user(call);
  const { world } = call.var;
  // A room whose messages the user has all deleted vanishes from here and returns with the next
  // message. Rooms of two people who are apart are left out, though their messages remain.
  return world.rooms
    .filter((room) => room.members.includes(me) && messagesFor(room, me).length > 0)
    .filter((room) => !areApart(world, me, partnerIn(room, me)))
    .toSorted((a, b) => lastTime(b, me) - lastTime(a, me));
}

/**
 * The id comes from the path unless a route passes another, as the history does from its query.
 */
const ownRoom = (call: Call, id = call.req.param("id")): Room =>
  ownRooms(call).find((room) => room.id === id) ?? refuse("invalid-room-id");

/**
 * A message's id doesn't tell its room, so the user's rooms are searched in turn. A message that
 * is hidden from this user is refused as unknown.
 */
function ownMessage(call: Call) {
  const me = user(call);
  const id = call.req.param("id");
  for (const room of ownRooms(call)) {
    const found = messagesFor(room, me).find((each) => each.id === id);
    if (found) return { me, room, found };
  }
  return refuse("invalid-message-id");
}

/** The rooms that are named in a body. */
async function namedRooms(call: Call): Promise<Room[]> {
  user(call);
  const { roomIds } = await body(call, { roomIds: s.array(s.string) });
  // Ids that aren't among the user's rooms are skipped without a refusal.
  return ownRooms(call).filter(({ id }) => roomIds.includes(id));
}

/** People write to each other. */
export function message(backend: Backend): void {
  backend.get(`${MESSAGE}/history`, (call) => {
    const me = user(call);
    const asked = query(call, {
      pageSize: s.int,
      roomId: s.string,
      messageId: s.optional(s.string),
      nextPageId: s.optional(s.string),
      previousId: s.optional(s.string),
    });
    const { pageSize, messageId, nextPageId, previousId } = asked;
    const room = ownRoom(call, asked.roomId);
    // Cursors name the message at the edge, which may have been deleted meanwhile.
    const placeOf = (id: string) => {
      // Searches all messages of the room, not just the shown ones, so a cursor still works after
      // its message was deleted.
      const place = room.messages.findIndex((each) => each.id === id);
      return place < 0 ? refuse("invalid-message-id") : place;
    };
    const shown = messagesFor(room, me);
    // Turns a place among all messages into one among the shown. If the user deleted the message
    // at 3, place 5 becomes 4. This must leave out the same messages as `messagesFor`, or pages
    // would shift.
    const before = (place: number) => room.messages.slice(0, place).filter((each) => !each.deletedBy.has(me)).length;
    // `nextPageId` leads to older messages, `previousId` to newer ones, and `messageId` opens the
    // page around a message. With 100 shown and a page size of 20, no cursor gives 80 to 99. The
    // cursor at 80 then gives 60 to 79, and `previousId` at 79 leads back to 80 to 99. A
    // `messageId` at 50 gives 40 to 59.
    let end = shown.length;
    if (nextPageId) end = before(placeOf(nextPageId));
    else if (previousId) end = Math.min(end, before(placeOf(previousId) + 1) + pageSize);
    else if (messageId) end = Math.min(end, before(placeOf(messageId)) + Math.ceil(pageSize / 2));
    // Going to newer messages, the start is fixed by the cursor and not counted back from the end.
    // With 90 shown and the cursor at 79, counting back 20 from 90 would repeat 70 to 79.
    const start = previousId ? before(placeOf(previousId) + 1) : Math.max(0, end - pageSize);
    // Pages run from newest to oldest, so the last entry is the edge for older messages and the
    // first the edge for newer ones. A cursor is null when nothing lies beyond its edge.
    const page = shown.slice(start, end).toReversed();
    return call.json({
      list: page.map((each) => messageRecord(call.var.world, me, room, each)),
      nextPageId: start > 0 ? (page.at(-1)?.id ?? null) : null,
      previousId: end < shown.length ? (page[0]?.id ?? null) : null,
      total: shown.length,
    });
  });

  backend.get(`${MESSAGE}/get-room/:userId`, (call) => {
    const me = user(call);
    const { world } = call.var;
    const partner = world.person(call.req.param("userId")) ?? refuse("invalid-user-id");
    // Looks for an existing room and doesn't create one: that is left to the first message.
    const room = ownRooms(call).find(({ members }) => members.includes(partner)) ?? refuse("room-not-found");
    return call.json(roomRecord(world, me, room));
  });

  backend.get(`${MESSAGE}/details-message/:id`, (call) => {
    const { me, room, found } = ownMessage(call);
    return call.json(messageRecord(call.var.world, me, room, found));
  });

  backend.get(`${MESSAGE}/count-unread-message`, (call) => {
    const me = user(call);
    return call.json({ nbUnread: ownRooms(call).reduce((sum, room) => sum + unreadIn(room, me), 0) });
  });

  backend.get(`${MESSAGE}/suggest`, (call) => {
    user(call);
    return call.json({ list: SUGGESTIONS.map((content, at) => ({ id: `suggestion-${at + 1}`, content })) });
  });

  backend.get(`${MESSAGE}/search-account`, (call) => {
    const me = user(call);
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    const found = ownRooms(call).filter((room) => matchesSearch(partnerIn(room, me).fullname, keyword));
    const page = pageByNumber(call, found);
    return call.json({ ...page, list: page.list.map((room) => roomRecord(call.var.world, me, room)) });
  });

  backend.get(`${MESSAGE}/search-message`, (call) => {
    const me = user(call);
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    // Messages of all rooms are mixed and sorted by time. Those with pictures but no text can't
    // match and are dropped.
    const found = ownRooms(call)
      .flatMap((room) => messagesFor(room, me).map((each) => ({ room, each })))
      .filter(({ each }) => each.content && matchesSearch(each.content, keyword))
      .toSorted((a, b) => b.each.created - a.each.created);
    const page = pageByNumber(call, found);
    return call.json({
      ...page,
      list: page.list.map(({ room, each }) => messageRecord(call.var.world, me, room, each)),
    });
  });

  backend.post(MESSAGE, async (call) => {
    const me = user(call);
    const { world } = call.var;
    const { content, anotherUserId, mediaUploadSessionId } = await body(call, {
      content: orNull(s.string),
      anotherUserId: s.string,
      mediaUploadSessionId: orNull(s.string),
    });
    const to = world.person(anotherUserId);
    // An unknown person, oneself, somebody who isn't active and somebody apart from the user all
    // get the same refusal.
    if (!to || to === me || to.status !== "active" || areApart(world, me, to)) return refuse("invalid-user-id");
    const text = content?.trim() ?? "";
    const medias = takeUploads(call, mediaUploadSessionId);
    // Text may be missing if there are pictures, and blanks alone count as missing.
    if (text.length > LONGEST_TEXT || (!text && medias.length === 0)) return refuse("invalid-content");
    const [room, sent] = sendMessage(world, { from: me, to, content: text, medias });
    return call.json(messageRecord(world, me, room, sent));
  });

  backend.put(`${MESSAGE}/mark-read`, async (call) => {
    // `read` holds how many of the room's messages were there, deleted ones included, so it must
    // be set from `room.messages` and not from the shown list.
    for (const room of await namedRooms(call)) room.read.set(user(call), room.messages.length);
    return call.json({});
  });

  backend.delete(`${MESSAGE}/delete-room`, async (call) => {
    const me = user(call);
    // Each message is hidden from this user only. The partner keeps the conversation, and the room
    // itself stays.
    for (const room of await namedRooms(call)) for (const each of room.messages) each.deletedBy.add(me);
    return call.json({});
  });

  backend.put(`${MESSAGE}/:id`, (call) => {
    const { me, found } = ownMessage(call);
    // Despite the PUT, this deletes the message, for the signed-in user alone.
    found.deletedBy.add(me);
    return call.json({});
  });

  backend.get(`${MESSAGE}/check-notification/:id`, (call) =>
    call.json({ enableNotification: !ownRoom(call).mutedBy.has(user(call)) }),
  );

  backend.put(`${MESSAGE}/:id/setting`, (call) => {
    const me = user(call);
    const { mutedBy } = ownRoom(call);
    // `delete` returns whether the user was in the set, so one call unmutes or, failing that,
    // mutes.
    if (!mutedBy.delete(me)) mutedBy.add(me);
    return call.json({});
  });

  // `ownRoom` refuses first, so only a room of the user's own can be reported.
  backend.put(`${MESSAGE}/:id/report`, (call) => report(call, ownRoom(call).id));

  backend.get("/api/frontend/user/get-user-admin-chat", (call) => {
    user(call);
    return call.json({ id: OPERATOR });
  });

  // Somebody else writes: for whoever tries the app alone.
  backend.post("/server/switches/write/:from/:to", async (call) => {
    const { world } = call.var;
    const [from, to] = [world.person(call.req.param("from")), world.person(call.req.param("to"))];
    if (!from || !to) return call.notFound();
    const { content } = await body(call, { content: s.string });
    // `sendMessage` returns the room first and the message second. Both have an `id`, so the
    // room's is renamed.
    const [{ id: roomId }, { id }] = sendMessage(world, { from, to, content });
    return call.json({ roomId, id });
  });
}
