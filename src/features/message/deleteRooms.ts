import { saysGone } from "../../core/server/failures.ts";
import { once } from "../../core/server/once.ts";
import { whenSessionChanges } from "../../core/server/session.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { t } from "../../core/texts.ts";
import { showWarningMessage } from "../../widgets/dialogs/messages.tsx";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { chatEvents } from "./chatEvents.ts";
import { knownMessages } from "./conversation/MessageList.ts";
import { MessageClient, type HistoryPlace } from "./MessageClient.ts";
import { rooms, type MessageDetail } from "./records.ts";

/** The newest messages of a conversation, or those around one. None once it is deleted. */
async function messagesIn(roomId: string, place?: HistoryPlace): Promise<readonly MessageDetail[]> {
  try {
    return (await MessageClient.getMessage(roomId, place)).list;
  } catch (failure) {
    if (!saysGone(failure)) throw failure;
    return [];
  }
}

/** What was shown before its conversation could be deleted. */
const shownFirst = new Set<string>();
whenSessionChanges(() => shownFirst.clear());

/** What the user has seen of some conversations. Ask before a question covers them: what comes later shows to nobody. */
export const seenIn = (roomIds: readonly string[]): readonly string[] => [
  ...knownMessages,
  ...roomIds.flatMap((id) => rooms.get(id)?.lastMessage.id ?? []),
];

/** Shows what a conversation ends with. False where its user has `seen` it. */
function showNews(roomId: string, last: MessageDetail | undefined, seen: ReadonlySet<string>): boolean {
  const shown = rooms.get(roomId)?.lastMessage;
  if (!last || seen.has(last.id) || shownFirst.has(last.id)) return false;
  if (shown && last.createdTime < shown.createdTime) return false; // what came after it was deleted elsewhere
  shownFirst.add(last.id);
  rooms.change(roomId, { lastMessage: last });
  return true;
}

/**
 * Deletes whole conversations for the signed-in user; a new message brings one back. As the server would take along what
 * has come since their user looked, that shows first, and nothing is deleted yet. True when it is done.
 */
export async function deleteRooms(roomIds: readonly string[], seen = seenIn(roomIds)): Promise<boolean> {
  const hasSeen = new Set(seen);
  // Those with news come first: all that are further down end as they did when they were listed.
  const { items } = await MessageClient.searchMessageAccount("")();
  const newest = (id: string) => [...items, rooms.get(id)].find((room) => room?.id === id)?.lastMessage;
  const last = await Promise.all(roomIds.map(async (id) => newest(id) ?? (await messagesIn(id))[0]));
  const news = roomIds.filter((id, index) => showNews(id, last[index], hasSeen));
  if (news.length > 0) {
    lookAgain.broadcast();
    showWarningMessage(t("message.written-since"));
    return false;
  }
  const isDeleted = async (roomId: string, index: number) => {
    const messageId = last[index]?.id;
    return !messageId || !(await messagesIn(roomId, { messageId })).some(({ id }) => id === messageId);
  };
  await once()<unknown>(() => MessageClient.deleteNotifyMessage(roomIds), {
    find: async () => (await Promise.all(roomIds.map(isDeleted))).every(Boolean) || undefined,
  });
  chatEvents.broadcast({ type: "ON_ROOM_DELETED", roomIds });
  void unreadCountsViewModelProvider.read().count();
  return true;
}
