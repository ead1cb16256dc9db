import { http, path } from "../../core/server/http.ts";
import { GenericNotification, ListNotification } from "./records.ts";

const NOTIFICATION = "/api/frontend/notification";

/** What the signed-in user is told. */
export const NotificationListClient = {
  getListNotification: (nextPageId?: string) =>
    http.get(`${NOTIFICATION}/v5`, {
      query: { pageSize: 20, ...(nextPageId !== undefined && { nextPageId }) },
      answer: ListNotification,
    }),

  /** With all that has come by then, seen or not. */
  markAllNotificationAsRead: () => http.put(`${NOTIFICATION}/mark-as-read-all`, { again: false }),

  getGeneric: (id: string) => http.get(path`/api/frontend/notification/generic/${id}`, { answer: GenericNotification }),
};
