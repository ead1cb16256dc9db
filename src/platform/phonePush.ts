import { LocalNotifications } from "@capacitor/local-notifications";
import { PushNotifications } from "@capacitor/push-notifications";
import { logError } from "../core/log.ts";
import { platform } from "./platform.ts";
import type { PushListener, PushMessage, PushPermission } from "./push.ts";

const CHANNEL = "high_importance_channel";
const TOKEN_TIME_LIMIT = 5000;

/** Taps that came before anybody listened. */
const waiting: PushMessage[] = [];
let listener: PushListener = { received: () => {}, tapped: (message) => void waiting.push(message) };

/** The system adds entries of its own to the message's, which are texts throughout. */
function texts(data: unknown): Record<string, string> {
  const entries = Object.entries((data ?? {}) as Record<string, unknown>);
  return Object.fromEntries(entries.filter((entry): entry is [string, string] => typeof entry[1] === "string"));
}

const PERMISSIONS: Record<string, PushPermission> = { granted: "authorized", denied: "denied" };

export async function permission(): Promise<PushPermission> {
  const { receive } = await PushNotifications.checkPermissions();
  return PERMISSIONS[receive] ?? "not-determined";
}

export async function requestPermission(): Promise<PushPermission> {
  const { receive } = await PushNotifications.requestPermissions();
  return PERMISSIONS[receive] ?? "not-determined";
}

export async function token(): Promise<string | undefined> {
  let answer: (token?: string) => void = () => {};
  const answered = new Promise<string | undefined>((resolve) => (answer = resolve));
  const listeners = await Promise.all([
    PushNotifications.addListener("registration", ({ value }) => answer(value)),
    PushNotifications.addListener("registrationError", () => answer()),
  ]);
  const timer = setTimeout(answer, TOKEN_TIME_LIMIT);
  try {
    await PushNotifications.register();
    return await answered;
  } finally {
    clearTimeout(timer);
    for (const each of listeners) void each.remove();
  }
}

/** The system shows no notification while the app is in use, so the app does, one at a time. */
async function show({ title = "", body = "", data }: PushMessage): Promise<void> {
  if ((await permission()) !== "authorized") return;
  await LocalNotifications.schedule({ notifications: [{ id: 1, title, body, channelId: CHANNEL, extra: data }] });
}

let listening: Promise<void> | undefined;

async function startListening(): Promise<void> {
  await PushNotifications.addListener("pushNotificationReceived", ({ title, body, data }) => {
    const message = { title, body, data: texts(data) };
    listener.received(message);
    if (title || body) show(message).catch((failure: unknown) => logError("No notification", failure));
  });
  await PushNotifications.addListener("pushNotificationActionPerformed", ({ actionId, notification }) => {
    if (actionId === "tap") listener.tapped({ ...notification, data: texts(notification.data) });
  });
  await LocalNotifications.addListener("localNotificationActionPerformed", ({ actionId, notification }) => {
    if (actionId === "tap") listener.tapped({ ...notification, data: texts(notification.extra) });
  });
  // The shell keeps the tap that launched the app for the first listener, and passes it on before it answers these.
  await Promise.all([PushNotifications.checkPermissions(), LocalNotifications.checkPermissions()]);
  if (platform !== "android") return;
  await LocalNotifications.createChannel({
    id: CHANNEL,
    name: "High Importance Notifications",
    description: "This channel is used for important notifications.",
    importance: 5,
    vibration: true,
  });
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
