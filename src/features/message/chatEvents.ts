import { Broadcast } from "../../core/state/Broadcast.ts";
import type { MessageDetail } from "./records.ts";

/** What moves, adds or removes a conversation or a message. Read marks need none: see `rooms`. */
export type ChatEvent =
  /** Somebody has written to the signed-in user. */
  | { readonly type: "ON_MESSAGE"; readonly roomId: string; readonly messageId: string; readonly userId?: string }
  /** The signed-in user has written to somebody. */
  | {
      readonly type: "ON_MESSAGE_SENT";
      readonly userId: string;
      readonly roomId: string;
      readonly newMessage: MessageDetail;
    }
  | {
      readonly type: "ON_MESSAGE_DELETED";
      readonly roomId: string;
      readonly id: string;
      /** The newest of those that remain. */
      readonly replaceMessage: MessageDetail | undefined;
    }
  | { readonly type: "ON_ROOM_DELETED"; readonly roomIds: readonly string[] };

/** What a push about a new message calls itself. */
export const CHAT_MESSAGE = "ACTIVITY_FOR_NOTIFICATION_MESSAGE";

export const chatEvents = new Broadcast<ChatEvent>();

/** What a push about a new message names. */
export interface Written {
  readonly roomId?: string | undefined;
  /** Who wrote it. */
  readonly userId?: string | undefined;
}

/** For each open conversation, whether its user sees there what somebody has just written. */
export const conversations = new Set<(written: Written) => boolean>();

/** Whether the data of a pushed message tell what the user sees anyway. */
export const isSeen = (data: Readonly<Record<string, string>>): boolean =>
  data.type === CHAT_MESSAGE && [...conversations].some((shows) => shows(data));

/** Takes the data of every message that was pushed to this device, each once. Most are about something else. */
export function onReceiveRemoteMessage({ type, roomId, messageId, userId }: Readonly<Record<string, string>>): void {
  if (type !== CHAT_MESSAGE || !roomId || !messageId) return;
  chatEvents.broadcast({ type: "ON_MESSAGE", roomId, messageId, ...(userId && { userId }) });
}
