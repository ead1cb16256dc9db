import { http, path } from "../../core/http.ts";
import type { ReportPostRequest } from "../feed/records.ts";

export const EventClient = {
  delete: (eventId: string) => http.delete(path`/api/frontend/event/${eventId}`, { onlyOk: true }),

  /** The status is the user's answer. */
  follow: (eventId: string, status: "FOLLOW" | "WILL_PARTICIPATE" = "FOLLOW") =>
    http.put(path`/api/frontend/event/${eventId}/follow`, { query: { status }, onlyOk: true }),

  unfollow: (eventId: string) => http.put(path`/api/frontend/event/${eventId}/unfollow`, { onlyOk: true }),

  like: (eventId: string) => http.put(path`/api/frontend/event/${eventId}/like`),

  unlike: (eventId: string) => http.put(path`/api/frontend/event/${eventId}/unlike`),

  reportEvent: (eventId: string, report: ReportPostRequest) =>
    http.put(path`/api/frontend/event/${eventId}/report`, { body: report }),
};
