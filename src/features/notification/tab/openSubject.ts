import { logError } from "../../../core/log.ts";
import { clearNotifications } from "../../../platform/push/push.ts";
import { openNotified } from "../../link/notified.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { NotificationClient } from "../NotificationClient.ts";
import { notifications } from "../notifications.ts";
import type { UserNotification } from "../records.ts";
import { toldBy } from "../toldBy.ts";
import { unreadCountsViewModelProvider } from "../UnreadCountsViewModel.ts";

async function markRead({ id }: UserNotification): Promise<void> {
  notifications.change(id, { read: true });
  try {
    await NotificationClient.markNotificationAsRead({ notificationId: id });
    void unreadCountsViewModelProvider.read().count();
  } catch (failure) {
    logError("err mark as read", failure);
  }
}

/** Opens what a notification of the list speaks of. With that it counts as read. */
export function openSubject(notification: UserNotification): void {
  void clearNotifications();
  openNotified(toldBy(notification, userLogged()?.defaultBankAccount?.id), { isFromList: true });
  if (!notification.read) void markRead(notification);
}
