import type { Campaign } from "./campaigns.ts";
import { someone } from "./comments.ts";
import { companionIdOf } from "./gifts.ts";
import { Dice, onDemand } from "./random.ts";
import { DAY } from "./times.ts";

/** Somebody who collects for another's campaign. */
export interface Companion {
  readonly id: string;
  readonly personId: string;
  readonly created: number;
  targetAmount: number;
  accepted: number | null;
  /** 1 waits for the owner, 2 collects, 3 has finished, 4 was refused, 5 was ended by the owner. */
  status: 1 | 2 | 3 | 4 | 5;
  reason: string | null;
  updated: number;
}

const SHARES = [5, 10, 20, 30, 50].map((millions) => millions * 1_000_000);

/** Who accompanies a campaign, or wants to, in the order in which they asked. */
export const companionsOf = onDemand(({ id, created, firstCompanions, state }: Campaign) => {
  const dice = new Dice(`companions of ${id}`);
  const isOver = state === "closed";
  const waiting = isOver || firstCompanions < 3 ? 0 : dice.between(1, 3);
  return Array.from({ length: firstCompanions + waiting }, (_, at): Companion => {
    const asked = created + (at + 1) * 0.3 * DAY;
    const isWaiting = at >= firstCompanions;
    return {
      id: companionIdOf({ id }, at + 1),
      personId: someone(at * 131 + id.length * 17 + dice.between(0, 100)),
      created: asked,
      targetAmount: dice.pick(SHARES),
      accepted: isWaiting ? null : asked + 0.2 * DAY,
      status: isWaiting ? 1 : isOver ? 3 : 2,
      reason: null,
      updated: asked,
    };
  });
});
