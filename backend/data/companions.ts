import { statusOf, type Campaign } from "./campaigns.ts";
import { someone } from "./comments.ts";
import { companionIdOf, paidGifts, type Gift } from "./gifts.ts";
import { Dice, onDemand } from "./random.ts";
import { DAY } from "./times.ts";

/** 1 waits for the owner, 2 collects, 3 has finished, 4 was refused, 5 was ended by the owner. */
export type CompanionStatus = 1 | 2 | 3 | 4 | 5;

/** Somebody who collects for another's campaign. */
export interface Companion {
  readonly id: string;
  readonly personId: string;
  readonly created: number;
  targetAmount: number;
  accepted: number | null;
  /** What people have decided. Whether somebody still collects depends on more: see `companionStatus`. */
  decided: 1 | 2 | 4 | 5;
  reason: string | null;
  updated: number;
}

const SHARES = [5, 10, 20, 30, 50].map((millions) => millions * 1_000_000);

/** Who accompanies a campaign, or wants to, in the order in which they asked. */
export const companionsOf = onDemand((campaign: Campaign) => {
  const { id, created, firstCompanions, firstMembers, firstWaiting, autoConfirm } = campaign;
  const dice = new Dice(`companions of ${id}`);
  const first = dice.between(0, 2000);
  const waiting = isFinished(campaign) || autoConfirm || !firstCompanions ? 0 : (firstWaiting ?? dice.between(1, 3));
  const step = Math.min(0.3 * DAY, (Date.now() - created) / (firstCompanions + waiting + 1));
  return Array.from({ length: firstCompanions + waiting }, (_, at): Companion => {
    const asked = created + (at + 1) * step;
    const isWaiting = at >= firstCompanions;
    return {
      id: companionIdOf({ id }, at + 1),
      personId: firstMembers?.[at] ?? someone(first + at * 131),
      created: asked,
      targetAmount: dice.pick(SHARES),
      accepted: isWaiting ? null : asked + step / 2,
      decided: isWaiting ? 1 : 2,
      reason: null,
      updated: asked,
    };
  });
});

const sum = (gifts: readonly Gift[]) => gifts.reduce((total, { amount }) => total + amount, 0);

/** Nobody can begin or go on to collect for it: it is closed, or has all that it needs. */
export function isFinished(campaign: Campaign): boolean {
  return statusOf(campaign) !== "ON_GOING" || sum(paidGifts(campaign)) >= campaign.targetAmount;
}

/** What came in through a companion. */
export const collectedBy = (campaign: Campaign, { id }: Companion) =>
  paidGifts(campaign).filter(({ companionId }) => companionId === id);

/** Who collects has finished with their own share, or with the campaign. */
export function companionStatus(campaign: Campaign, companion: Companion): CompanionStatus {
  if (companion.decided !== 2) return companion.decided;
  const hasReached = sum(collectedBy(campaign, companion)) >= companion.targetAmount;
  return hasReached || isFinished(campaign) ? 3 : 2;
}
