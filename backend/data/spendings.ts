import { CAUSES, type Cause } from "./causes.ts";
import { photographed, type Campaign, type Medium } from "./campaigns.ts";
import { Dice, onDemand } from "./random.ts";

/** What some of a campaign's money went into. */
export interface Spending {
  readonly id: string;
  readonly created: number;
  readonly date: number;
  /** 1 buys something, 2 brings it to a place, 3 pays for getting there. */
  readonly type: 1 | 2 | 3;
  readonly name: string | null;
  readonly quantity: number | null;
  readonly unit: string | null;
  readonly content: string;
  readonly amount: number;
  readonly note: string | null;
  readonly medias: readonly Medium[];
}

/** The report that tells how a campaign's money is spent. */
export const reportIdOf = ({ id }: Pick<Campaign, "id">) => `report-${id}`;

/** Most money buys something. */
const GOODS = 0.55;

/** Never more than has come in, newest first. */
export const spendingsOf = onDemand((campaign: Campaign) => {
  const { id, cause, created, firstGifts, reported } = campaign;
  const dice = new Dice(`spendings of ${id}`);
  const { spendings }: Cause = CAUSES[cause];
  const spent: Spending[] = [];
  if (!reported) return spent;
  const count = dice.between(3, 16);
  let left = firstGifts * (campaign.state === "closed" ? 1 : dice.between(30, 80) / 100);
  const step = (Math.min(Date.now(), campaign.end ?? Infinity) - created) / (count + 1);
  for (let at = 0; at < count; at++) {
    const [name, unit, price] = dice.pick(spendings);
    const quantity = Math.floor((left * dice.between(10, 40)) / 100 / price);
    if (quantity < 1) continue;
    const amount = quantity * price;
    left -= amount;
    const type = dice.chance(GOODS) ? 1 : dice.chance(0.5) ? 2 : 3;
    const spendingId = `x-${id}-${at + 1}`;
    // Some days have several.
    const date = Math.round(created + step * (at - (at % 3) + 1));
    spent.unshift({
      id: spendingId,
      created: date,
      date,
      type,
      name: type === 1 ? name : null,
      quantity: type === 1 ? quantity : null,
      unit: type === 1 ? unit : null,
      content: `${name}: ${quantity} ${unit}, đơn giá ${price.toLocaleString("vi-VN")} đồng.`,
      amount,
      note: dice.chance(0.2) ? "Cửa hàng giảm giá 5% ủng hộ chiến dịch." : null,
      medias: Array.from({ length: dice.between(0, 3) }, (_, photo) =>
        photographed(`${spendingId}-${photo + 1}`, cause, dice),
      ),
    });
  }
  return spent;
});
