import { formatServerDate } from "../../../src/core/formats/dates.ts";
import { real, text } from "../../../src/core/records/fields.ts";
import * as s from "../../../src/core/schema.ts";
import type { MarkerType } from "../../../src/features/situation/enumerations.ts";
import type { Campaign } from "../../data/campaigns.ts";
import { CATEGORIES } from "../../data/categories.ts";
import { CAUSES, type CauseName } from "../../data/causes.ts";
import { giftsOf } from "../../data/gifts.ts";
import type { AddressedPlace } from "../../data/places.ts";
import { tellDonorsOfPause, tellFollowers, tellSavers } from "../../notices/telling.ts";
import { reader } from "../../reader.ts";
import { wholeCampaignRecord } from "../../records/campaign.ts";
import { uploaded } from "../../records/photo.ts";
import { body, file, form, orNull, several, type Sent } from "../../sent.ts";
import type { Call } from "../../server.ts";
import { refuse, user, type Backend } from "../../server.ts";
import { owned, visible } from "../../things.ts";
import { bytesOf, keepFile, takeUploads } from "../../uploads.ts";
import { tellOfPause } from "./companions.ts";

const TARGET = "/api/frontend/donate-target";

const CAUSE_NAMES = Object.keys(CAUSES) as CauseName[];

const categoryNamed = (categoryId: string): MarkerType =>
  (CATEGORIES.find(({ id }) => id === categoryId) ?? refuse("invalid-category-id")).filterCode;

/** What pictures show of a campaign that somebody made here. */
const causeOf = (category: MarkerType): CauseName =>
  CAUSE_NAMES.find((name) => CAUSES[name].category === category) ?? "hospital";

/** A place is sent only when one was chosen, and may lack what the search didn't know. */
const PLACE = { wardName: text, districtName: text, provinceName: text, lat: real, lng: real };

function placeOf({ wardName, districtName, provinceName, lat, lng }: Sent<typeof PLACE>): AddressedPlace {
  return {
    ward: wardName ?? "",
    district: districtName ?? "",
    province: provinceName ?? "",
    lat: lat ?? null,
    lng: lng ?? null,
  };
}

/** Two campaigns with the same text on their transfers couldn't be told apart. One may do without. */
function checkSyntax(call: Call, syntax: string, campaignId?: string | null): string {
  if (syntax === "") return syntax;
  const isValid = /^[A-Z0-9 ]{4,20}$/i.test(syntax) && syntax.replaceAll(" ", "").length >= 4;
  if (!isValid) refuse("invalid-donate-target-syntax");
  const other = call.var.world.content.campaigns.find(
    (each) => each.syntax.toUpperCase() === syntax.toUpperCase() && each.id !== campaignId && !each.deleted,
  );
  if (other) refuse("donate-target-syntax-used");
  return syntax;
}

/** A campaign can't end before it is changed. */
function endOf(sent: string | null | undefined): number | null {
  const end = sent ? formatServerDate(sent).getTime() : null;
  return end !== null && end < Date.now() ? refuse("invalid-end-time") : end;
}

/** What owners do with their campaigns. */
export function campaignEditing(backend: Backend): void {
  const answer = (call: Call, campaign: Campaign) => {
    campaign.updated = Date.now();
    return call.json(wholeCampaignRecord(reader(call), campaign));
  };

  backend.post(`${TARGET}/check-syntax`, async (call) => {
    user(call);
    const { syntax, donateTargetId } = await body(call, { syntax: s.string, donateTargetId: orNull(s.string) });
    checkSyntax(call, syntax, donateTargetId);
    return call.json({});
  });

  backend.post(`${TARGET}/v1`, async (call) => {
    const owner = user(call);
    const { world } = call.var;
    const sent = await form(call, {
      banner: file,
      name: s.string,
      description: s.string,
      targetAmount: s.int,
      bankAccountId: s.string,
      mediaUploadSessionId: s.optional(s.string),
      endTime: s.optional(s.string),
      syntax: s.optional(s.string),
      circumstanceIds: several(s.string),
      enableCompanion: s.boolean,
      autoConfirm: s.boolean,
      address: s.string,
      categoryId: s.string,
      ...PLACE,
    });
    const account = owner.bankAccounts.find(({ id }) => id === sent.bankAccountId);
    const category = categoryNamed(sent.categoryId);
    const now = Date.now();
    const campaign: Campaign = {
      id: `c${world.content.campaigns.length + 1}`,
      owner,
      cause: causeOf(category),
      category,
      created: now,
      updated: now,
      name: sent.name || refuse("invalid-name"),
      description: sent.description || refuse("invalid-description"),
      place: placeOf(sent),
      address: sent.address,
      targetAmount: sent.targetAmount,
      firstGifts: 0,
      end: endOf(sent.endTime),
      state: "running",
      photo: uploaded(keepFile(world, await bytesOf(sent.banner))),
      medias: takeUploads(call, sent.mediaUploadSessionId),
      situationIds: sent.circumstanceIds,
      syntax: checkSyntax(call, sent.syntax ?? ""),
      account: account ?? refuse("invalid-bank-account-id"),
      urgent: false,
      enableCompanion: sent.enableCompanion,
      autoConfirm: sent.autoConfirm,
      firstCompanions: 0,
      firstStops: 0,
    };
    world.content.campaigns.push(campaign);
    const donateTargetId = campaign.id;
    tellFollowers(call, { type: "USER_FOLLOW_ADD_DONATE_TARGET", donateTargetId }, "đã mở một chiến dịch mới");
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/v1`, async (call) => {
    const campaign = owned(call, "donate-target");
    const sent = await body(call, {
      name: s.string,
      targetAmount: s.int,
      endTime: orNull(s.string),
      syntax: orNull(s.string),
      address: s.string,
      categoryId: s.string,
      paused: s.boolean,
      ...PLACE,
    });
    const changes = {
      syntax: checkSyntax(call, sent.syntax ?? "", campaign.id),
      name: sent.name || refuse("invalid-name"),
      end: endOf(sent.endTime),
      category: categoryNamed(sent.categoryId),
    };
    Object.assign(campaign, changes);
    campaign.targetAmount = sent.targetAmount;
    campaign.address = sent.address;
    if ("provinceName" in sent) campaign.place = placeOf(sent);
    if (campaign.state === "running" && sent.paused) {
      tellOfPause(call.var.world, campaign);
      tellDonorsOfPause(call, campaign);
    }
    if (campaign.state === "running" || campaign.state === "paused")
      campaign.state = sent.paused ? "paused" : "running";
    tellSavers(call, campaign.id, { type: "ACTIVITY_SAVE_UPDATE_DONATE_TARGET", donateTargetId: campaign.id });
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/update-banner`, async (call) => {
    const campaign = owned(call, "donate-target");
    const { banner } = await form(call, { banner: file, donateTargetId: s.oneOf([campaign.id]) });
    campaign.photo = uploaded(keepFile(call.var.world, await bytesOf(banner)));
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/update-description`, async (call) => {
    const campaign = owned(call, "donate-target");
    campaign.description = (await body(call, { description: s.string })).description;
    return answer(call, campaign);
  });

  backend.post(`${TARGET}/:id/update-photos`, async (call) => {
    const campaign = owned(call, "donate-target");
    const sent = await body(call, {
      donateTargetId: s.oneOf([campaign.id]),
      mediaUploadSessionId: orNull(s.string),
      removeMediaIds: orNull(s.array(s.string)),
    });
    const kept = campaign.medias.filter(({ id }) => !sent.removeMediaIds?.includes(id));
    campaign.medias = [...kept, ...takeUploads(call, sent.mediaUploadSessionId)];
    return answer(call, campaign);
  });

  backend.put(`${TARGET}/:id/update-circumstance`, async (call) => {
    const campaign = owned(call, "donate-target");
    const { circumstanceIds } = await body(call, { circumstanceIds: s.array(s.string) });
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
