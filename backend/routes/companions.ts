/*
 * Lets people collect for somebody else's campaign: they apply, may change their target amount,
 * and the campaign's owner moves them from one status to the next. Companions are kept in a list
 * per campaign, so whatever starts from a person or a companion id walks the campaigns the reader
 * can see and carries both halves on as a pair. Handlers change the found objects in place and
 * then answer with a record or a code. The bare `refuse` calls rely on `refuse` not returning.
 */
import * as s from "../../src/core/schema.ts";
import { randomUUID } from "node:crypto";
import { matchesSearch } from "../../src/core/formats/search.ts";
import { statusOf, type Campaign } from "../data/campaigns.ts";
import { companionsOf, type Companion } from "../data/companions.ts";
import type { Person } from "../people.ts";
import { accompaniedRecord, collectedBy, companionRecord } from "../records/companion.ts";
import { shortCampaignRecord, sumOf } from "../records/campaign.ts";
import { reader, sees, type Reader } from "../reader.ts";
import { pageByNumber } from "../pages.ts";
import { body, orNull, query } from "../sent.ts";
import { refuse, user, type Backend, type Call } from "../server.ts";
import { named, owned, visible } from "../things.ts";

const COMPANION = "/api/frontend/companion";

/**
 * Clients send these numbers as `status`, and the check for an existing companion compares them by
 * size, so their order matters.
 */
const WAITING = 1;
const ACCOMPANYING = 2;
const FINISHED = 3;

/**
 * A companion doesn't name its campaign, so the two have to travel together once they are found.
 */
interface Pair {
  readonly campaign: Campaign;
  readonly companion: Companion;
}

/** Whom somebody accompanies, the newest first. */
function accompaniedBy(who: Reader, person: Person): Pair[] {
  // `who` decides which campaigns are walked and `person` whose entries are kept, so two readers
  // can get different lists for the same person.
  return visible(who, "donate-target")
    .flatMap((campaign) => companionsOf(campaign).map((companion) => ({ campaign, companion })))
    .filter(({ companion }) => companion.personId === person.id)
    .toSorted((a, b) => b.companion.created - a.companion.created);
}

/**
 * For an `:id` that is a companion's. One in a campaign the reader can't see is refused just like
 * an unknown id.
 */
function find(call: Call): Pair {
  const id = call.req.param("id");
  for (const campaign of visible(reader(call), "donate-target")) {
    const companion = companionsOf(campaign).find((each) => each.id === id);
    if (companion) return { campaign, companion };
  }
  return refuse("invalid-companion-id");
}

/** People who collect for others' campaigns. */
export function companions(backend: Backend): void {
  backend.get(`${COMPANION}/companions-user-page`, (call) => {
    const who = reader(call);
    const { userId, status } = query(call, { userId: s.string, status: s.int });
    const person = who.world.person(userId) ?? refuse("invalid-user-id");
    const theirs = accompaniedBy(who, person).filter(({ companion }) => companion.status === status);
    const page = pageByNumber(call, theirs, 10);
    return call.json({ ...page, list: page.list.map((each) => accompaniedRecord(who, each.campaign, each.companion)) });
  });

  backend.get("/api/frontend/user/donate-target/companion", (call) => {
    const who = reader(call);
    const { isActive } = query(call, { isActive: s.optional(s.boolean) });
    // Without `isActive` both running and ended campaigns stay. True keeps those that are
    // "ON_GOING", false keeps those in any other state.
    const mine = accompaniedBy(who, user(call))
      .filter(({ companion }) => companion.status === ACCOMPANYING || companion.status === FINISHED)
      .filter(({ campaign }) => isActive === undefined || (statusOf(campaign) === "ON_GOING") === isActive);
    const page = pageByNumber(call, mine, 10);
    return call.json({ ...page, list: page.list.map(({ campaign }) => shortCampaignRecord(who, campaign)) });
  });

  backend.get(`${COMPANION}/:id/list`, (call) => {
    const who = reader(call);
    const campaign = named(call, "donate-target");
    const collected = (companion: Companion) => sumOf(collectedBy(campaign, companion));
    // Only people whom the reader may see are listed, whoever collected most first. The sums come
    // from `collectedBy` at each comparison and aren't stored on the companion.
    const theirs = companionsOf(campaign)
      .filter(({ status, personId }) => status === ACCOMPANYING && sees(who, who.world.person(personId)!))
      .toSorted((a, b) => collected(b) - collected(a));
    const page = pageByNumber(call, theirs);
    return call.json({ ...page, list: page.list.map((each) => companionRecord(who, campaign, each)) });
  });

  backend.get(`${COMPANION}/:id/list-by-status`, (call) => {
    const who = reader(call);
    const campaign = named(call, "donate-target");
    // A missing status and 0 both mean any status, since the filter tests `!status`.
    const { status, keyword = "" } = query(call, { status: s.optional(s.int), keyword: s.optional(s.string) });
    const theirs = companionsOf(campaign).filter(
      (each) =>
        (!status || each.status === status) && matchesSearch(who.world.person(each.personId)!.fullname, keyword),
    );
    const page = pageByNumber(call, theirs);
    return call.json({ ...page, list: page.list.map((each) => companionRecord(who, campaign, each)) });
  });

  backend.get(`${COMPANION}/:id/number-waiting-and-inprogress`, (call) => {
    const theirs = companionsOf(named(call, "donate-target"));
    // Companions with status 4 or 5 are in none of the three counts, so these needn't add up to
    // the length of the list.
    const count = (wanted: number) => theirs.filter(({ status }) => status === wanted).length;
    return call.json({ waiting: count(WAITING), inProgress: count(ACCOMPANYING), finish: count(FINISHED) });
  });

  backend.put("/api/frontend/donate-target/on-off-auto-confirm-companion/:id", (call) => {
    const campaign = owned(call, "donate-target");
    // The request doesn't say which state it wants, so sending it twice restores the old one. It
    // matters for later applications only: whoever is waiting already goes on waiting.
    campaign.autoConfirm = !campaign.autoConfirm;
    return call.json({ autoConfirm: campaign.autoConfirm });
  });

  // `:id` is a companion's here, but a campaign's in the list and count routes above.
  backend.get(`${COMPANION}/:id/v1`, (call) => {
    const { campaign, companion } = find(call);
    return call.json(companionRecord(reader(call), campaign, companion));
  });

  backend.post(COMPANION, async (call) => {
    const me = user(call);
    const { targetAmount, donateTargetId } = await body(call, { targetAmount: s.int, donateTargetId: s.string });
    const campaign = named(call, "donate-target", donateTargetId);
    // `companionsOf` has to hand out the campaign's own list, as the push below is all that stores
    // the new companion.
    const theirs = companionsOf(campaign);
    if (campaign.owner === me || !campaign.enableCompanion) refuse("permission-denied");
    // Status 1 or 2 blocks a second application. Somebody at 3, 4 or 5 may apply again and then
    // has two entries in the list.
    if (theirs.some(({ personId, status }) => personId === me.id && status <= ACCOMPANYING))
      refuse("companion-existed");
    // One reading of the clock, so that an automatically confirmed companion has equal `created`,
    // `updated` and `accepted`.
    const now = Date.now();
    const companion: Companion = {
      id: randomUUID(),
      personId: me.id,
      created: now,
      updated: now,
      targetAmount,
      accepted: campaign.autoConfirm ? now : null,
      status: campaign.autoConfirm ? ACCOMPANYING : WAITING,
      reason: null,
    };
    theirs.push(companion);
    return call.json(companionRecord(reader(call), campaign, companion));
  });

  backend.put(`${COMPANION}/:id`, async (call) => {
    const { companion } = find(call);
    if (companion.personId !== user(call).id) refuse("permission-denied");
    // The body is checked before anything is assigned, so a bad amount leaves the old one.
    companion.targetAmount = (await body(call, { targetAmount: s.int })).targetAmount;
    return call.json({ code: 200 });
  });

  backend.put(`${COMPANION}/:id/update-status`, async (call) => {
    const { campaign, companion } = find(call);
    if (campaign.owner !== user(call)) refuse("permission-denied");
    // "cancleReason" is how the app spells it.
    const reason = orNull(s.string);
    // An owner can't set 1 or 3 here: nobody is sent back to waiting, or finished by hand.
    const sent = await body(call, { status: s.oneOf([2, 4, 5]), deleteReason: reason, cancleReason: reason });
    const now = Date.now();
    // `accepted` keeps the first time of acceptance. A waiting companion set to 2 gets `now`, one
    // set to 5 keeps null, and one accepted earlier and then set to 5 keeps its old time. `reason`
    // is overwritten with each change, and `deleteReason` wins if both are sent.
    Object.assign(companion, {
      status: sent.status,
      reason: sent.deleteReason ?? sent.cancleReason,
      accepted: companion.accepted ?? (sent.status === ACCOMPANYING ? now : null),
      updated: now,
    });
    return call.json({ code: 200 });
  });
}
