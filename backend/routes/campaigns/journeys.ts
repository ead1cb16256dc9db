import { randomUUID } from "node:crypto";
import { real, text } from "../../../src/core/records/fields.ts";
import * as s from "../../../src/core/schema.ts";
import { followersOf, inOrder, type Stop } from "../../data/journeys.ts";
import { pageByNumber } from "../../pages.ts";
import { reader } from "../../reader.ts";
import { stopRecord, stopRowRecord } from "../../records/journey.ts";
import { file, form, query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, owned, visible } from "../../things.ts";
import { bytesOf, keepFile } from "../../uploads.ts";

const JOURNEY = "/api/frontend/journey";

const PAGE = 10;

const STORY = { title: s.string, description: s.string, donateTargetId: s.string };
const LONGEST = { title: 255, description: 2000 };

const PLACE = {
  address: s.string,
  wardName: text,
  districtName: text,
  provinceName: text,
  lat: real,
  lng: real,
};

function checkStory({ title, description }: { readonly title: string; readonly description: string }): void {
  if (!title.trim() || title.length > LONGEST.title) refuse("invalid-title");
  if (description.length > LONGEST.description) refuse("invalid-description");
}

/** The moment of "yyyy-MM-dd HH:mm:ss". */
function momentOf(written: string): number {
  const isMoment = /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(written);
  const moment = isMoment ? Date.parse(`${written.replace(" ", "T")}+07:00`) : Number.NaN;
  return Number.isNaN(moment) ? refuse("invalid-start-date") : moment;
}

/** The stops that campaigns make on their way. */
export function journeys(backend: Backend): void {
  const answer = (call: Call, stop: Stop) => call.json(stopRecord(reader(call), stop));
  const keepPhoto = async (call: Call, sent: File) => keepFile(call.var.world, await bytesOf(sent));

  backend.get(JOURNEY, (call) => {
    const who = reader(call);
    const campaign = named(call, "donate-target", query(call, { donateTargetId: s.string }).donateTargetId);
    const stops = inOrder(visible(who, "journey").filter((stop) => stop.campaign === campaign));
    const page = pageByNumber(call, stops, PAGE);
    return call.json({ ...page, list: page.list.map(stopRowRecord) });
  });

  backend.post(`${JOURNEY}/create`, async (call) => {
    const owner = user(call);
    const sent = await form(call, { ...STORY, ...PLACE, startDate: s.string, thumbnail: file });
    const campaign = named(call, "donate-target", sent.donateTargetId);
    if (campaign.owner !== owner) refuse("permission-denied");
    checkStory(sent);
    const { title, description, address, lat = null, lng = null } = sent;
    const { stops } = call.var.world.content;
    const isTaken = (stop: Stop) =>
      !stop.deleted && stop.campaign === campaign && stop.place.lat === lat && stop.place.lng === lng;
    if (lat !== null && stops.some(isTaken)) refuse("lat_and_lng_is_unique", null, 400);
    const now = Date.now();
    const stop: Stop = {
      id: randomUUID(),
      owner,
      campaign,
      created: now,
      updated: now,
      title,
      description,
      place: {
        ward: sent.wardName ?? "",
        district: sent.districtName ?? "",
        province: sent.provinceName ?? "",
        lat,
        lng,
      },
      address,
      start: momentOf(sent.startDate),
      thumbnail: await keepPhoto(call, sent.thumbnail),
      shared: null,
    };
    stops.push(stop);
    followersOf(stop).clear(); // a new one has none yet
    return answer(call, stop);
  });

  backend.post(`${JOURNEY}/update`, async (call) => {
    const sent = await form(call, { ...STORY, id: s.string, thumbnail: s.optional(file) });
    const stop = owned(call, "journey", sent.id);
    if (stop.campaign.id !== sent.donateTargetId) refuse("invalid-donate-target-id");
    checkStory(sent);
    const { title, description, thumbnail } = sent;
    const photo = thumbnail ? await keepPhoto(call, thumbnail) : stop.thumbnail;
    return answer(call, Object.assign(stop, { title, description, thumbnail: photo, updated: Date.now() }));
  });

  backend.get(`${JOURNEY}/:id`, (call) => answer(call, named(call, "journey")));

  backend.delete(`${JOURNEY}/:id`, (call) => {
    owned(call, "journey").deleted = true;
    return call.json({});
  });

  backend.put(`${JOURNEY}/:id/shared`, (call) => {
    owned(call, "journey").shared ??= Date.now();
    return call.json({});
  });

  backend.put(`${JOURNEY}/:id/follow`, (call) => {
    followersOf(named(call, "journey")).add(user(call).id);
    return call.json({});
  });
  backend.put(`${JOURNEY}/:id/unfollow`, (call) => {
    followersOf(named(call, "journey")).delete(user(call).id);
    return call.json({});
  });
}
