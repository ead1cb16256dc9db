import { lineOfGift, otherLinesOf, type Line } from "../data/statements.ts";
import type { BankAccount, Person } from "../people.ts";
import { refuse } from "../server.ts";
import type { World } from "../world.ts";
import { givenTo } from "./given.ts";

interface Owned {
  readonly account: BankAccount;
  readonly owner: Person;
}

/** An account that receives donations. */
export function accountNamed(world: World, id: string): Owned {
  const campaign = world.content.campaigns.find(({ account }) => account.id === id);
  if (campaign) return campaign;
  for (const owner of world.people) {
    const account = owner.bankAccounts.find((each) => each.id === id);
    if (account) return { account, owner };
  }
  return refuse("invalid-bank-account-id");
}

/** What was put together last, which takes its time for an account with thousands of lines. */
const known = new WeakMap<Person, { readonly gifts: readonly Line[]; readonly lines: Line[] }>();

/** All that came to somebody's account and went from it, newest first. */
export function linesOf(world: World, owner: Person): Line[] {
  const gifts = givenTo(world, owner)
    .filter(({ gift }) => gift.paid)
    .map((given) => lineOfGift(given, given.gift.donorId ? world.person(given.gift.donorId) : undefined));
  const last = known.get(owner);
  if (last?.gifts.length === gifts.length && last.gifts.every((line, at) => line === gifts[at])) return last.lines;
  const lines = [...gifts, ...otherLinesOf(owner)].toSorted((a, b) => b.created - a.created);
  known.set(owner, { gifts, lines });
  return lines;
}

export function findLine(world: World, owner: Person, id: string): Line | undefined {
  return linesOf(world, owner).find((line) => line.id === id);
}
