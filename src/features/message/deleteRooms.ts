import { saysGone } from "../../core/server/failures.ts";
import { once } from "../../core/server/once.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { chatEvents } from "./chatEvents.ts";
import { MessageClient } from "./MessageClient.ts";
import { rooms } from "./records.ts";

/** What a conversation ends with, as far as its user has seen it. */
async function lastOf(roomId: string): Promise<string | undefined> {
  return rooms.get(roomId)?.lastMessage.id ?? (await MessageClient.getMessage(roomId)).list[0]?.id;
}

async function isDeleted(roomId: string, messageId: string | undefined): Promise<boolean> {
  if (messageId === undefined) return true;
  try {
    const { list } = await MessageClient.getMessage(roomId, { messageId });
    return !list.some(({ id }) => id === messageId);
  } catch (failure) {
    if (!saysGone(failure)) throw failure;
    return true;
  }
}

/** One for all of them: who tries again may do so from another page. */
const deleteOnce = once();

/**
 * Deletes whole conversations for the signed-in user; a new message brings one back. Asking for it twice could take along
 * what has come since, unread.
 */
export async function deleteRooms(roomIds: readonly string[]): Promise<void> {
  const last = await Promise.all(roomIds.map(lastOf));
  await deleteOnce<unknown>(() => MessageClient.deleteNotifyMessage(roomIds), {
    find: async () => {
      const deleted = await Promise.all(roomIds.map((id, index) => isDeleted(id, last[index])));
      return deleted.every(Boolean) || undefined;
    },
  });
  chatEvents.broadcast({ type: "ON_ROOM_DELETED", roomIds });
  void unreadCountsViewModelProvider.read().count();
}
