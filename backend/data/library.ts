import { CAUSES } from "./causes.ts";

/** What somebody's phone keeps: albums of photos and videos, made up when they are looked at. */
export interface PhoneAlbum {
  readonly id: string;
  readonly type: "image" | "video";
  readonly name: string;
  readonly count: number;
}

/** What is the matter with a file. */
export type Oddity = "heic" | "png" | "broken" | "large" | "gone";

export interface PhoneMedium {
  readonly id: string;
  readonly mediumType: "image" | "video";
  /** As it is looked at, upright. */
  readonly width: number;
  readonly height: number;
  readonly mimeType: string;
  readonly created: number;
}

export const ODDITIES: readonly Oddity[] = ["heic", "png", "broken", "large", "gone"];

export const PHONE_ALBUMS: readonly PhoneAlbum[] = [
  { id: "recent", type: "image", name: "Gần đây", count: 5000 },
  { id: "downloads", type: "image", name: "Tải xuống", count: ODDITIES.length },
  { id: "camera", type: "image", name: "Máy ảnh", count: 85 },
  { id: "videos", type: "video", name: "Gần đây", count: 12 },
];

const VIDEOS = ["bien", "nui"];

/** So many different scenes there are. Each returns in the album, as what one photographs often does. */
const SCENES = 60;

const causes = Object.keys(CAUSES);

/** So many milliseconds pass from one to the next: eight hours. */
const BETWEEN = 8 * 3_600_000;

/** The place in its album, from a medium's id. */
const placeOf = (id: string) => Number(id.slice(id.indexOf("-") + 1));

export const oddityOf = (id: string): Oddity | undefined =>
  id.startsWith("downloads-") ? ODDITIES[placeOf(id)] : undefined;

/** The name of its picture. */
export const sceneOf = (id: string): string => {
  const scene = (placeOf(id) + id.indexOf("-")) % SCENES; // albums don't all begin alike
  return `${causes[scene % causes.length]}-phone-${scene}`;
};

export const videoOf = (id: string): string => VIDEOS[placeOf(id) % VIDEOS.length]!;

/** One photo in three was taken with the phone held upright. */
export const isPortrait = (id: string): boolean => !oddityOf(id) && placeOf(id) % 3 === 1;

/** As wide and high as one looks at it. The camera's own have 12 megapixels, those that friends have sent are smaller. */
export function sizeOf(id: string): readonly [width: number, height: number] {
  const [long, short] = id.startsWith("camera-") ? [4000, 3000] : [1600, 1200];
  return isPortrait(id) ? [short, long] : [long, short];
}

const TYPES: Partial<Record<Oddity, string>> = { heic: "image/heic", png: "image/png" };

export function mediumAt({ id: album, type }: PhoneAlbum, place: number): PhoneMedium {
  const id = `${album}-${place}`;
  const created = Date.now() - place * BETWEEN;
  if (type === "video") return { id, mediumType: type, width: 1280, height: 720, mimeType: "video/webm", created };
  const [width, height] = sizeOf(id);
  return { id, mediumType: type, width, height, mimeType: TYPES[oddityOf(id) ?? "broken"] ?? "image/jpeg", created };
}
