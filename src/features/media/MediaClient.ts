import * as s from "../../core/schema.ts";
import { http, path } from "../../core/http.ts";

/** What a photo is used for. */
export const PhotoInfo = s.object({
  banner: s.boolean,
  currentBanner: s.boolean,
  profile: s.boolean,
  currentProfile: s.boolean,
  /** Nothing is left of its post without it. */
  lastPhoto: s.boolean,
});
export type PhotoInfo = s.Infer<typeof PhotoInfo>;

export const MediaClient = {
  checkInfo: (mediaId: string) => http.get(path`/api/frontend/media/${mediaId}/check-info`, { answer: PhotoInfo }),
};
