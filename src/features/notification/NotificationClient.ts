import * as s from "../../core/schema.ts";
import { http, type Given } from "../../core/server/http.ts";
import { pushServiceName } from "../../platform/push/push.ts";

const NOTIFICATION = "/api/frontend/notification";

/** What somebody wants to be told of. Without the last one, nothing at all. */
export const NotificationSetting = s.object({
  notifyYourAccount: s.boolean,
  notifyYourActivity: s.boolean,
  notifyYourFollowingAccount: s.boolean,
  notifyDonateTarget: s.boolean,
  allowReceiveNotification: s.boolean,
});
export type NotificationSetting = s.Infer<typeof NotificationSetting>;

/** Names a notification: a row of the list by its own id, a pushed message by all that it carries. */
export interface ReadMark {
  readonly notificationId?: string | undefined;
  readonly notificationType?: string | undefined;
  readonly genericNotificationId?: string | undefined;
  readonly ownerId?: string | undefined;
  readonly userId?: string | undefined;
  readonly commentId?: string | undefined;
  readonly eventId?: string | undefined;
}

export const NotificationClient = {
  registerPushToken: (token: string) =>
    http.post(`${NOTIFICATION}/device/register`, {
      body: { type: pushServiceName, token, oldToken: "" },
      again: true,
    }),

  unregisterPushToken: (token: string) =>
    http.delete(`${NOTIFICATION}/device/unregister`, {
      body: { type: pushServiceName, token },
    }),

  getNotificationConfig: () => http.get(`${NOTIFICATION}/config`, { answer: NotificationSetting }),

  updateNotificationConfig: (edit: Given<NotificationSetting>) =>
    http.post(`${NOTIFICATION}/config`, { body: edit, again: true }),

  markNotificationAsRead: (mark: ReadMark) => http.put(`${NOTIFICATION}/mark-as-read`, { body: mark }),
};
