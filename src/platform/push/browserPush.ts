import { log } from "../../core/log.ts";
import * as s from "../../core/schema.ts";
import { getTokenInfo, whenSessionChanges } from "../../core/server/session.ts";
import { settings } from "../../core/settings.ts";
import type { PermissionStatus } from "../permission.ts";
import { drawNotification, removeNotification } from "./drawnNotification.ts";
import type { PushListener, PushMessage, PushPermission } from "./push.ts";

const RETRY_AFTER = 3000;

const PERMISSIONS: Record<NotificationPermission, PushPermission> = {
  default: "not-determined",
  denied: "denied",
  granted: "authorized",
};

/** A browser that never shows notifications of its own needs no permission for those drawn in the page. */
export const permission = async (): Promise<PushPermission> =>
  "Notification" in globalThis ? PERMISSIONS[Notification.permission] : "authorized";

export async function requestPermission(): Promise<PermissionStatus> {
  if ("Notification" in globalThis) await Notification.requestPermission();
  return (await permission()) === "authorized" ? "granted" : "denied";
}

/** The server knows a browser by its open stream, whatever token it is told. */
export const token = async (): Promise<string | undefined> => "browser";

const Incoming = s.record(s.string);

/** "/?message={"type":…}" is what a phone's app is started with by a tap on a notification. */
export async function launchMessage(): Promise<PushMessage | undefined> {
  const message = new URLSearchParams(location.search).get("message");
  history.replaceState(history.state, "", "/"); // opened once, also when the page is loaded again
  return message === null ? undefined : { data: Incoming.read(JSON.parse(message)) };
}

async function show(message: PushMessage, tapped: () => void): Promise<void> {
  const { title = "", body = "" } = message;
  if (!(title || body) || (await permission()) !== "authorized") return;
  if (!document.hidden || !("Notification" in globalThis)) {
    drawNotification({ title, body, tapped });
    return;
  }
  new Notification(title, { body, tag: "1" }).onclick = () => {
    focus();
    tapped();
  };
}

/** How many messages the server has pushed to whoever is signed in, as far as this browser has heard. */
let heard: string | undefined;

async function readMessages(accessToken: string, signal: AbortSignal, listener: PushListener): Promise<void> {
  const headers = { Authorization: `Bearer ${accessToken}` };
  const after = heard === undefined ? "" : `?after=${heard}`;
  const { status, body } = await fetch(`${settings.api_server_url}/server/push${after}`, { headers, signal });
  if (status === 404) stream = undefined; // a server that reaches phones only
  if (status !== 200 || !body) return;
  const reader = body.pipeThrough(new TextDecoderStream()).getReader();
  let unread = "";
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    const events = (unread + part.value).split("\n\n");
    unread = events.pop() ?? "";
    for (const event of events) {
      const [, sent = "{}", id] = /^data: (.*)\nid: (.*)$/.exec(event) ?? [];
      heard = id;
      const { title, body: text, tapped, ...data } = Incoming.read(JSON.parse(sent));
      if (!data.type) continue; // only tells where the stream begins
      const message = { title, body: text, data };
      // The stand-in server can pretend that it came while the app was out of use, and that its notification was tapped.
      if (tapped) {
        listener.tapped(message);
        continue;
      }
      listener.received(message);
      if (!listener.isSeen?.(message)) void show(message, () => listener.tapped(message));
    }
  }
}

let stream: AbortController | undefined;

/** Listens as whoever is signed in now, and again after the connection was lost. */
function connect(listener: PushListener): void {
  stream?.abort();
  const accessToken = getTokenInfo()?.access_token;
  if (!accessToken) return;
  const mine = new AbortController();
  stream = mine;
  readMessages(accessToken, mine.signal, listener)
    .catch((failure: unknown) => log("The stream of messages ended", failure))
    .finally(() => {
      setTimeout(() => {
        if (stream === mine) connect(listener);
      }, RETRY_AFTER);
    });
}

export async function listen(listener: PushListener): Promise<void> {
  whenSessionChanges(() => {
    heard = undefined;
    connect(listener);
  });
  connect(listener);
}

export async function clearNotifications(): Promise<void> {
  removeNotification();
}

/** The stream has ended with the sign-in. */
export async function forgetToken(): Promise<void> {}
