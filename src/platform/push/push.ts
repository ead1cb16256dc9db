import { logError } from "../../core/log.ts";
import type { PermissionStatus } from "../permission.ts";
import { isPhone, platform } from "../platform.ts";

/** Only the first two let notifications show. */
export type PushPermission = "authorized" | "provisional" | "denied" | "not-determined";

export interface PushMessage {
  /** Without a title or a body nothing is shown, and only the app reads the message. */
  readonly title?: string | undefined;
  readonly body?: string | undefined;
  readonly data: Readonly<Record<string, string>>;
}

export interface PushListener {
  /** It came while the app was in use. */
  received(message: PushMessage): void;
  /** Whether the user sees already what it tells, and needs no notification. An iPhone shows one all the same. */
  isSeen?(message: PushMessage): boolean;
  /** The user tapped its notification. */
  tapped(message: PushMessage): void;
}

/** How one kind of device does it. */
export interface PushService {
  permission(): Promise<PushPermission>;
  /** Lets the system ask the user, when it thinks that it may. */
  requestPermission(): Promise<PermissionStatus>;
  token(): Promise<string | undefined>;
  launchMessage(): Promise<PushMessage | undefined>;
  listen(listener: PushListener): Promise<void>;
  clearNotifications(): Promise<void>;
  /** What the server knows reaches this device no more. The next token is another one. */
  forgetToken(): Promise<void>;
}

const service = (): Promise<PushService> => (isPhone ? import("./phonePush.ts") : import("./browserPush.ts"));

export const pushPermission = async (): Promise<PushPermission> => (await service()).permission();

export const requestPushPermission = async (): Promise<PermissionStatus> => (await service()).requestPermission();

/** Only the stand-in server reaches browsers, where whoever tries or tests the app needs it. */
const isForTrying = ["development", "e2e", "test"].includes(import.meta.env.MODE);

/** What the server reaches this device by; nothing when the device has no such service. */
export const pushToken = async (): Promise<string | undefined> =>
  isPhone || isForTrying ? (await service()).token() : undefined;

/**
 * The message whose notification launched the app, given once. A browser that is tried can start with one in the page's
 * address. In what users get, any link could then pose as a notification.
 */
export const takeLaunchMessage = async (): Promise<PushMessage | undefined> =>
  isPhone || (isForTrying && globalThis.location?.search.startsWith("?message="))
    ? (await service()).launchMessage()
    : undefined;

export const listenToPush = async (listener: PushListener): Promise<void> => (await service()).listen(listener);

/** Takes away the notifications that still show. */
export async function clearNotifications(): Promise<void> {
  try {
    await (await service()).clearNotifications();
  } catch (failure) {
    logError("Notifications stay", failure);
  }
}

/** Keeps from this device what is still pushed to somebody who is no longer signed in, even if the server can't be told. */
export async function forgetPushToken(): Promise<void> {
  try {
    await (await service()).forgetToken();
  } catch (failure) {
    logError("The token for push messages stays", failure);
  }
}

/** Whether the account's choice follows the system's permission. On Android and in browsers they are two things. */
export const needsPushPermission = platform === "ios";

/** What the server calls the service that the token belongs to. */
export const pushServiceName = platform === "ios" ? "IOS" : "ANDROID";
