import * as z from "zod/mini";
import { http, path } from "../../core/http.ts";

/** What a photo is used for. */
export const PhotoInfo = z.object({
  banner: z.boolean(),
  currentBanner: z.boolean(),
  profile: z.boolean(),
  currentProfile: z.boolean(),
  /** Nothing is left of its post without it. */
  lastPhoto: z.boolean(),
});
export type PhotoInfo = z.infer<typeof PhotoInfo>;

export const MediaClient = {
  checkInfo: (mediaId: string) => http.get(path`/api/frontend/media/${mediaId}/check-info`, { answer: PhotoInfo }),
};
