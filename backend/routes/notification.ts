import * as s from "../../src/core/schema.ts";
import type { Notice } from "../data/notices.ts";
import { EVERYTHING, NOTICE_SETTING } from "../notices/noticeSettings.ts";
import { pageByCursor } from "../pages.ts";
import { reader, sees } from "../reader.ts";
import { GENERICS, noticeRecord } from "../records/notice.ts";
import { body } from "../sent.ts";
import { refuse, user, type Backend, type Call } from "../server.ts";

const NOTIFICATION = "/api/frontend/notification";

/** Through whom the message reaches a device. */
const SERVICE = s.oneOf(["ANDROID", "IOS"]);

/** What the signed-in user was told, but for what blocked people did. */
function shownNotices(call: Call): Notice[] {
  const who = reader(call);
  return who.world.noticesOf(user(call)).filter(({ data }) => {
    const actor = data.userId ? who.world.person(data.userId) : undefined;
    return !actor || sees(who, actor);
  });
}

/** What people are told, and the devices that it reaches. */
export function notification(backend: Backend): void {
  backend.post(`${NOTIFICATION}/device/register`, async (call) => {
    const { id } = user(call);
    const { token } = await body(call, { type: SERVICE, token: s.string, oldToken: s.oneOf([""]) });
    call.var.world.devices.set(token || refuse("invalid-token"), id);
    return call.json({});
  });

  backend.delete(`${NOTIFICATION}/device/unregister`, async (call) => {
    user(call);
    const { token } = await body(call, { type: SERVICE, token: s.string });
    call.var.world.devices.delete(token);
    return call.json({});
  });

  backend.get(`${NOTIFICATION}/config`, (call) =>
    call.json(call.var.world.noticeSettings.get(user(call).id) ?? EVERYTHING),
  );
  backend.post(`${NOTIFICATION}/config`, async (call) => {
    call.var.world.noticeSettings.set(user(call).id, await body(call, NOTICE_SETTING));
    return call.json({});
  });

  backend.get(`${NOTIFICATION}/v5`, (call) => {
    const page = pageByCursor(call, shownNotices(call), 20, ({ created }) => created);
    return call.json({ ...page, list: page.list.map((notice) => noticeRecord(reader(call), notice)) });
  });

  backend.get(`${NOTIFICATION}/count-unread`, (call) =>
    call.json({ nbUnread: shownNotices(call).filter(({ read }) => !read).length }),
  );

  backend.put(`${NOTIFICATION}/mark-as-read-all`, (call) => {
    for (const notice of call.var.world.noticesOf(user(call))) notice.read = true;
    return call.json({});
  });

  // A row of the list names its notification, a tapped message the ids that it came with.
  backend.put(`${NOTIFICATION}/mark-as-read`, async (call) => {
    const {
      notificationId,
      notificationType: type,
      ...ids
    } = await body(call, {
      notificationId: s.optional(s.string),
      notificationType: s.optional(s.string),
      genericNotificationId: s.optional(s.string),
      ownerId: s.optional(s.string),
      userId: s.optional(s.string),
      commentId: s.optional(s.string),
      eventId: s.optional(s.string),
    });
    const wanted = Object.entries({ type, ...ids }).filter(([, id]) => id);
    const read = call.var.world
      .noticesOf(user(call))
      .find(({ id, data }) =>
        notificationId ? id === notificationId : wanted.every(([key, value]) => data[key] === value),
      );
    if (read) read.read = true;
    return call.json({});
  });

  backend.get(`${NOTIFICATION}/generic/:id`, (call) =>
    call.json(GENERICS.find(({ id }) => id === call.req.param("id")) ?? refuse("invalid-generic-notification-id")),
  );
}
