/*
 * Gathers the gifts made to people, both through their campaigns and directly, and puts the newest
 * first. A lookup by id searches the same full list, so it finds a gift only if its receiver owns
 * a campaign or has donations enabled.
 */
import type { Campaign } from "../data/campaigns.ts";
import { directGiftsOf, giftsOf, type Gift } from "../data/gifts.ts";
import type { Person } from "../people.ts";
import { refuse } from "../server.ts";
import type { World } from "../world.ts";

/** A gift with whom it went to, and for which campaign. */
export interface Given {
  readonly gift: Gift;
  readonly receiver: Person;
  readonly campaign: Campaign | null;
}

export const newestFirst = (given: Given[]) => given.toSorted((a, b) => b.gift.created - a.gift.created);

export function givenTo({ content }: World, receiver: Person): Given[] {
  // Owners are compared as objects, so the receiver must be the very person that the world's
  // campaigns point to.
  const campaigns = content.campaigns.filter(({ owner }) => owner === receiver);
  return newestFirst([
    ...campaigns.flatMap((campaign) => giftsOf(campaign).map((gift) => ({ gift, receiver, campaign }))),
    ...directGiftsOf(receiver).map((gift) => ({ gift, receiver, campaign: null })),
  ]);
}

/** Every gift to anybody who raises money. */
export function allGiven(world: World): Given[] {
  // Somebody who owns campaigns and also has enableDonate stands in the set once; otherwise their
  // gifts would be listed twice.
  const receivers = new Set([
    ...world.content.campaigns.map(({ owner }) => owner),
    ...world.people.filter(({ enableDonate }) => enableDonate),
  ]);
  return newestFirst([...receivers].flatMap((receiver) => givenTo(world, receiver)));
}

export function findGiven(world: World, giftId: string): Given {
  return allGiven(world).find(({ gift }) => gift.id === giftId) ?? refuse("invalid-donate-id");
}
