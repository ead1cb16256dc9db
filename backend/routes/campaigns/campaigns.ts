import type { TargetSearchType } from "../../../src/core/enumerations.ts";
import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { donateTargetStatuses } from "../../../src/features/campaign/enumerations.ts";
import { statusOf, type Campaign } from "../../data/campaigns.ts";
import { categoryOf } from "../../data/categories.ts";
import { giftsOf, paidGifts } from "../../data/gifts.ts";
import { serverTime } from "../../data/times.ts";
import { liesIn } from "../../data/units.ts";
import { countedPage, pageByNumber } from "../../pages.ts";
import { reader, type Reader } from "../../reader.ts";
import {
  campaignCardRecord,
  campaignStripRecord,
  placedCampaignRecord,
  sumOf,
  wholeCampaignRecord,
} from "../../records/campaign.ts";
import { postedEventRecord } from "../../records/event.ts";
import { milestoneRecord } from "../../records/milestone.ts";
import { postRecord } from "../../records/post.ts";
import { query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, visible } from "../../things.ts";

const TARGET = "/api/frontend/donate-target";
const URGENT = "/api/frontend/urgent";

/** How many stand in a strip of the home feed. */
const STRIP = 12;

const WISHES = [
  "Chúc các con luôn khỏe mạnh!",
  "Góp một chút yêu thương.",
  "Mong chiến dịch sớm đạt mục tiêu.",
  "Cảm ơn mọi người đã vất vả.",
  "Cố lên nhé!",
].map((content, index) => ({ id: `wish-${index + 1}`, content }));

const isRunning = (campaign: Campaign) => statusOf(campaign) === "ON_GOING";

/** What a filter of somebody's campaigns means. The one for what no longer runs holds all that once ran. */
function hasStatus(campaign: Campaign, wanted: string | undefined): boolean {
  const status = statusOf(campaign);
  if (!wanted) return status !== "DRAFT" && status !== "UNAVAILABLE";
  return wanted === "UNAVAILABLE" ? status !== "DRAFT" && status !== "ON_GOING" : status === wanted;
}

const matches = (call: Call) => {
  const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
  return ({ name }: Campaign) => keyword === "" || matchesSearch(name, keyword);
};

/** The running campaigns by how much came in, or by who received something last. */
function ranked(who: Reader, type: "HIGHLIGHT" | "RECENTLY"): Campaign[] {
  const running = visible(who, "donate-target").filter(isRunning);
  const rank =
    type === "HIGHLIGHT"
      ? (each: Campaign) => sumOf(paidGifts(each))
      : (each: Campaign) => giftsOf(each)[0]?.created ?? 0;
  return running.toSorted((a, b) => rank(b) - rank(a));
}

/** Below all others in an order. */
const LAST = -Number.MAX_SAFE_INTEGER;

/** The orders of a search, by what ranks highest in each. */
const ORDERS: Record<TargetSearchType, (campaign: Campaign) => number> = {
  LATEST_NEW: ({ created }) => created,
  LAST_UPDATE: ({ updated }) => updated,
  BEST_FEATURED: (campaign) => paidGifts(campaign).length,
  COMING_TO_END: (campaign) => (isRunning(campaign) && campaign.end !== null ? -campaign.end : LAST),
  COMING_COMPLETED(campaign) {
    const missing = campaign.targetAmount - sumOf(paidGifts(campaign));
    return isRunning(campaign) && missing > 0 ? -missing : LAST;
  },
};

const text = s.optional(s.string);

/** What a search finds, in its order. */
function found(call: Call): Campaign[] {
  const { targetSearchType, ownerIds, categoryId, provinceId, districtId, wardId } = query(call, {
    targetSearchType: s.oneOf(Object.keys(ORDERS) as TargetSearchType[]),
    ownerIds: text,
    categoryId: text,
    provinceId: text,
    districtId: text,
    wardId: text,
  });
  const rank = ORDERS[targetSearchType];
  const owners = ownerIds?.split(", ");
  return visible(reader(call), "donate-target")
    .filter((each) => hasStatus(each, undefined))
    .filter(matches(call))
    .filter(({ owner }) => !owners || owners.includes(owner.id))
    .filter(({ category }) => !categoryId || categoryOf(category).id === categoryId)
    .filter(({ place }) => liesIn(place, provinceId, districtId, wardId))
    .toSorted((a, b) => rank(b) - rank(a));
}

/** What posts, events and milestones belong to a campaign, newest first. */
function related(who: Reader, campaign: Campaign) {
  const belongs = (thing: { readonly campaign?: Campaign | null }) => thing.campaign === campaign;
  const items = [
    ...visible(who, "post")
      .filter(belongs)
      .map((post) => ({ thing: post, record: () => ({ type: "POST_SUGGESTING", post: postRecord(who, post) }) })),
    ...visible(who, "event")
      .filter(belongs)
      .map((event) => ({ thing: event, record: () => ({ type: "EVENT", event: postedEventRecord(who, event) }) })),
    ...visible(who, "milestone")
      .filter(belongs)
      .map((each) => ({ thing: each, record: () => ({ type: "MILESTONE", milestone: milestoneRecord(who, each) }) })),
  ];
  return items.toSorted((a, b) => b.thing.created - a.thing.created);
}

function refuseOthers(call: Call): void {
  if (!user(call).features.includes("MANAGE_URGENT_DONATE_TARGET")) refuse("permission-denied");
}

/** Campaigns, as everybody reads them. */
export function campaigns(backend: Backend): void {
  for (const [path, type] of [
    ["top", "HIGHLIGHT"],
    ["top-recently", "RECENTLY"],
  ] as const) {
    backend.get(`${TARGET}/${path}`, (call) => {
      const who = reader(call);
      return call.json({
        list: ranked(who, type)
          .slice(0, STRIP)
          .map((each) => campaignStripRecord(who, each)),
      });
    });
  }

  backend.get(`${TARGET}/search-highlight-recently`, (call) => {
    const who = reader(call);
    const { type } = query(call, { type: s.oneOf(["HIGHLIGHT", "RECENTLY"]) });
    const page = pageByNumber(call, ranked(who, type).filter(matches(call)));
    return call.json({ ...page, list: page.list.map(campaignCardRecord) });
  });

  backend.get(`${TARGET}/search`, (call) => {
    const page = countedPage(call, found(call));
    return call.json({ ...page, list: page.list.map(campaignCardRecord) });
  });

  backend.get(`${TARGET}/wishes`, (call) => call.json(WISHES));

  backend.get(`${TARGET}/feed`, (call) => {
    const who = reader(call);
    const { donateTargetId } = query(call, { donateTargetId: s.string });
    const page = pageByNumber(call, related(who, named(call, "donate-target", donateTargetId)), 10);
    return call.json({ ...page, list: page.list.map(({ thing, record }) => ({ id: thing.id, ...record() })) });
  });

  backend.get(`${TARGET}/:id`, (call) => {
    query(call, { checkParam: s.optional(s.boolean) }); // makes no difference here
    return call.json(wholeCampaignRecord(reader(call), named(call, "donate-target")));
  });

  backend.get("/api/frontend/user/:id/donate-target", (call) => {
    const who = reader(call);
    const owner = who.world.person(call.req.param("id")) ?? refuse("invalid-user-id");
    // What is hidden isn't told from the rest here.
    const { status } = query(call, {
      status: s.optional(s.oneOf(donateTargetStatuses)),
      isHidden: s.optional(s.boolean),
    });
    const theirs = visible(who, "donate-target")
      .filter((each) => each.owner === owner && hasStatus(each, status))
      .filter(matches(call))
      .toSorted((a, b) => b.created - a.created);
    const page = countedPage(call, theirs, 20, ({ created }) => created);
    const list = page.list.map((each) => ({ ...campaignCardRecord(each), updatedTime: serverTime(each.updated) }));
    return call.json({ ...page, list });
  });

  backend.get(`${URGENT}/potentially-urgent-list`, (call) => {
    refuseOthers(call);
    const who = reader(call);
    const { sort } = query(call, { sort: s.oneOf(["createdTime,asc", "createdTime,desc"]) });
    const isOldestFirst = sort === "createdTime,asc";
    const list = visible(who, "donate-target")
      .filter((each) => isRunning(each) && (each.urgent || each.cause === "flood" || each.cause === "hospital"))
      .filter(matches(call))
      .toSorted((a, b) => (isOldestFirst ? a.created - b.created : b.created - a.created));
    return call.json({ list: list.map(placedCampaignRecord), count: list.length });
  });

  backend.get(`${URGENT}/on-off-urgent/:id`, (call) => {
    refuseOthers(call);
    const changed = named(call, "donate-target");
    changed.urgent = !changed.urgent;
    return call.json({ urgent: changed.urgent });
  });
}
