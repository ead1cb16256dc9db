import type { MarkerType } from "../../src/features/situation/enumerations.ts";
import type { BankAccount, Person } from "../people.ts";
import { ON_THE_WAY } from "../pictures/scenes.ts";
import { photo, type PhotoRecord } from "../records/photo.ts";
import { CAMPAIGNS, type CampaignRow } from "./campaignList.ts";
import { CAUSES, CLOSINGS, type Cause, type CauseName } from "./causes.ts";
import { addressOf, PLACES, type AddressedPlace, type Place } from "./places.ts";
import { Dice } from "./random.ts";
import { DAY, startOfToday } from "./times.ts";

export interface Medium {
  readonly id: string;
  readonly type: "PHOTO" | "VIDEO";
  readonly urls: PhotoRecord;
  readonly ratio: string | null;
  caption: string | null;
  /** Seconds, and the address, of a video. */
  readonly time?: number;
  readonly video?: string;
}

export interface Campaign {
  readonly id: string;
  readonly owner: Person;
  readonly cause: CauseName;
  category: MarkerType;
  readonly created: number;
  name: string;
  description: string;
  place: AddressedPlace;
  address: string;
  targetAmount: number;
  /** What the gifts before the server's start come to. */
  readonly firstGifts: number;
  updated: number;
  end: number | null;
  state: "running" | "paused" | "closed" | "draft" | "withdrawn";
  photo: PhotoRecord;
  medias: Medium[];
  /** The places in need that it helps. */
  situationIds: string[];
  /** The text that transfers to it begin with, if any. */
  syntax: string;
  account: BankAccount;
  urgent: boolean;
  enableCompanion: boolean;
  autoConfirm: boolean;
  readonly firstCompanions: number;
  /** Who among them can sign in. */
  readonly firstMembers?: readonly string[] | undefined;
  /** So many more wait for the owner, where it isn't just a few. */
  readonly firstWaiting?: number | undefined;
  readonly firstStops: number;
  /** Its owner has taken it away. */
  deleted?: boolean;
}

/** Those that people know already lie on the map. */
export type FirstCampaign = Campaign & { place: Place };

/** The shapes in which people take photos, commonest first. */
const SHAPES = [
  [1200, 900],
  [900, 1200],
  [1200, 800],
  [1000, 1000],
  [1600, 700],
  [720, 1280],
] as const;

export function photographed(id: string, scene: string, dice: Dice, caption: string | null = null): Medium {
  const [width, height] = SHAPES[Math.min(dice.between(0, 7), dice.between(0, 5))]!;
  return {
    id,
    type: "PHOTO",
    urls: photo(`${scene}-${id}`, width, height),
    ratio: (width / height).toFixed(4),
    caption,
  };
}

/** What photos of a cause show, one after the other: first itself, then where the help goes and how it gets there. */
export function sceneAt(cause: CauseName, place: number): string {
  const scenes = [cause, ...ON_THE_WAY];
  return scenes[place % scenes.length]!;
}

/** Puts the place into a text. */
export const told = (text: string, place: string) => text.replaceAll("{}", place);

function story(cause: Cause, place: string, dice: Dice): string {
  const parts = [cause.opening, cause.reason, cause.plan, CLOSINGS].map((ways) => dice.pick(ways));
  return told(parts.join("\n\n"), place);
}

/** Several campaigns help in the same place, but none on the same spot: the map shows each. */
function scattered(place: Place, name: string): Place {
  const dice = new Dice(name);
  const near = (degrees: number) => Number((degrees + dice.between(-12, 12) / 1000).toFixed(3));
  return { ...place, lat: near(place.lat), lng: near(place.lng) };
}

/** Most accounts of the crowd are known only by what they raise money with. */
export function accountOf(owner: Person): BankAccount {
  return (
    owner.bankAccounts[0] ?? {
      id: `account-${owner.id}`,
      bankCode: "TVK",
      bankName: "Ngân hàng Tavrek",
      accountNo: `0700${owner.id.padStart(6, "8")}`,
      accountName: owner.username.replace(/\d+$/, "").toUpperCase(),
      accountBalance: 84_000_000,
      supportTransactionHistory: true,
      defaultAccount: true,
    }
  );
}

export function campaign(
  row: CampaignRow,
  index: number,
  owner: Person,
  now: number,
  place: Place = scattered(PLACES[row[3]], `place of ${index}`),
): FirstCampaign {
  const [, name, cause, placeName, target, raised, age, special = {}] = row;
  const id = `c${index + 1}`;
  const dice = new Dice(id);
  const created = now - age * DAY;
  const { left, photos = dice.between(1, 5), situations = 0 } = special;
  const endsToday = left === 0 ? (startOfToday(now) + now) / 2 : undefined;
  return {
    id,
    owner,
    cause,
    category: CAUSES[cause].category,
    created,
    name,
    description: story(CAUSES[cause], placeName, dice),
    place,
    address: addressOf(place),
    targetAmount: target * 1_000_000,
    firstGifts: Math.round(raised * 1_000_000),
    updated: created + ((now - created) * new Dice(`${id}-updated`).between(70, 99)) / 100,
    end: endsToday ?? (left === undefined ? null : now + left * DAY),
    state: special.state ?? "running",
    photo: photo(`${cause}-${id}`, 1200, 840),
    medias: Array.from({ length: photos }, (_, at) => photographed(`${id}-photo-${at + 1}`, sceneAt(cause, at), dice)),
    situationIds: Array.from({ length: situations }, (_, at) => `s-${id}-${at + 1}`),
    syntax: `UH${String(index + 1).padStart(3, "0")}`,
    account: accountOf(owner),
    urgent: special.urgent ?? false,
    enableCompanion: (special.companions ?? 0) > 0 || dice.chance(0.4),
    autoConfirm: dice.chance(0.3) && special.waiting === undefined,
    firstCompanions: special.companions ?? 0,
    firstMembers: special.members,
    firstWaiting: special.waiting,
    firstStops: special.stops ?? 0,
  };
}

export function makeCampaigns(people: readonly Person[], now: number): FirstCampaign[] {
  return CAMPAIGNS.map((row, index) => {
    const owner = people.find((each) => each.id === row[0] || each.fullname === row[0]);
    if (!owner) throw new Error(`Nobody is called ${row[0]}`);
    return campaign(row, index, owner, now);
  });
}

export type CampaignStatus = "ON_GOING" | "PAUSE" | "COMPLETED" | "DRAFT" | "UNAVAILABLE";

/** Where a campaign stands. The one whose time is over is closed in the night after. */
export function statusOf({ state, end }: Campaign): CampaignStatus {
  if (state === "draft") return "DRAFT";
  if (state === "withdrawn") return "UNAVAILABLE";
  if (state === "paused") return "PAUSE";
  return state === "closed" || (end !== null && end < startOfToday(Date.now())) ? "COMPLETED" : "ON_GOING";
}
