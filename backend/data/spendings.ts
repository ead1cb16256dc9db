import type { Person } from "../people.ts";
import { CAMPAIGNS } from "./campaignList.ts";
import { photographed, type Campaign, type Medium } from "./campaigns.ts";
import { CAUSES, type Cause, type CauseName } from "./causes.ts";
import { addressOf, PLACES, type AddressedPlace } from "./places.ts";
import { Dice } from "./random.ts";
import { DAY } from "./times.ts";

/** What some money went into. */
export interface Spending {
  readonly id: string;
  /** Who wrote it down. */
  readonly owner: Person;
  readonly created: number;
  updated: number;
  date: number | null;
  /** 1 buys something, 2 brings it to a place, 3 pays for getting there. */
  readonly type: 1 | 2 | 3;
  name: string | null;
  quantity: number | null;
  unit: string | null;
  content: string | null;
  amount: number;
  link: string | null;
  note: string | null;
  medias: readonly Medium[];
  address: string | null;
  place: AddressedPlace | null;
  situationIds: readonly string[];
}

/** Tells how money is spent: a campaign's, or what somebody was given without any. */
export interface SpendingReport {
  readonly id: string;
  readonly owner: Person;
  readonly campaign: Campaign | null;
  readonly created: number;
  updated: number;
  /** Without a campaign it has one of its own. */
  name: string | null;
  description: string | null;
  intendAmount: number;
  status: "ACTIVE" | "INACTIVE" | "DRAFT";
  /** The newest stands first. */
  spendings: Spending[];
}

/** Most money buys something. */
const GOODS = 0.55;

interface Spent {
  /** What the ids of its spendings hold. */
  readonly of: string;
  readonly owner: Person;
  readonly cause: CauseName;
  readonly place: AddressedPlace;
  readonly amount: number;
  readonly isAllSpent?: boolean;
  readonly from: number;
  readonly to: number;
}

/** Never more than there was, newest first. */
function makeSpendings({ of, owner, cause, place, amount, isAllSpent, from, to }: Spent): Spending[] {
  const dice = new Dice(`spendings of ${of}`);
  const { spendings }: Cause = CAUSES[cause];
  const spent: Spending[] = [];
  const count = dice.between(3, 16);
  const step = (to - from) / (count + 1);
  let left = amount * (isAllSpent ? 1 : dice.between(30, 80) / 100);
  for (let at = 0; at < count; at++) {
    const [name, unit, price] = dice.pick(spendings);
    const quantity = Math.floor((left * dice.between(10, 40)) / 100 / price);
    if (quantity < 1) continue;
    left -= quantity * price;
    const type = dice.chance(GOODS) ? 1 : dice.chance(0.5) ? 2 : 3;
    const id = `x-${of}-${at + 1}`;
    // Some days have several.
    const date = Math.round(from + step * (at - (at % 3) + 1));
    spent.unshift({
      id,
      owner,
      created: date,
      updated: date,
      date,
      type,
      name: type === 1 ? name : null,
      quantity: type === 1 ? quantity : null,
      unit: type === 1 ? unit : null,
      content: `${name}: ${quantity} ${unit}, đơn giá ${price.toLocaleString("vi-VN")} đồng.`,
      amount: quantity * price,
      link: null,
      note: dice.chance(0.2) ? "Cửa hàng giảm giá 5% ủng hộ chiến dịch." : null,
      medias: Array.from({ length: dice.between(0, 3) }, (_, photo) => photographed(`${id}-${photo + 1}`, cause, dice)),
      address: type === 2 ? addressOf(place) : null,
      place: type === 2 ? place : null,
      situationIds: [],
    });
  }
  return spent;
}

/** How a campaign's money has been spent so far. */
export function reportOn(campaign: Campaign): SpendingReport {
  const { id, owner, cause, place, created, updated, firstGifts, state, end, name } = campaign;
  const to = Math.min(Date.now(), end ?? Infinity);
  const spent = { of: id, owner, cause, place, amount: firstGifts, isAllSpent: state === "closed", from: created, to };
  return {
    id: `report-${id}`,
    owner,
    campaign,
    created,
    updated,
    name: null,
    description: `Thu chi của chiến dịch “${name}”, kèm ảnh và hóa đơn.`,
    intendAmount: firstGifts,
    status: "ACTIVE",
    spendings: makeSpendings(spent),
  };
}

/** What was spent without a campaign: whose, for what, where, how many millions, since when, and whether others see it. */
const OTHERS = [
  ["2", "Sửa mái trường Phìn Hồ sau bão", "school", "Phìn Hồ", 36, 150, true],
  ["2", "Quà Tết cho bà con Kông Chro", "school", "Kông Chro", 12, 20, false],
  ["3", "Nhà vệ sinh cho điểm trường Sín Chéng", "school", "Sín Chéng", 48, 320, true],
] as const;

export function makeReports(people: readonly Person[], campaigns: readonly Campaign[], now: number) {
  const ofCampaigns = campaigns.filter((_, index) => CAMPAIGNS[index]![7]?.reported).map(reportOn);
  const others = OTHERS.map(([ownerId, name, cause, placeName, millions, age, isPublic], index): SpendingReport => {
    const id = `u${index + 1}`;
    const owner = people.find((each) => each.id === ownerId)!;
    const created = now - age * DAY;
    const intendAmount = millions * 1_000_000;
    const spent = { of: id, owner, cause, place: PLACES[placeName], amount: intendAmount, from: created, to: now };
    return {
      id: `report-${id}`,
      owner,
      campaign: null,
      created,
      updated: created,
      name,
      description: "Tiền do bạn bè và người quen chuyển thẳng vào tài khoản thiện nguyện.",
      intendAmount,
      status: isPublic ? "ACTIVE" : "INACTIVE",
      spendings: makeSpendings(spent),
    };
  });
  return [...others, ...ofCampaigns];
}
