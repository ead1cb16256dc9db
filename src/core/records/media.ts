import * as s from "../schema.ts";

export const PhotoDimension = s.object({ width: s.nullish(s.int), height: s.nullish(s.int) });

/** One stored picture. */
export const PhotoObject = s.object({ url: s.nullish(s.string), dimension: s.nullish(PhotoDimension) });
export type PhotoObject = s.Infer<typeof PhotoObject>;

/** A picture in three sizes. */
export const Photo = s.object({
  small: s.nullish(PhotoObject),
  medium: s.nullish(PhotoObject),
  large: s.nullish(PhotoObject),
});
export type Photo = s.Infer<typeof Photo>;

/** Photos with more dots than this look no sharper, however fine the screen. */
const DOTS_PER_PIXEL = 2;

/** A photo drawn slightly larger than it is still looks sharp. */
const SHARP_ENOUGH = 0.9;

/** The address of the smallest size that is sharp when it fills so many pixels, else of the largest there is. */
export function photoUrl(
  { small, medium, large }: Photo,
  width: number,
  height: number,
  dotsPerPixel = globalThis.devicePixelRatio ?? 1,
): string | undefined {
  const dots = Math.min(dotsPerPixel, DOTS_PER_PIXEL) * SHARP_ENOUGH;
  const isSharp = (size: PhotoObject | null | undefined) =>
    size?.url && (size.dimension?.width ?? 0) >= width * dots && (size.dimension?.height ?? 0) >= height * dots;
  const sharp = [small, medium, large].find(isSharp);
  return sharp?.url || large?.url || medium?.url || small?.url || undefined;
}

/** The picture on top of somebody's page, or of a campaign's. */
export const BANNER = { width: 390, height: 273 };

const unset = s.orElse(s.string, "-1");

/** A picture of a user's library, or one of a version's announcement. */
export const Photos = s.object({
  id: unset,
  createdTime: unset,
  ownerId: s.nullish(s.string),
  type: s.nullish(s.string),
  name: s.nullish(s.string),
  description: s.nullish(s.string),
  url: unset,
  mediaUploadSessionId: s.nullish(s.string),
});
export type Photos = s.Infer<typeof Photos>;

/** Width divided by height, as it travels. */
export const ratioText = (ratio: number): string => (Number.isInteger(ratio) ? ratio.toFixed(1) : String(ratio));

/** A text that is no number counts as absent. */
const ratio = s.converted(
  s.string,
  (text) => (text.trim() !== "" && Number.isFinite(Number(text)) ? Number(text) : null),
  (value) => (value === null ? "" : ratioText(value)),
);

/** A photo or video of a post, campaign, situation or message. */
export const Media = s.object({
  id: s.string,
  type: s.string,
  caption: s.nullish(s.string),
  urls: s.nullish(Photo),
  time: s.nullish(s.int),
  video: s.nullish(s.string),
  deleted: s.nullish(s.boolean),
  ratio: s.nullish(ratio),
});
export type Media = s.Infer<typeof Media>;

export const ListMedia = s.object({
  list: s.listOf(Media),
  nextPageId: s.nullish(s.string),
  count: s.nullish(s.int),
});

/** The preview of a web page that a post links to. */
export const Link = s.object({
  title: s.string,
  description: s.nullish(s.string),
  url: s.string,
  /** Not every page has one. */
  photo: s.nullish(s.string),
});
export type Link = s.Infer<typeof Link>;
