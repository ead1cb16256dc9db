import { logError } from "../../core/log.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { answersUnderWay } from "../../core/timing/underWay.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { clearNotifications } from "../../platform/push/push.ts";
import { announceForcedUpdate } from "../home/announcements.ts";
import { openNotified, type Told } from "../link/notified.ts";
import { NotificationClient } from "./NotificationClient.ts";
import { notifications } from "./notifications.ts";
import { unreadCountsViewModelProvider } from "./UnreadCountsViewModel.ts";

/** So long a message that launched the app waits to hear whether this version may go on. */
const CONFIG_TIME = 1000;

async function markRead(told: Told): Promise<void> {
  if (!getTokenInfo()) return;
  const { notificationId, genericNotificationId, ownerId, userId, type, eventId, commentId } = told;
  try {
    await NotificationClient.markNotificationAsRead({
      genericNotificationId,
      ownerId,
      userId,
      notificationType: type,
      notificationId,
      commentId,
      eventId,
    });
    void unreadCountsViewModelProvider.read().count();
    // The list may have been asked for when the message came, and only bring it now.
    await answersUnderWay();
    if (notificationId) notifications.change(notificationId, { read: true });
  } catch (failure) {
    logError("err mark as read", failure);
  }
}

/** Opens what a tapped message speaks of, unless the app has to be updated first. */
export async function handleMessage(told: Told, isLaunch: boolean): Promise<void> {
  void clearNotifications();
  void markRead(told);
  const config = configViewModelProvider.read();
  if (isLaunch) await withinTime(config.fetchConfig(), CONFIG_TIME).catch(() => undefined);
  if (config.state.forceUpdate) void announceForcedUpdate();
  else openNotified(told);
}
