import * as s from "../../core/schema.ts";
import { formData } from "../../core/server/formData.ts";
import { http, path, type RequestOptions } from "../../core/server/http.ts";
import type { MediaSessionType, UploadType } from "./enumerations.ts";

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

const WithId = s.object({ id: s.string });

/** The id by which the server knows a file from now on, if it says so: whatever else it answers is as good. */
const READ_ID = {
  answer: s.converted(s.string, (text) => /"id" *: *"([^"]+)"/.exec(text)?.[1]),
  isText: true,
} as const;

/** The end of a session's path. */
type Step = `upload${string}` | `complete-upload${string}`;

const BACKGROUND_STEPS: Record<UploadType, Step> = {
  VIDEO: "upload-video",
  THUMBNAIL_VIDEO: "upload-photo",
  IMAGE_MESSAGE: "upload-photo-message",
};

/** Files alone publish nothing: where one gets lost, what it was for certainly isn't there. */
const send = <Answer>(to: string, options: RequestOptions<Answer>): Promise<Answer> =>
  http.post(to, { ...options, isChange: false });

/** Does something in an upload session. Whoever asks for it tells when it fails. */
const inSession = <Answer = void>(sessionId: string, step: Step, options: RequestOptions<Answer> = {}) =>
  send(`${path`/api/frontend/media/session/${sessionId}`}/${step}`, options);

/**
 * Files reach the server in a session, ahead of what they belong to, which then names the session. One that isn't
 * completed publishes nothing.
 */
export const MediaClient = {
  initMediaUpload: async (type: MediaSessionType): Promise<string> => {
    const to = "/api/frontend/media/session/init-upload";
    // A session that nobody uses does no harm.
    return (await send(to, { body: { type }, answer: WithId, again: true })).id;
  },

  uploadMedia: (sessionId: string, media: File, caption?: string) =>
    inSession(sessionId, "upload", { body: formData({ media, caption }), ...READ_ID }),

  uploadMediaGeneral: (sessionId: string, media: File, caption?: string) =>
    inSession(sessionId, "upload-photo-general", { body: formData({ media, caption }), ...READ_ID }),

  uploadMediaFile: (sessionId: string, file: File) =>
    inSession(sessionId, "upload-file", { body: formData({ file }), ...READ_ID }),

  /** Gives the id of the medium. */
  uploadInBackground: async (
    sessionId: string,
    type: UploadType,
    media: File,
    options: Pick<RequestOptions<unknown>, "query" | "signal" | "onProgress">,
  ): Promise<string> => {
    const body = formData({ media });
    const sent = { ...options, body, answer: WithId, goesOn: true };
    return (await inSession(sessionId, BACKGROUND_STEPS[type], sent)).id;
  },

  completeUploadMedia: (sessionId: string) => inSession(sessionId, "complete-upload"),

  completeUploadMediaFile: (sessionId: string) => inSession(sessionId, "complete-upload-file"),

  deletePhoto: (mediaId: string) => http.delete(path`/api/frontend/media/${mediaId}`, { outlivesApp: true }),

  checkInfo: (mediaId: string) => http.get(path`/api/frontend/media/${mediaId}/check-info`, { answer: PhotoInfo }),
};
