import picture from "../../assets/images/img_notification.svg";
import { log, logError } from "../../core/log.ts";
import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { getTokenInfo, whenSignedOut } from "../../core/server/session.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { t, withTexts } from "../../core/texts.ts";
import { openAppSettings } from "../../platform/appSettings.ts";
import {
  clearNotifications,
  forgetPushToken,
  listenToPush,
  pushPermission,
  pushToken,
  requestPushPermission,
  type PushMessage,
  type PushPermission,
} from "../../platform/push/push.ts";
import { showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { isSeen, onReceiveRemoteMessage } from "../message/chatEvents.ts";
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

// Whoever uses the device next is shown nothing that was meant for the last one.
whenSignedOut(() => {
  void clearNotifications();
  void forgetPushToken();
});

/** Registers this device once more where notifications are allowed. Never asks the user. */
export async function checkRequestRegisterToken(): Promise<void> {
  if (allowNotification.get() !== false && isGranted(await pushPermission())) await registerPushToken();
}

/** The same for whoever comes back from the system's settings, where they may have allowed notifications only now. */
export async function registerOnceAllowed(): Promise<void> {
  if (getTokenInfo() && allowNotification.get() === undefined) await checkRequestRegisterToken();
}

/** Lets the system ask whether notifications may show, or leads to its settings when it asks no more. */
export async function requestSystemNotificationPermission(): Promise<boolean> {
  const answer = await requestPushPermission();
  if (answer === "permanentlyDenied") await openAppSettings();
  return answer === "granted";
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
      if (await requestSystemNotificationPermission()) await registerPushToken();
    },
  });
}

/**
 * What was pushed, for whoever has to know: each message once, when it came or, if the app was out of use by then, when
 * its notification was tapped.
 */
export const pushedMessage = new Broadcast<PushMessage["data"]>();

/** Those that came while the app was in use, whose notifications may still be tapped. */
const received = new Set<string>();

/** The same message's entries may come in another order. */
const keyOf = ({ data }: PushMessage) => JSON.stringify(Object.entries(data).map(String).toSorted());

function handOn(message: PushMessage): void {
  pushedMessage.broadcast(message.data);
  onReceiveRemoteMessage(message.data);
  void unreadCountsViewModelProvider.read().count();
}

async function openTapped(message: PushMessage, isLaunch = false): Promise<void> {
  if (!received.delete(keyOf(message))) handOn(message);
  try {
    const { handleMessage } = await withTexts(() => import("./handleMessage.ts"));
    await handleMessage(message.data, isLaunch);
  } catch (failure) {
    logError("A notification leads nowhere", failure);
  }
}

/** From the start of the app on, takes what is pushed. The message that launched the app counts as tapped. */
export async function startListener(launched?: PushMessage): Promise<void> {
  if (launched) void openTapped(launched, true);
  await listenToPush({
    received(message) {
      received.add(keyOf(message));
      handOn(message);
    },
    isSeen: ({ data }) => isSeen(data),
    tapped: (message) => void openTapped(message),
  });
}
