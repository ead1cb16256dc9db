import * as s from "../../core/schema.ts";
import picture from "../../assets/images/img_notification.svg";
import { log, logError } from "../../core/log.ts";
import { preference } from "../../core/stores.ts";
import { t } from "../../core/texts.ts";
import {
  listenToPush,
  pushPermission,
  pushToken,
  requestPushPermission,
  type PushPermission,
} from "../../platform/push/push.ts";
import { showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { CommentTypeList, navigateToCommentScreen } from "../link/navigateToCommentScreen.ts";
import { onReceiveRemoteMessage } from "../message/chatEvents.ts";
import { NotificationClient } from "./NotificationClient.ts";
import { unreadCountsViewModelProvider } from "./UnreadCountsViewModel.ts";

/** This device is registered with the server; false when the user wants no notifications. */
const allowNotification = preference("allowNotification", s.boolean);

const isGranted = (permission: PushPermission) => permission === "authorized" || permission === "provisional";

/** Tells the server how to reach this device. False when that failed. */
async function registerPushToken(): Promise<boolean> {
  try {
    const token = await pushToken();
    log("Push token:", token ? "there" : "none");
    if (!token) return false;
    await NotificationClient.registerPushToken(token);
    allowNotification.set(true);
    return true;
  } catch (failure) {
    logError("Register PushToken Err", failure);
    return false;
  }
}

/** Stops the messages to this device, before somebody signs out. False when that failed. */
export async function unregisterPushToken(): Promise<boolean> {
  try {
    const token = await pushToken();
    if (!token) return false;
    await NotificationClient.unregisterPushToken(token);
    allowNotification.remove();
    return true;
  } catch (failure) {
    logError("Register Token Err", failure);
    return false;
  }
}

/** Registers this device once more where notifications are allowed. Never asks the user. */
export async function checkRequestRegisterToken(): Promise<void> {
  if (allowNotification.get() !== false && isGranted(await pushPermission())) await registerPushToken();
}

/** Asks in our own words first, since a system lets an app ask only once. */
export async function requestNotificationCustomUi(): Promise<void> {
  if (isGranted(await pushPermission())) return;
  showGeneralDialog({
    title: t("notification.popup-title"),
    titleStyle: "text-display-large text-18",
    message: t("notification.popup-message"),
    icon: <img src={picture} alt="" width={200} height={150} />,
    topButtonText: t("notification.another-time"),
    okText: t("notification.allow-notifications"),
    buttonWidth: 250,
    onOk: async (close) => {
      close();
      if (isGranted(await requestPushPermission())) await registerPushToken();
    },
  });
}

/** From the start of the app on, what comes by push counts as unread, and leads to the comments that it tells of. */
export async function startListener(): Promise<void> {
  const count = () => void unreadCountsViewModelProvider.read().count();
  await listenToPush({
    received({ data }) {
      count();
      onReceiveRemoteMessage(data);
    },
    tapped({ data }) {
      count();
      if (CommentTypeList.includes(data.type ?? ""))
        navigateToCommentScreen({ ...data, ownerName: data.ownerFullname });
    },
  });
}
