import { randomUUID } from "node:crypto";
import { formatServerDate, isServerDate } from "../../../src/core/formats/dates.ts";
import { real, text } from "../../../src/core/records/fields.ts";
import * as s from "../../../src/core/schema.ts";
import { attached } from "../../attached.ts";
import { CATEGORIES } from "../../data/categories.ts";
import type { Event } from "../../data/events.ts";
import { tellFollowers } from "../../notices/telling.ts";
import { reader } from "../../reader.ts";
import { wholeEventRecord } from "../../records/event.ts";
import { body, type Sent } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { owned } from "../../things.ts";
import { keepPicture } from "../../uploads.ts";

const EVENT = "/api/frontend/event";

/** What an event may do without. An edit that leaves one of these out takes it away. */
const DETAILS = {
  startTime: s.string,
  endTime: text,
  donateTargetId: text,
  bankAccountTransactionId: text,
  categoryId: text,
  address: text,
  lng: real,
  lat: real,
  wardName: text,
  provinceName: text,
  districtName: text,
};

const LONGEST = { name: 255, content: 1000 };

function timeOf(sent: string, refusal: string): number {
  return isServerDate(sent) ? formatServerDate(sent).getTime() : refuse(refusal);
}

function detailsOf(call: Call, sent: Sent<typeof DETAILS>) {
  const start = timeOf(sent.startTime, "invalid-start-time");
  const end = sent.endTime ? timeOf(sent.endTime, "invalid-end-time") : null;
  if (start < Date.now()) refuse("invalid-start-time");
  if (end !== null && end < start) refuse("invalid-end-time");
  const category = CATEGORIES.find(({ id }) => id === sent.categoryId);
  if (sent.categoryId && !category) refuse("invalid-category-id");
  const { wardName, districtName, provinceName, lat = null, lng = null } = sent;
  return {
    start,
    end,
    category: category?.filterCode ?? null,
    address: sent.address || null,
    place: { ward: wardName ?? "", district: districtName ?? "", province: provinceName ?? "", lat, lng },
    updated: Date.now(),
    ...attached(call, sent),
  };
}

/** What people read of an event, whose name no other has. */
function wordsOf(call: Call, { name, content }: Pick<Event, "name" | "content">, edited?: Event) {
  if (!name.trim() || name.length > LONGEST.name) refuse("invalid-name");
  if (!content.trim() || content.length > LONGEST.content) refuse("invalid-content");
  const isUsed = (other: Event) => other !== edited && !other.deleted && other.name === name;
  if (call.var.world.content.events.some(isUsed)) refuse("name-used");
  return { name, content };
}

/** What organisers do with their events. */
export function eventEditing(backend: Backend): void {
  const answer = (call: Call, event: Event) => call.json(wholeEventRecord(reader(call), event));

  backend.post(`${EVENT}/v1`, async (call) => {
    const owner = user(call);
    const sent = await body(call, { name: s.string, content: s.string, photoBase64: s.string, ...DETAILS });
    const details = detailsOf(call, sent);
    const event: Event = {
      id: randomUUID(),
      owner,
      created: details.updated,
      ...wordsOf(call, sent),
      ...details,
      photo: keepPicture(call.var.world, sent.photoBase64),
    };
    call.var.world.content.events.unshift(event);
    tellFollowers(call, { type: "USER_FOLLOW_ADD_EVENT", eventId: event.id }, "đã tạo một sự kiện mới");
    return answer(call, event);
  });

  backend.put(`${EVENT}/:id/v1`, async (call) => {
    const event = owned(call, "event");
    const {
      name = event.name,
      content = event.content,
      photoBase64,
      ...sent
    } = await body(call, {
      name: s.optional(s.string),
      content: s.optional(s.string),
      photoBase64: s.optional(s.string),
      ...DETAILS,
    });
    const words = wordsOf(call, { name, content }, event);
    const details = detailsOf(call, sent);
    const photo = photoBase64 === undefined ? event.photo : keepPicture(call.var.world, photoBase64);
    return answer(call, Object.assign(event, words, details, { photo }));
  });

  backend.delete(`${EVENT}/:id`, (call) => {
    owned(call, "event").deleted = true;
    return call.json({});
  });
}
