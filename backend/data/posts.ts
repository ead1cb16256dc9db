import type { Person } from "../people.ts";
import { photo } from "../records/photo.ts";
import { photographed, sceneAt, told, type Campaign, type Medium } from "./campaigns.ts";
import { CAUSES, type Cause, type CauseName } from "./causes.ts";
import { PLACES, type PlaceName } from "./places.ts";
import { CHATTER, CLIPS, LINKS, LONG_STORIES, SAYINGS, UNBROKEN } from "./postTexts.ts";
import { Dice } from "./random.ts";
import { otherLinesOf, type Line } from "./statements.ts";
import { MINUTE } from "./times.ts";

export interface Post {
  readonly id: string;
  readonly owner: Person;
  readonly created: number;
  /** As the app knows them, and one that it doesn't. */
  readonly type:
    | "BACKGROUND"
    | "LINK"
    | "MEDIA"
    | "MILESTONE"
    | "UPDATE_BANNER_PHOTO"
    | "UPDATE_PROFILE_PHOTO"
    | "POLL";
  content: string | null;
  medias: Medium[];
  backgroundId?: string | null;
  link?: { title: string; description: string | null; url: string; photo: string | null } | null;
  campaign?: Campaign | null;
  /** The line of its owner's statement that it tells about. */
  transaction?: Line | null;
  deleted?: boolean;
}

const VIDEOS = [
  { name: "bien", width: 360, height: 640, seconds: 8 },
  { name: "nui", width: 640, height: 360, seconds: 6 },
  { name: "bep", width: 360, height: 640, seconds: 9 },
  { name: "truong", width: 360, height: 640, seconds: 9 },
] as const;

/** Files that try what a player does with them, by the posts that show them: one shorter than a second, and none. */
const ODD_FILES: Record<string, string> = { p39: "chop", p55: "lost" };

const background = (type: "POPULAR" | "BASIC", name: string, textColor: string) => ({
  id: name.replaceAll(" ", "-"),
  photo: photo(name, 800, 800).large.url,
  textColor,
  type,
});

/** What short texts are written on. Each picture has letters of its own colour, in all the ways to write one. */
export const BACKGROUNDS = [
  background("POPULAR", "background-bình minh", "#FFFFFF"),
  background("POPULAR", "background-hoàng hôn", "FFFFF3D6"),
  background("POPULAR", "background-ruộng bậc thang", "ffffff"),
  background("POPULAR", "background-biển đêm", "#FFFFE9A8"),
  background("BASIC", "sương sớm", "#1F3B4D"),
  background("BASIC", "nắng trưa", "5A2A1A"),
  background("BASIC", "chiều mưa", "#FF393939"),
  background("BASIC", "đồi hoa", "#4A1942"),
];

/** A page that the server knows, as links to it show. Nothing is fetched. */
export function webPage(url: string): Post["link"] {
  const { host, pathname } = new URL(url);
  const known = LINKS.find(({ page }) => host === "example.org" && pathname === `/bao/${page}`);
  if (!known) return null;
  const { title, description, page, scene } = known;
  return { title, description, url, photo: scene && photo(`${scene}-link-${page}`, 1000, 700).large.url };
}

const PLACE_NAMES = Object.keys(PLACES) as PlaceName[];
const CAUSE_NAMES = Object.keys(CAUSES) as CauseName[];

function videoOf(id: string, dice: Dice): Medium {
  const { name, width, height, seconds } = dice.pick(VIDEOS);
  const still = { url: `/server/videos/${name}.jpg`, dimension: { width, height } };
  return {
    id: `${id}-video`,
    type: "VIDEO",
    urls: { small: still, medium: still, large: still },
    ratio: (width / height).toFixed(4),
    caption: null,
    time: seconds,
    video: `/server/videos/${ODD_FILES[id] ?? name}.webm`,
  };
}

/** One picture in sixty is lost on its way. */
function photos(id: string, cause: CauseName, dice: Dice): Medium[] {
  const count = dice.chance(0.45) ? 1 : dice.chance(0.75) ? dice.between(2, 5) : dice.between(6, 12);
  return Array.from({ length: count }, (_, at) => {
    const caption = dice.chance(0.12) ? "Ảnh: nhóm tình nguyện" : null;
    return photographed(`${id}-${at + 1}`, dice.chance(1 / 60) ? "lost" : sceneAt(cause, at), dice, caption);
  });
}

type Posted = Pick<Post, "type" | "content" | "medias" | "backgroundId" | "link">;

type Kind = "photos" | "words" | "video" | "link";

/** The feed begins with a bit of everything; after that most posts are photos. */
const FIRST_KINDS: readonly Kind[] = ["photos", "words", "photos", "video", "photos", "link"];

function kindOf(dice: Dice): Kind {
  if (dice.chance(0.11)) return "words";
  if (dice.chance(0.08)) return "link";
  return dice.chance(0.16) ? "video" : "photos";
}

/** What somebody posts about a place, in the pictures of what is done there. */
function made(kind: Kind, id: string, place: string, scene: CauseName, dice: Dice): Posted {
  const cause: Cause = CAUSES[scene];
  const say = (texts: readonly (string | null)[]) => {
    const text = dice.pick(texts);
    return text && told(text, place);
  };
  if (kind === "words")
    return { type: "BACKGROUND", content: say(SAYINGS), medias: [], backgroundId: dice.pick(BACKGROUNDS).id };
  if (kind === "link") {
    const { text, page } = dice.pick(LINKS);
    return { type: "LINK", content: text, medias: [], link: webPage(`https://example.org/bao/${page}`) };
  }
  if (kind === "video") return { type: "MEDIA", content: say(CLIPS), medias: [videoOf(id, dice)] };
  const text = dice.chance(0.04) ? say(LONG_STORIES) : dice.chance(0.3) ? say(CHATTER) : say(cause.posts);
  return { type: "MEDIA", content: text, medias: photos(id, scene, dice) };
}

/** People change their pictures, and come new to the app. */
function change(id: string, owner: Person, dice: Dice): Posted | undefined {
  const kind = dice.between(1, 100);
  const picture = (name: string, width: number, height: number): Medium => ({
    id: `${id}-photo`,
    type: "PHOTO",
    urls: photo(name, width, height),
    ratio: (width / height).toFixed(4),
    caption: null,
  });
  if (kind <= 5)
    return {
      type: "UPDATE_PROFILE_PHOTO",
      content: null,
      medias: [picture(`avatar-${owner.id}-${owner.fullname}`, 800, 800)],
    };
  if (kind <= 9)
    return { type: "UPDATE_BANNER_PHOTO", content: null, medias: [picture(`banner-${owner.id}`, 1200, 840)] };
  return kind <= 13 ? { type: "MILESTONE", content: null, medias: [] } : undefined;
}

/** Texts that try what a screen does with them, beside photos at these places of the feed. */
const ODD_TEXTS: Record<number, string> = {
  6: told(LONG_STORIES[0]!, "Sín Chéng"),
  17: UNBROKEN,
  24: "<b>Không</b> phải <script>alert('mã lệnh')</script>, chỉ là chữ thôi ạ: 1 < 2 & 3 > 2",
  29: "Xem sao kê ở example.org/sao-ke hoặc https://example.org/nhat-ky?trang=2&xep=moi#cuoi nhé.\nĐừng bấm vào javascript:alert(1) ạ!",
};

/** A kind of post that the app will only know in a later version. */
const POLL_AT = 13;

export function makePosts(
  count: number,
  people: readonly Person[],
  campaigns: readonly Campaign[],
  now: number,
): Post[] {
  const writers = [
    ...people.filter(({ status, password }) => status === "active" && password !== null),
    ...people.filter(({ verified, password }) => verified && password === null).slice(0, 60),
    ...people.slice(-40),
  ];
  return Array.from({ length: count }, (_, at) => {
    const id = `p${at + 1}`;
    const dice = new Dice(id);
    // The older, the farther apart.
    const created = now - Math.round(at * (16 + at * 0.5) + 3) * MINUTE;
    const open = campaigns.filter((each) => each.created < created && each.state !== "draft");
    const campaign = dice.chance(0.45) && open.length > 0 ? dice.pick(open) : null;
    const owner = campaign?.owner ?? dice.pick(writers);
    const place = campaign?.place;
    const placeName = PLACE_NAMES.find((name) => PLACES[name].ward === place?.ward) ?? dice.pick(PLACE_NAMES);
    const scene = campaign?.cause ?? dice.pick(CAUSE_NAMES);
    // One private fundraiser accounts for single transfers in their posts.
    const transaction = owner.id === "2" ? otherLinesOf(owner).find((line) => line.created < created) : null;
    const post = { id, owner, created, campaign, transaction: transaction ?? null };
    if (at === POLL_AT) return { ...post, type: "POLL", content: "Chuyến tới mình đi đâu?", medias: [] };
    const text = ODD_TEXTS[at];
    if (text) return { ...post, type: "MEDIA", content: text, medias: photos(id, scene, dice) };
    const first = FIRST_KINDS[at];
    const changed = campaign || first ? undefined : change(id, owner, dice);
    return { ...post, ...(changed ?? made(first ?? kindOf(dice), id, placeName, scene, dice)) };
  });
}

/** Nothing but photos, one to a post, for measuring how the feed flings. */
export function makePhotoPosts(count: number, people: readonly Person[], now: number): Post[] {
  const writers = people.filter(({ verified }) => verified);
  return Array.from({ length: count }, (_, at) => {
    const id = `photo-${at + 1}`;
    const dice = new Dice(id);
    const scene = dice.pick(CAUSE_NAMES);
    const content = told(dice.pick(CAUSES[scene].posts), dice.pick(PLACE_NAMES));
    const created = now - (at + 1) * 11 * MINUTE;
    return {
      id,
      owner: dice.pick(writers),
      created,
      type: "MEDIA",
      content,
      medias: [photographed(`${id}-1`, scene, dice)],
    };
  });
}
