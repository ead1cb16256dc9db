import * as z from "zod/mini";
import { orElse } from "./decode.ts";

export const PhotoDimension = z.object({ width: z.nullish(z.int()), height: z.nullish(z.int()) });

/** One stored picture. */
export const PhotoObject = z.object({ url: z.nullish(z.string()), dimension: z.nullish(PhotoDimension) });
export type PhotoObject = z.infer<typeof PhotoObject>;

/** A picture in three sizes. */
export const Photo = z.object({
  small: z.nullish(PhotoObject),
  medium: z.nullish(PhotoObject),
  large: z.nullish(PhotoObject),
});
export type Photo = z.infer<typeof Photo>;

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

const unset = orElse(z.string(), "-1");

/** A picture of a user's library, or one of a version's announcement. */
export const Photos = z.object({
  id: unset,
  createdTime: unset,
  ownerId: z.nullish(z.string()),
  type: z.nullish(z.string()),
  name: z.nullish(z.string()),
  description: z.nullish(z.string()),
  url: unset,
  mediaUploadSessionId: z.nullish(z.string()),
});
export type Photos = z.infer<typeof Photos>;

/** Width divided by height, which travels as text; a text that is no number counts as absent. */
const ratio = z.codec(z.string(), z.nullable(z.number()), {
  decode: (text) => (text.trim() !== "" && Number.isFinite(Number(text)) ? Number(text) : null),
  encode: (value) => (value === null ? "" : Number.isInteger(value) ? value.toFixed(1) : String(value)),
});

/** A photo or video of a post, campaign, situation or message. */
export const Media = z.object({
  id: z.string(),
  type: z.string(),
  caption: z.nullish(z.string()),
  urls: z.nullish(Photo),
  time: z.nullish(z.int()),
  video: z.nullish(z.string()),
  deleted: z.nullish(z.boolean()),
  ratio: z.nullish(ratio),
});
export type Media = z.infer<typeof Media>;

export const ListMedia = z.object({
  list: z.array(Media),
  nextPageId: z.nullish(z.string()),
  count: z.nullish(z.int()),
});

/** The preview of a web page that a post links to. */
export const Link = z.object({
  title: z.string(),
  description: z.nullish(z.string()),
  url: z.string(),
  photo: z.string(),
});
export type Link = z.infer<typeof Link>;
