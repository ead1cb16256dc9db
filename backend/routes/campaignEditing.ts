import type { Call } from "../server.ts";
import { categoryOf, CATEGORIES } from "../data/categories.ts";
import { accountOf, type Campaign } from "../data/campaigns.ts";
import { CAUSES, type CauseName } from "../data/causes.ts";
import { giftsOf } from "../data/gifts.ts";
import type { Place } from "../data/places.ts";
import { formatServerDate } from "../../src/core/formats/dates.ts";
import { keepFile, takeUploads } from "./media.ts";
import { uploaded } from "../records.ts";
import { wholeCampaignRecord } from "../records/campaign.ts";
import { reader } from "../reader.ts";
import { body, refuse, user, type Backend } from "../server.ts";
import { owned, visible } from "../things.ts";

const TARGET = "/api/frontend/donate-target";

const CAUSE_NAMES = Object.keys(CAUSES) as CauseName[];

/** What pictures show of a campaign that somebody made here. */
function causeOf(categoryId: string | undefined): CauseName {
  const category = CATEGORIES.find(({ id }) => id === categoryId) ?? categoryOf("ANOTHER");
  return CAUSE_NAMES.find((name) => CAUSES[name].category === category.filterCode) ?? "hospital";
}

type Fields = Partial<Record<string, string | null>>;

function placeOf({ wardName, districtName, provinceName, lat, lng }: Fields): Place {
  return {
    ward: wardName ?? "",
    district: districtName ?? "",
    province: provinceName ?? "",
    lat: Number(lat ?? 0),
    lng: Number(lng ?? 0),
  };
}

/** Two campaigns with the same text on their transfers couldn't be told apart. */
function checkSyntax(call: Call, syntax: string, campaignId?: string | null): string {
  if (!/^[A-Z0-9]{3,20}$/i.test(syntax)) refuse("invalid-donate-target-syntax");
  const other = call.var.world.content.campaigns.find(
    (each) => each.syntax.toUpperCase() === syntax.toUpperCase() && each.id !== campaignId && !each.deleted,
  );
  if (other) refuse("donate-target-syntax-used");
  return syntax;
}

const timeOf = (text: string | null | undefined) => (text ? formatServerDate(text).getTime() : null);

/** What owners do with their campaigns. */
export function campaignEditing(backend: Backend): void {
  const answer = (call: Call, campaign: Campaign) => {
    campaign.updated = Date.now();
    return call.json(wholeCampaignRecord(reader(call), campaign));
  };

  backend.post(`${TARGET}/check-syntax`, async (call) => {
    user(call);
    const { syntax, donateTargetId } = await body<{ syntax: string; donateTargetId: string }>(call);
    checkSyntax(call, syntax ?? "", donateTargetId);
    return call.json({});
  });

  backend.post(`${TARGET}/v1`, async (call) => {
    const owner = user(call);
    const { world } = call.var;
    const form = await call.req.parseBody({ all: true });
    const fields = form as Fields;
    const now = Date.now();
    const campaign: Campaign = {
      id: `c${world.content.campaigns.length + 1}`,
      owner,
      cause: causeOf(fields.categoryId ?? undefined),
      created: now,
      updated: now,
      name: fields.name || refuse("invalid-name"),
      description: fields.description ?? "",
      place: placeOf(fields),
      address: fields.address ?? "",
      targetAmount: Number(fields.targetAmount ?? 0),
      firstGifts: 0,
      end: timeOf(fields.endTime),
      state: "running",
      photo: uploaded(await keepFile(world, form.banner)),
      medias: takeUploads(world, fields.mediaUploadSessionId),
      situationIds: [form.circumstanceIds ?? []].flat().filter((id) => typeof id === "string"),
      syntax: checkSyntax(call, fields.syntax ?? ""),
      account: owner.bankAccounts.find(({ id }) => id === fields.bankAccountId) ?? accountOf(owner),
      urgent: false,
      enableCompanion: fields.enableCompanion === "true",
      autoConfirm: fields.autoConfirm === "true",
      firstCompanions: 0,
      firstStops: 0,
      reported: false,
    };
    world.content.campaigns.push(campaign);
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/v1`, async (call) => {
    const campaign = owned(call, "donate-target");
    const sent = await body<Fields & { paused: boolean; targetAmount: number; endTime: string; syntax: string }>(call);
    if (sent.syntax) campaign.syntax = checkSyntax(call, sent.syntax, campaign.id);
    campaign.name = sent.name || campaign.name;
    campaign.targetAmount = sent.targetAmount ?? campaign.targetAmount;
    campaign.end = timeOf(sent.endTime);
    campaign.address = sent.address ?? campaign.address;
    if ("provinceName" in sent) campaign.place = placeOf(sent);
    if (campaign.state === "running" || campaign.state === "paused")
      campaign.state = sent.paused ? "paused" : "running";
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/update-banner`, async (call) => {
    const campaign = owned(call, "donate-target");
    campaign.photo = uploaded(await keepFile(call.var.world, (await call.req.parseBody()).banner));
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/update-description`, async (call) => {
    const campaign = owned(call, "donate-target");
    campaign.description = (await body<{ description: string }>(call)).description ?? "";
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/update-photos`, async (call) => {
    const campaign = owned(call, "donate-target");
    const sent = await body<{ mediaUploadSessionId: string; removeMediaIds: string[] }>(call);
    const kept = campaign.medias.filter(({ id }) => !sent.removeMediaIds?.includes(id));
    campaign.medias = [...kept, ...takeUploads(call.var.world, sent.mediaUploadSessionId)];
    return answer(call, campaign);
  });

  backend.put(`${TARGET}/:id/update-circumstance`, async (call) => {
    const campaign = owned(call, "donate-target");
    const { circumstanceIds = [] } = await body<{ circumstanceIds: string[] }>(call);
    const known = new Set(visible(reader(call), "circumstance").map(({ id }) => id));
    if (circumstanceIds.some((id) => !known.has(id))) refuse("invalid-circumstance-id");
    campaign.situationIds = circumstanceIds;
    return answer(call, campaign);
  });

  backend.delete(`${TARGET}/:id/delete`, (call) => {
    const campaign = owned(call, "donate-target");
    if (giftsOf(campaign).some(({ paid }) => paid)) refuse("donate-target-has-been-donate");
    campaign.deleted = true;
    return call.json({});
  });
}
