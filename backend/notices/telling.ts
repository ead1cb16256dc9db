import type { Campaign } from "../data/campaigns.ts";
import { paidGifts } from "../data/gifts.ts";
import type { Person } from "../people.ts";
import { user, type Call } from "../server.ts";

type Data = Record<string, string>;

/** Others have done the same to the same thing. */
interface Others {
  readonly count: number;
  /** The type of a notification that tells of several, and under which key it counts the others. */
  readonly type: string;
  readonly key: string;
}

/**
 * Tells somebody what the signed-in user has done, once for each thing that it was done to. Where others have done it
 * too, the newest notification tells of all.
 */
export function tellOwner(call: Call, owner: Person, data: Data, words: string, others?: Others): void {
  const { world } = call.var;
  const me = user(call);
  if (owner === me) return;
  const deed = JSON.stringify([owner.id, data]);
  if (world.told.has(`${deed} ${me.id}`)) return;
  world.told.add(`${deed} ${me.id}`);

  const several: Data = others && others.count > 0 ? { type: others.type, [others.key]: String(others.count) } : {};
  if (others) {
    const { type, ...ids } = data;
    const notices = world.noticesOf(owner);
    const before = notices.findIndex(
      (notice) =>
        [type, others.type].includes(notice.data.type ?? "") &&
        Object.entries(ids).every(([key, value]) => notice.data[key] === value),
    );
    if (before >= 0) notices.splice(before, 1);
  }
  world.notify(owner.id, { ...data, ...several, userId: me.id, title: me.fullname, body: words });
}

/** Tells those who have saved a campaign that its owner has changed it. */
export function tellSavers(call: Call, thingId: string, data: Data): void {
  const { world } = call.var;
  const me = user(call);
  const savers = world.saves.filter((save) => save.thingId === thingId && save.personId !== me.id);
  const message = { ...data, userId: me.id, title: me.fullname, body: "đã cập nhật một chiến dịch mà bạn đã lưu" };
  for (const { personId } of savers) world.notify(personId, message);
}

/** Tells those who gave to a campaign of the signed-in user's that nobody can give to it for now. */
export function tellDonorsOfPause(call: Call, campaign: Campaign): void {
  const { world } = call.var;
  const me = user(call);
  const message = {
    type: "USER_DONATE_TARGET_PAUSED",
    donateTargetId: campaign.id,
    userId: me.id,
    title: me.fullname,
    body: "đã tạm dừng một chiến dịch mà bạn đã ủng hộ",
  };
  const donors = new Set(paidGifts(campaign).map(({ donorId }) => donorId));
  for (const { id, password } of world.people) if (password && donors.has(id)) world.notify(id, message);
}

/** Tells those who follow the signed-in user what they have done. */
export function tellFollowers(call: Call, data: Data, words: string): void {
  const { world } = call.var;
  const me = user(call);
  const message = { ...data, userId: me.id, title: me.fullname, body: words };
  // Nobody else can sign in to read it.
  const followers = world.people.filter(({ id, password }) => password && world.follows.has(id, me.id));
  for (const { id } of followers) world.notify(id, message);
}
