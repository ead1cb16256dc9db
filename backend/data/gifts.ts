import type { Person } from "../people.ts";
import type { Campaign } from "./campaigns.ts";
import { someone } from "./comments.ts";
import { Dice, onDemand } from "./random.ts";

/** Money that somebody gave, or has announced. */
export interface Gift {
  readonly id: string;
  /** Without one it came from outside the app. */
  readonly donorId: string | null;
  /** The name that somebody without an account gave. */
  readonly name: string | null;
  /** What came in the end may differ from what was announced. */
  amount: number;
  readonly incognito: boolean;
  readonly created: number;
  readonly code: string;
  /** Through whom it came. */
  readonly companionId: string | null;
  readonly message: string | null;
  /** What the receiver has written about it. */
  note?: string | null;
  /** The receiver keeps the message from others. */
  hidesMessage?: boolean;
  paid: boolean;
  /** When it was paid, or its note or campaign changed. */
  updated?: number;
}

const AMOUNTS = [20, 50, 50, 100, 100, 100, 200, 200, 300, 500, 500, 1000, 2000, 5000].map((each) => each * 1000);
const USUAL = 720_000;
/** No campaign has more gifts than this from before the server's start. */
const MOST_GIFTS = 600;

const MESSAGES = [
  "Chúc các con luôn khỏe mạnh và học giỏi.",
  "Góp một viên gạch nhỏ.",
  "Ủng hộ thay mẹ, mẹ rất thích việc mọi người làm.",
  "Cố lên nhé!",
  "Tiền tiêu vặt tuần này của bé Bông.",
  "Mong dự án sớm hoàn thành.",
  "Gia đình chú Hai, Cần Thơ.",
  "Tập thể lớp 9A2.",
  "Con mình cũng từng nằm ở đó. Rồi sẽ ổn thôi.",
  "Cảm ơn nhóm đã minh bạch từng đồng.",
  "Hồi hướng cho ông bà.",
  "Anh em tổ xe ôm cổng chợ gom lại, mong đoàn nhận cho.",
];

const NAMES = [
  "Chị Hoa bán bún",
  "Bạn của Tình",
  "Cô Ba Sa Đéc",
  "Một người qua đường",
  "Lớp 9A2",
  "Gia đình anh Phúc",
];

/** How somebody who collects for a campaign is known. */
export const companionIdOf = (campaign: Pick<Campaign, "id">, number: number) => `${campaign.id}-companion-${number}`;

/** What a campaign has received, newest first. Its sum is what the campaign has raised. */
export const giftsOf = onDemand((campaign: Campaign) => {
  const { id, created, end, firstGifts, firstCompanions } = campaign;
  const dice = new Dice(`gifts to ${id}`);
  const scale = Math.max(1, Math.ceil(firstGifts / (USUAL * MOST_GIFTS)));
  const amounts: number[] = [];
  for (let left = firstGifts; left > 0; left -= amounts.at(-1)!)
    amounts.push(Math.min(left, dice.pick(AMOUNTS) * scale));

  const until = Math.min(end ?? Infinity, Date.now());
  const step = (until - created) / (amounts.length + 1);
  const gifts = amounts.map((amount, at): Gift => {
    const isGuest = dice.chance(0.08);
    const isMember = dice.chance(0.015);
    return {
      id: `d-${id}-${at + 1}`,
      donorId: isGuest ? null : isMember ? dice.pick(["1", "2", "4"]) : someone(dice.between(0, 600) * 3),
      name: isGuest ? dice.pick(NAMES) : null,
      amount,
      incognito: dice.chance(0.12),
      created: Math.round(created + step * (at + 1)),
      code: `${campaign.syntax} ${String(at + 1).padStart(4, "0")}`,
      companionId:
        firstCompanions && dice.chance(0.3) ? companionIdOf(campaign, dice.between(1, firstCompanions)) : null,
      message: dice.chance(0.45) ? dice.pick(MESSAGES) : null,
      paid: true,
    };
  });
  // The people that one can sign in as have also announced some that they never paid.
  const announced = ["1", "2", "4"]
    .filter((member) => member !== campaign.owner.id && dice.chance(0.2))
    .map((donorId, at): Gift => ({
      id: `d-${id}-unpaid-${at + 1}`,
      donorId,
      name: null,
      amount: dice.pick(AMOUNTS),
      incognito: false,
      created: Math.round(created + step * (at + 0.5)),
      code: `${campaign.syntax} ${String(amounts.length + at + 1).padStart(4, "0")}`,
      companionId: null,
      message: dice.pick(MESSAGES),
      paid: false,
    }));
  return [...gifts, ...announced].toSorted((a, b) => b.created - a.created);
});

export const paidGifts = (campaign: Campaign) => giftsOf(campaign).filter(({ paid }) => paid);

const donorOf = ({ id, donorId, name }: Gift) => donorId ?? (name ? `guest ${name}` : id);

export interface Donor {
  readonly gift: Gift;
  readonly amount: number;
  readonly count: number;
}

/** Who gave, each once with all that they gave, whoever gave last first. */
export function donorsOf(gifts: readonly Gift[]): Donor[] {
  const donors = new Map<string, Donor>();
  for (const gift of gifts) {
    // Who once gave in secret isn't counted together with the same person's open gifts.
    const key = `${donorOf(gift)} ${gift.incognito}`;
    const known = donors.get(key);
    donors.set(key, {
      gift: known?.gift ?? gift,
      amount: (known?.amount ?? 0) + gift.amount,
      count: (known?.count ?? 0) + 1,
    });
  }
  return [...donors.values()];
}

/** Money for people themselves, without a campaign. */
export const directGiftsOf = onDemand((_person: Person): Gift[] => []);
