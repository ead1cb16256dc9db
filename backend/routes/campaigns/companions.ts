import { randomUUID } from "node:crypto";
import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import type { Campaign } from "../../data/campaigns.ts";
import { collectedBy, companionsOf, companionStatus, isFinished, type Companion } from "../../data/companions.ts";
import { pageByNumber } from "../../pages.ts";
import type { Person } from "../../people.ts";
import { reader, sees, type Reader } from "../../reader.ts";
import { campaignCardRecord, companionNumber, sumOf } from "../../records/campaign.ts";
import { accompaniedRecord, companionRecord } from "../../records/companion.ts";
import { body, orNull, query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, owned, visible } from "../../things.ts";
import type { World } from "../../world.ts";

const COMPANION = "/api/frontend/companion";

const WAITING = 1;
const ACCOMPANYING = 2;
const FINISHED = 3;
const REFUSED = 4;
const CANCELLED = 5;

/** Nobody offers less. */
const LEAST = 1000;

const isOver = (campaign: Campaign) => isFinished(campaign) || (campaign.end !== null && campaign.end <= Date.now());

interface Pair {
  readonly campaign: Campaign;
  readonly companion: Companion;
}

/** Whom somebody accompanies, the newest first. */
function accompaniedBy(who: Reader, person: Person): Pair[] {
  return visible(who, "donate-target")
    .flatMap((campaign) => companionsOf(campaign).map((companion) => ({ campaign, companion })))
    .filter(({ companion }) => companion.personId === person.id)
    .toSorted((a, b) => b.companion.created - a.companion.created);
}

function find(call: Call): Pair {
  const id = call.req.param("id");
  for (const campaign of visible(reader(call), "donate-target")) {
    const companion = companionsOf(campaign).find((each) => each.id === id);
    if (companion) return { campaign, companion };
  }
  return refuse("invalid-companion-id");
}

/** A campaign's companions with their status, whoever came first at the top. */
function listed(who: Reader, campaign: Campaign) {
  return companionsOf(campaign)
    .filter(({ personId }) => sees(who, who.world.person(personId)!))
    .map((companion) => ({ companion, status: companionStatus(campaign, companion) }))
    .toSorted((a, b) => (a.companion.accepted ?? a.companion.created) - (b.companion.accepted ?? b.companion.created));
}

/** Tells the companion or the campaign's owner what the other has done. */
function tell(world: World, to: "companion" | "owner", type: string, pair: Pair, deed: string): void {
  const { campaign, companion } = pair;
  const { owner } = campaign;
  const person = world.person(companion.personId)!;
  const [receiver, actor] = to === "owner" ? [owner, person] : [person, owner];
  world.notify(receiver.id, {
    type,
    companionId: companion.id,
    donateTargetId: campaign.id,
    donateTargetName: campaign.name,
    ownerName: owner.fullname,
    userId: person.id,
    companionNumber: String(companionNumber(campaign)),
    ...(companion.reason !== null && { deleteReason: companion.reason, cancelReason: companion.reason }),
    title: actor.fullname,
    body: `${deed} ${campaign.name}`,
  });
}

function accept(world: World, pair: Pair): void {
  const now = Date.now();
  Object.assign(pair.companion, { decided: ACCOMPANYING, accepted: now, updated: now });
  tell(world, "companion", "COMPANION_APPROVED", pair, "đã đồng ý để bạn đồng hành cùng chiến dịch");
}

/** Tells those who collect for a campaign that nobody can give to it for now. */
export function tellOfPause(world: World, campaign: Campaign): void {
  for (const companion of companionsOf(campaign))
    if (companion.decided === ACCOMPANYING)
      tell(world, "companion", "COMPANION_PAUSED", { campaign, companion }, "đã tạm dừng chiến dịch");
}

/** People who collect for others' campaigns. */
export function companions(backend: Backend): void {
  backend.get(`${COMPANION}/companions-user-page`, (call) => {
    const who = reader(call);
    const { userId, status } = query(call, { userId: s.string, status: s.oneOf([WAITING, ACCOMPANYING, FINISHED]) });
    const person = who.world.person(userId) ?? refuse("invalid-user-id");
    if (status === WAITING && person !== who.viewer) refuse("permission-denied");
    const theirs = accompaniedBy(who, person).filter(
      (each) => companionStatus(each.campaign, each.companion) === status,
    );
    const page = pageByNumber(call, theirs, 10);
    return call.json({ ...page, list: page.list.map((each) => accompaniedRecord(each.campaign, each.companion)) });
  });

  // One's own campaigns that others accompany, or want to.
  backend.get("/api/frontend/user/donate-target/companion", (call) => {
    const who = reader(call);
    const me = user(call);
    const { isActive } = query(call, { isActive: s.optional(s.boolean) });
    const mine = visible(who, "donate-target")
      .filter(({ owner }) => owner === me)
      .filter((campaign) => listed(who, campaign).some(({ status }) => status <= FINISHED))
      .filter((campaign) => isActive === undefined || isFinished(campaign) !== isActive)
      .toSorted((a, b) => b.created - a.created);
    const page = pageByNumber(call, mine, 10);
    const list = page.list.map((campaign) => ({
      ...campaignCardRecord(campaign),
      companionNumber: companionNumber(campaign),
      autoConfirm: campaign.autoConfirm,
    }));
    return call.json({ ...page, list });
  });

  backend.get(`${COMPANION}/:id/list`, (call) => {
    const who = reader(call);
    const campaign = named(call, "donate-target");
    const theirs = listed(who, campaign)
      .filter(({ status }) => status === ACCOMPANYING || status === FINISHED)
      .map(({ companion }) => ({ companion, collected: sumOf(collectedBy(campaign, companion)) }))
      .toSorted((a, b) => b.collected - a.collected);
    const page = pageByNumber(call, theirs);
    return call.json({ ...page, list: page.list.map(({ companion }) => companionRecord(who, campaign, companion)) });
  });

  backend.get(`${COMPANION}/:id/list-by-status`, (call) => {
    const who = reader(call);
    const campaign = owned(call, "donate-target");
    const { status, keyword = "" } = query(call, {
      status: s.oneOf([WAITING, ACCOMPANYING, FINISHED]),
      keyword: s.optional(s.string),
    });
    const theirs = listed(who, campaign).filter(
      (each) => each.status === status && matchesSearch(who.world.person(each.companion.personId)!.fullname, keyword),
    );
    const { list } = pageByNumber(call, theirs);
    return call.json({ list: list.map(({ companion }) => companionRecord(who, campaign, companion)) });
  });

  backend.get(`${COMPANION}/:id/number-waiting-and-inprogress`, (call) => {
    const theirs = listed(reader(call), owned(call, "donate-target"));
    const count = (wanted: number) => theirs.filter(({ status }) => status === wanted).length;
    return call.json({ waiting: count(WAITING), inProgress: count(ACCOMPANYING), finish: count(FINISHED) });
  });

  backend.put("/api/frontend/donate-target/on-off-auto-confirm-companion/:id", (call) => {
    const campaign = owned(call, "donate-target");
    const waiting = companionsOf(campaign).filter(({ decided }) => decided === WAITING);
    campaign.autoConfirm = !campaign.autoConfirm;
    if (campaign.autoConfirm) for (const companion of waiting) accept(call.var.world, { campaign, companion });
    return call.json({ autoConfirm: campaign.autoConfirm });
  });

  backend.get(`${COMPANION}/:id/v1`, (call) => {
    const { campaign, companion } = find(call);
    return call.json(companionRecord(reader(call), campaign, companion));
  });

  backend.post(COMPANION, async (call) => {
    const me = user(call);
    const { world } = call.var;
    const { targetAmount, donateTargetId } = await body(call, { targetAmount: s.int, donateTargetId: s.string });
    const campaign = named(call, "donate-target", donateTargetId);
    const theirs = companionsOf(campaign);
    if (campaign.owner === me || !campaign.enableCompanion) refuse("permission-denied");
    if (isOver(campaign)) refuse("donate-target-not-on-going");
    if (targetAmount < LEAST || targetAmount > campaign.targetAmount) refuse("invalid-target-amount");
    if (theirs.some((each) => each.personId === me.id && companionStatus(campaign, each) <= ACCOMPANYING))
      refuse("companion-existed");
    const now = Date.now();
    const { autoConfirm } = campaign;
    const companion: Companion = {
      id: randomUUID(),
      personId: me.id,
      created: now,
      updated: now,
      targetAmount,
      accepted: autoConfirm ? now : null,
      decided: autoConfirm ? ACCOMPANYING : WAITING,
      reason: null,
    };
    theirs.push(companion);
    const pair = { campaign, companion };
    if (autoConfirm) tell(world, "owner", "COMPANION_START", pair, "đã bắt đầu đồng hành cùng chiến dịch");
    else tell(world, "owner", "COMPANION_REQUEST", pair, "muốn đồng hành cùng chiến dịch");
    return call.json(companionRecord(reader(call), campaign, companion));
  });

  // Pledges only grow. What isn't taken is told by another code, not by a refusal.
  backend.put(`${COMPANION}/:id`, async (call) => {
    const { campaign, companion } = find(call);
    if (companion.personId !== user(call).id) refuse("permission-denied");
    const { targetAmount } = await body(call, { targetAmount: s.int });
    const isMore = targetAmount > companion.targetAmount && targetAmount <= campaign.targetAmount;
    if (!isMore || isOver(campaign)) return call.json({ code: 400 });
    Object.assign(companion, { targetAmount, updated: Date.now() });
    return call.json({ code: 200 });
  });

  backend.put(`${COMPANION}/:id/update-status`, async (call) => {
    const pair = find(call);
    const { campaign, companion } = pair;
    const { world } = call.var;
    if (campaign.owner !== user(call)) refuse("permission-denied");
    // "cancleReason" is how the app spells it. Both reasons say the same.
    const sent = await body(call, {
      status: s.oneOf([ACCOMPANYING, REFUSED, CANCELLED]),
      deleteReason: orNull(s.string),
      cancleReason: orNull(s.string),
    });
    const from = companionStatus(campaign, companion);
    if (from !== (sent.status === CANCELLED ? ACCOMPANYING : WAITING)) refuse("invalid-companion-status");
    if (sent.status === ACCOMPANYING) {
      accept(world, pair);
      return call.json({ code: 200 });
    }
    const reason = sent.deleteReason?.trim() && sent.deleteReason === sent.cancleReason ? sent.deleteReason : null;
    if (reason === null) refuse("invalid-reason");
    Object.assign(companion, { decided: sent.status, reason, updated: Date.now() });
    if (sent.status === REFUSED)
      tell(world, "companion", "COMPANION_DELETED", pair, "đã từ chối để bạn đồng hành cùng chiến dịch");
    else tell(world, "companion", "COMPANION_CANCELED", pair, "đã dừng việc bạn đồng hành cùng chiến dịch");
    return call.json({ code: 200 });
  });
}
