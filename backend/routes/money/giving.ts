import { randomUUID } from "node:crypto";
import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { companionsOf } from "../../data/companions.ts";
import { directGiftsOf, donorsOf, giftsOf, type Donor, type Gift } from "../../data/gifts.ts";
import { allGiven, findGiven, givenTo, type Given } from "../../money/given.ts";
import { pageByCursor } from "../../pages.ts";
import { reader, type Reader } from "../../reader.ts";
import { donorRecord, seesDonor } from "../../records/campaign.ts";
import { giftRecord, ownGiftRecord } from "../../records/gift.ts";
import { body, orNull, query } from "../../sent.ts";
import { refuse, user, visitor, type Backend, type Call } from "../../server.ts";
import { named } from "../../things.ts";

const API = "/api/frontend";

const lastChange = ({ created, updated = created }: Gift) => updated;

/** The gift that was paid or changed last comes first. */
const latestFirst = (given: readonly Given[]) => given.toSorted((a, b) => lastChange(b.gift) - lastChange(a.gift));

/** The name under which a gift can be found; who gives in secret isn't found at all. */
function isFound(who: Reader, gift: Gift, keyword: string): boolean {
  const { incognito, donorId, name } = gift;
  if (keyword === "") return seesDonor(who, gift);
  const shown = donorId ? who.world.person(donorId)?.fullname : name;
  return !incognito && seesDonor(who, gift) && matchesSearch(shown ?? "", keyword);
}

/** The donors that a page puts first. */
function topDonators(who: Reader, gifts: readonly Gift[]) {
  const donors = donorsOf(gifts);
  const most = (rank: (donor: Donor) => number) => {
    const first = donors.toSorted((a, b) => rank(b) - rank(a))[0];
    return first ? donorRecord(who, first) : null;
  };
  return {
    firstTimeDonator: most(({ gift }) => -gift.created),
    lastTimeDonator: most(({ gift }) => gift.created),
    mostDonator: most(({ amount }) => amount),
    positiveDonator: most(({ count }) => count),
  };
}

/** Money, and who gives it. */
export function giving(backend: Backend): void {
  const toCampaign = (call: Call): Given[] => {
    const campaign = named(call, "donate-target");
    return giftsOf(campaign).map((gift) => ({ gift, receiver: campaign.owner, campaign }));
  };
  const toUser = (call: Call): Given[] => {
    const { world } = call.var;
    return givenTo(world, world.person(call.req.param("id") ?? "") ?? refuse("invalid-user-id"));
  };

  for (const [path, find] of [
    [`${API}/donate-target/:id`, toCampaign],
    [`${API}/user/:id`, toUser],
  ] as const) {
    const found = (call: Call) => {
      const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
      return find(call).filter(({ gift }) => gift.paid && isFound(reader(call), gift, keyword));
    };

    backend.get(`${path}/list-donation`, (call) => {
      const page = pageByCursor(call, latestFirst(found(call)), 20, ({ gift }) => lastChange(gift));
      return call.json({ ...page, list: page.list.map((given) => giftRecord(reader(call), given)) });
    });
    backend.get(`${path}/list-donator`, (call) => {
      const donors = donorsOf(found(call).map(({ gift }) => gift));
      const page = pageByCursor(call, donors, 10, ({ gift }) => gift.created);
      return call.json({ ...page, list: page.list.map((donor) => donorRecord(reader(call), donor)) });
    });
    backend.get(`${path}/top-donator`, (call) => {
      const gifts = found(call).map(({ gift }) => gift);
      return call.json(topDonators(reader(call), gifts));
    });
  }

  backend.get(`${API}/user/my-donation`, (call) => {
    const { id } = user(call);
    const { status, keyword = "" } = query(call, {
      status: s.oneOf(["PENDING", "COMPLETED"]),
      keyword: s.optional(s.string),
    });
    const mine = allGiven(call.var.world).filter(
      ({ gift, campaign, receiver }) =>
        gift.donorId === id &&
        gift.paid === (status === "COMPLETED") &&
        matchesSearch(campaign?.name ?? receiver.fullname, keyword),
    );
    const page = pageByCursor(call, latestFirst(mine), 20, ({ gift }) => lastChange(gift));
    return call.json({ ...page, list: page.list.map((given) => ownGiftRecord(reader(call), given)) });
  });

  backend.post(`${API}/user/:id/donate`, async (call) => {
    const { world } = call.var;
    const receiver = world.person(call.req.param("id")) ?? refuse("invalid-user-id");
    const sent = await body(call, {
      amount: s.int,
      message: orNull(s.string),
      donateTargetId: orNull(s.string),
      incognito: s.boolean,
      userFullname: orNull(s.string),
      userEmail: orNull(s.string),
      companionId: s.optional(s.string),
    });
    const { amount, message, incognito, userFullname, companionId = null } = sent;
    if (amount < 1) refuse("invalid-amount");
    const campaign = sent.donateTargetId ? named(call, "donate-target", sent.donateTargetId) : null;
    if (campaign && campaign.owner !== receiver) refuse("invalid-donate-target-id");
    const companions = campaign ? companionsOf(campaign) : [];
    if (companionId !== null && !companions.some(({ id }) => id === companionId)) refuse("invalid-companion-id");
    const gifts = campaign ? giftsOf(campaign) : directGiftsOf(receiver);
    const gift: Gift = {
      id: randomUUID(),
      donorId: visitor(call)?.id ?? null,
      name: userFullname,
      amount,
      incognito,
      created: Date.now(),
      code: `${campaign?.syntax ?? "UH"} ${String(gifts.length + 1).padStart(4, "0")}`,
      companionId,
      message,
      // Until the money arrives: see /server/switches/pay.
      paid: false,
    };
    gifts.unshift(gift);
    return call.json(ownGiftRecord(reader(call), { gift, receiver, campaign }));
  });

  backend.get(`${API}/donate/:id`, (call) =>
    call.json(ownGiftRecord(reader(call), findGiven(call.var.world, call.req.param("id")))),
  );

  backend.put(`${API}/donate/:id`, async (call) => {
    const { gift, receiver, campaign } = findGiven(call.var.world, call.req.param("id"));
    if (receiver !== user(call)) refuse("permission-denied");
    const { donateTargetId, description } = await body(call, {
      donateTargetId: orNull(s.string),
      description: orNull(s.string),
    });
    const target = donateTargetId ? named(call, "donate-target", donateTargetId) : null;
    if (target && target.owner !== receiver) refuse("invalid-donate-target-id");
    gift.note = description;
    gift.updated = Date.now();
    if (target !== campaign) {
      if (target && gift.donorId) {
        call.var.world.notify(gift.donorId, {
          type: "ACTIVITY_NOTIFICATION_FOR_DONATE_OWNER_WHEN_CHANGE_DONATE_TARGET",
          donateId: gift.id,
          donateCode: gift.code,
          donateTargetId: target.id,
          userId: receiver.id,
          title: receiver.fullname,
          body: `đã chuyển khoản ủng hộ của bạn sang chiến dịch ${target.name}`,
        });
      }
      const from = campaign ? giftsOf(campaign) : directGiftsOf(receiver);
      from.splice(from.indexOf(gift), 1);
      const to = target ? giftsOf(target) : directGiftsOf(receiver);
      to.push(gift);
      to.sort((a, b) => b.created - a.created);
    }
    return call.json({});
  });
}
