import { randomUUID } from "node:crypto";
import { regexPhoneSituation } from "../../../src/core/formats/validation.ts";
import { real, text } from "../../../src/core/records/fields.ts";
import * as s from "../../../src/core/schema.ts";
import { CATEGORIES } from "../../data/categories.ts";
import type { Situation, SituationPhoto } from "../../data/situations.ts";
import { DAY } from "../../data/times.ts";
import { reader } from "../../reader.ts";
import { helpersOf, wholeSituationRecord } from "../../records/wholeSituation.ts";
import { body, file, form, type Sent } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { owned } from "../../things.ts";
import { bytesOf, keepFile, takeUploads } from "../../uploads.ts";

const SITUATION = "/api/frontend/circumstance";

/** Besides the cover. */
const MOST_PHOTOS = 10;

/** So long help is sought for somebody. */
const SEEKING = 60 * DAY;

const REPORT = {
  humanityName: s.string,
  address: s.string,
  telephone: s.string,
  title: s.string,
  description: s.string,
  categoryId: s.string,
  uploadSessionIdPhoto: s.optional(s.string),
  wardName: text,
  districtName: text,
  provinceName: text,
  lat: real,
  lng: real,
};

/** Checks what was reported, which may be known already. */
function reportOf(call: Call, sent: Sent<typeof REPORT>, known?: Situation) {
  const { humanityName, address, telephone, title, description } = sent;
  const category = CATEGORIES.find(({ id }) => id === sent.categoryId) ?? refuse("invalid-category-id");
  if ([humanityName, address, title, description].includes("")) refuse("invalid-param");
  if (!regexPhoneSituation.test(telephone)) refuse("invalid-telephone");
  const isSame = (each: Situation) =>
    each.humanityName === humanityName && each.telephone === telephone && each.address === address;
  const other = call.var.world.content.situations.find((each) => each !== known && !each.deleted && isSame(each));
  if (other) refuse("invalid-circumstances", null, 400);
  const { wardName: ward, districtName: district, provinceName: province, lat, lng } = sent;
  return {
    humanityName,
    address,
    telephone,
    title,
    description,
    category: category.filterCode,
    place: {
      ward: ward ?? "",
      district: district ?? "",
      province: province ?? "",
      lat: lat ?? null,
      lng: lng ?? null,
    },
  };
}

async function takeCover(call: Call, sent: File): Promise<SituationPhoto> {
  return { id: randomUUID(), url: keepFile(call.var.world, await bytesOf(sent)) };
}

/** The photos with those that were sent ahead. */
function withUploads(call: Call, photos: readonly SituationPhoto[], sessionId: string | undefined): SituationPhoto[] {
  const added = takeUploads(call, sessionId).map(({ id, urls }) => ({ id, url: urls.large.url }));
  const all = [...photos, ...added];
  return all.length > MOST_PHOTOS + 1 ? refuse("too-many-photos") : all;
}

/** How people in need are reported, and their reports kept right by who wrote them. */
export function situationEditing(backend: Backend): void {
  const answer = (call: Call, situation: Situation) => call.json(wholeSituationRecord(reader(call), situation));

  backend.post(`${SITUATION}/v1`, async (call) => {
    const owner = user(call);
    if (owner.redCrossLevel === null) refuse("permission-denied");
    const sent = await form(call, { ...REPORT, thumbnail: file });
    const report = reportOf(call, sent);
    const now = Date.now();
    const situation: Situation = {
      ...report,
      id: randomUUID(),
      owner,
      created: now,
      end: now + SEEKING,
      photos: withUploads(call, [await takeCover(call, sent.thumbnail)], sent.uploadSessionIdPhoto),
    };
    call.var.world.content.situations.push(situation);
    return answer(call, situation);
  });

  backend.put(`${SITUATION}/v1/:id`, async (call) => {
    const situation = owned(call, "circumstance");
    const ids = s.optional(s.array(s.string));
    const sent = await body(call, { ...REPORT, uploadFileIdsRemovePhoto: ids, donateTargetIds: ids });
    const report = reportOf(call, sent, situation);
    const kept = situation.photos.filter(({ id }) => !sent.uploadFileIdsRemovePhoto?.includes(id));
    Object.assign(situation, report, { photos: withUploads(call, kept, sent.uploadSessionIdPhoto) });
    for (const helper of helpersOf(reader(call), situation))
      if (!sent.donateTargetIds?.includes(helper.id))
        helper.situationIds = helper.situationIds.filter((id) => id !== situation.id);
    return answer(call, situation);
  });

  backend.put(`${SITUATION}/:id/update-thumbnail`, async (call) => {
    const situation = owned(call, "circumstance");
    const { thumbnail } = await form(call, { thumbnail: file });
    situation.photos = [await takeCover(call, thumbnail), ...situation.photos.slice(1)];
    return answer(call, situation);
  });

  backend.delete(`${SITUATION}/:id`, async (call) => {
    const situation = owned(call, "circumstance");
    await body(call, { donateTargetIds: s.optional(s.array(s.string)) });
    situation.deleted = true;
    return call.json({});
  });
}
