import { removeAccents } from "../../src/core/formats/search.ts";
import type { Given } from "../money/given.ts";
import type { Person } from "../people.ts";
import { BANKS, type Bank } from "./banks.ts";
import type { Gift } from "./gifts.ts";
import { Dice, onDemand } from "./random.ts";
import { DAY, serverTime } from "./times.ts";

/** A line of an account's statement. */
export interface Line {
  readonly id: string;
  readonly created: number;
  /** The day of it, as "yyyy-MM-dd". */
  readonly day: string;
  readonly type: "CREDIT" | "DEBIT";
  readonly method: "TRANSFER" | "CASH" | "OTHER";
  readonly amount: number;
  /** Who sent or received it, as the bank writes names. */
  readonly name: string | null;
  readonly bank: Bank | null;
  readonly narrative: string | null;
  /** What the money was for, when it came through the app. */
  readonly given: Given | null;
  hidesNarrative: boolean;
  note: string | null;
  hidesNote: boolean;
}

const dayOf = (created: number) => serverTime(created).slice(0, 10);

const FAMILIES = ["NGUYEN", "NGUYEN", "TRAN", "LE", "PHAM", "HOANG", "VU", "DANG", "BUI", "DO"];
const MIDDLES = ["THI", "VAN", "MINH", "NGOC", "THU", "DUC", "THANH"];
const FIRSTS = ["LAN", "HOA", "HUNG", "DUNG", "MAI", "TUAN", "HA", "NAM", "THAO", "LONG", "PHUC", "LINH"];

const AMOUNTS = [10, 20, 50, 50, 100, 100, 200, 200, 300, 500, 1000, 2000, 5000, 10_000].map((each) => each * 1000);

const WISHES = ["ung ho quy", "ung ho cac chau", "gui cac be vung cao", "chuyen tien", "tu thien", null];

const SPENDINGS = [
  [
    "CTY TNHH VAT LIEU HONG PHAT",
    "Thanh toan vat lieu xay dung dot 2",
    "Xi măng và tôn cho hai phòng học. Hóa đơn số 118.",
  ],
  ["HO KD GAO BA TU", "Mua 500kg gao", "Gạo cho bếp ăn bán trú, giao ngày 5 hằng tháng."],
  ["NHA XE THANH BUOI SOM", "Cuoc xe cho hang", null],
  ["BENH VIEN NHI", "Vien phi benh nhan", "Viện phí của bé, phần bảo hiểm không chi trả."],
  ["MAY MAC AO AM", "Dat coc 300 ao am", "Đặt cọc 50% tiền áo ấm."],
  ["NHA SACH MAI HOA", "Sach vo nam hoc moi", null],
] as const;

/** The account that everybody looks at: 90 days of it are a long read. */
const BUSIEST = "3";
const DAYS = 90;
/** What an account begins with, so that there is something to spend. */
const BROUGHT = 60_000_000;

/** What came to an account without the app, and what was spent from it; newest first. */
export const otherLinesOf = onDemand((owner: Person): Line[] => {
  const dice = new Dice(`statement of ${owner.id}`);
  const count = owner.id === BUSIEST ? 19_000 : dice.between(60, 160);
  const step = (DAYS * DAY) / count;
  const first = Date.now() - DAYS * DAY;
  let balance = 0;
  const lines = Array.from({ length: count }, (_, at): Line => {
    // Half a millisecond tells them from gifts, so that no two lines share a time.
    const created = Math.floor(first + step * (at + dice.between(0, 90) / 100)) + 0.5;
    const [often, most] = owner.id === BUSIEST ? [0.03, 60] : [0.4, 8];
    const isSpent = at > 5 && dice.chance(often);
    const method = dice.chance(0.9) ? "TRANSFER" : dice.chance(0.6) ? "CASH" : "OTHER";
    const shared = { id: `l-${owner.id}-${at + 1}`, created, day: dayOf(created), method, given: null } as const;
    if (isSpent) {
      const [name, narrative, note] = dice.pick(SPENDINGS);
      const amount = Math.round((balance * dice.between(1, most)) / 100_000) * 1000;
      balance -= amount;
      const bank = method === "TRANSFER" ? dice.pick(BANKS) : null;
      const hidden = { hidesNarrative: false, hidesNote: dice.chance(0.2) };
      return { ...shared, type: "DEBIT", amount, name, bank, narrative, note, ...hidden };
    }
    const amount = at === 0 ? BROUGHT : dice.pick(AMOUNTS);
    balance += amount;
    const name = [FAMILIES, MIDDLES, FIRSTS].map((words) => dice.pick(words)).join(" ");
    const wish = dice.pick(WISHES);
    return {
      ...shared,
      type: "CREDIT",
      amount,
      name: dice.chance(0.04) ? null : name,
      bank: dice.pick(BANKS),
      narrative: wish && `${name} ${wish}`,
      hidesNarrative: dice.chance(0.03),
      note: null,
      hidesNote: false,
    };
  });
  return lines.toReversed();
});

const lines = new WeakMap<Gift, Line>();

/** How the money of a gift stands on the statement. */
export function lineOfGift(given: Given, donor: Person | undefined): Line {
  const { gift } = given;
  const known = lines.get(gift);
  // A gift can have been moved to another campaign since.
  if (known?.given?.campaign === given.campaign) return known;
  const name = gift.incognito ? null : (donor?.fullname ?? gift.name);
  const line: Line = {
    id: `t-${gift.id}`,
    created: gift.created,
    day: dayOf(gift.created),
    type: "CREDIT",
    method: "TRANSFER",
    amount: gift.amount,
    name: name ? removeAccents(name).toUpperCase() : null,
    bank: BANKS[gift.amount % BANKS.length]!,
    narrative: `${gift.code} ung ho`,
    given,
    hidesNarrative: known?.hidesNarrative ?? false,
    note: null,
    hidesNote: false,
  };
  lines.set(gift, line);
  return line;
}
