import type { FirebaseMessagingPlugin, Notification } from "@capacitor-firebase/messaging";
import { registerPlugin } from "@capacitor/core";
import { LocalNotifications } from "@capacitor/local-notifications";
import { logError } from "../../core/log.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { askPermission, type PermissionStatus } from "../permission.ts";
import { platform } from "../platform.ts";
import type { PushListener, PushMessage, PushPermission } from "./push.ts";

// Importing the package would bring in what browsers need of it.
const FirebaseMessaging = registerPlugin<FirebaseMessagingPlugin>("FirebaseMessaging");

/** Ours: on Android, Firebase's plugin answers before the token is gone. */
const PushToken = registerPlugin<{ delete(): Promise<void> }>("PushToken");

const CHANNEL = "high_importance_channel";
const TOKEN_TIME_LIMIT = 5000;
/** With a weak signal it takes long, and the next token can't come earlier. */
const DELETION_TIME_LIMIT = 30_000;

/** Taps that came before anybody listened. */
const waiting: PushMessage[] = [];
let listener: PushListener = { received: () => {}, tapped: (message) => void waiting.push(message) };

/** The system adds entries of its own to the message's, which are texts throughout. */
function texts(data: unknown): Record<string, string> {
  const entries = Object.entries((data ?? {}) as Record<string, unknown>);
  return Object.fromEntries(entries.filter((entry): entry is [string, string] => typeof entry[1] === "string"));
}

const PERMISSIONS: Record<string, PushPermission> = { granted: "authorized", denied: "denied" };

/** Firebase's plugin doesn't know what the user has switched off in the settings of an Android before 13. */
export async function permission(): Promise<PushPermission> {
  const { display } = await LocalNotifications.checkPermissions();
  return PERMISSIONS[display] ?? "not-determined";
}

export async function requestPermission(): Promise<PermissionStatus> {
  if ((await permission()) === "denied") return "permanentlyDenied";
  return askPermission(async () => {
    const { display } = await LocalNotifications.requestPermissions();
    return display === "granted" ? "granted" : "denied";
  });
}

let appleToken: Promise<void> | undefined;

/** Apple gives each iPhone a token of its own, a while after the start. */
const whenAppleTokenIsThere = (): Promise<void> =>
  (appleToken ??= new Promise((resolve, reject) => {
    FirebaseMessaging.addListener("apnsTokenReceived", () => resolve()).catch(reject);
  }));

/** Whoever signs in meanwhile needs the next token, not the one that is on its way out. */
let forgetting: Promise<void> = Promise.resolve();

async function getToken(): Promise<string> {
  try {
    return (await FirebaseMessaging.getToken()).token;
  } catch (failure) {
    if (platform !== "ios") throw failure;
    // It is made from Apple's.
    await whenAppleTokenIsThere();
    return (await FirebaseMessaging.getToken()).token;
  }
}

export async function token(): Promise<string | undefined> {
  await withinTime(forgetting, DELETION_TIME_LIMIT).catch(() => {}); // told where it was asked for
  try {
    return await withinTime(getToken(), TOKEN_TIME_LIMIT);
  } catch (failure) {
    logError("No token for push messages", failure);
    return undefined;
  }
}

/** Android shows no notification while the app is in use, so the app does, one at a time. */
async function show({ title = "", body = "", data }: PushMessage): Promise<void> {
  if (platform !== "android" || !(title || body) || (await permission()) !== "authorized") return;
  const notification = { id: 1, title, body, channelId: CHANNEL, extra: data };
  // Else the plugin first sends the user to the settings, to allow alarms at an exact time.
  await LocalNotifications.schedule({ notifications: [{ ...notification, isExactNotification: false }] });
}

/** The tap that launched an iPhone's app may be told twice: by the app's own start, and by the system. */
let lastTapped: string | undefined;

function isToldAgain({ id, data }: Notification): boolean {
  const tapped = JSON.stringify([id, texts(data)["gcm.message_id"]]);
  const isSame = tapped === lastTapped;
  lastTapped = tapped;
  return isSame;
}

let listening: Promise<void> | undefined;

async function startListening(): Promise<void> {
  await FirebaseMessaging.addListener("notificationReceived", ({ notification: { title, body, data } }) => {
    const message = { title, body, data: texts(data) };
    listener.received(message);
    if (listener.isSeen?.(message)) return;
    show(message).catch((failure: unknown) => logError("No notification", failure));
  });
  await FirebaseMessaging.addListener("notificationActionPerformed", ({ actionId, notification }) => {
    if (actionId !== "tap" || isToldAgain(notification)) return;
    listener.tapped({ ...notification, data: texts(notification.data) });
  });
  await LocalNotifications.addListener("localNotificationActionPerformed", ({ actionId, notification }) => {
    if (actionId === "tap") listener.tapped({ ...notification, data: texts(notification.extra) });
  });
  // The shell keeps the tap that launched the app for the first listener, and passes it on before it answers these.
  await Promise.all([FirebaseMessaging.checkPermissions(), LocalNotifications.checkPermissions()]);
  if (platform !== "android") return;
  const channel = LocalNotifications.createChannel({
    id: CHANNEL,
    name: "High Importance Notifications",
    description: "This channel is used for important notifications.",
    importance: 5,
    vibration: true,
  });
  // Android 7 has none and needs none.
  await channel.catch((failure: unknown) => logError("No channel for notifications", failure));
}

export async function launchMessage(): Promise<PushMessage | undefined> {
  await (listening ??= startListening());
  return waiting.shift();
}

export async function listen(next: PushListener): Promise<void> {
  await (listening ??= startListening());
  listener = next;
  for (const message of waiting.splice(0)) next.tapped(message);
}

export async function clearNotifications(): Promise<void> {
  await LocalNotifications.removeAllDeliveredNotifications();
}

export const forgetToken = (): Promise<void> =>
  (forgetting = platform === "android" ? PushToken.delete() : FirebaseMessaging.deleteToken());
