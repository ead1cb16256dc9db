import { saysGone } from "../../core/server/failures.ts";
import { once } from "../../core/server/once.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { chatEvents } from "./chatEvents.ts";
import { MessageClient } from "./MessageClient.ts";
import { rooms } from "./records.ts";

/** Whether a conversation no longer has the message that it ended with here. */
async function isDeleted(roomId: string): Promise<boolean> {
  const last = rooms.get(roomId)?.lastMessage.id;
  try {
    const { list } = await MessageClient.getMessage(roomId);
    return !list.some(({ id }) => id === last);
  } catch (failure) {
    if (!saysGone(failure)) throw failure;
    return true;
  }
}

/**
 * Deletes whole conversations for the signed-in user; a new message brings one back. Asking for it twice could take along
 * what has come since, unread.
 */
export async function deleteRooms(roomIds: readonly string[]): Promise<void> {
  await once()<unknown>(() => MessageClient.deleteNotifyMessage(roomIds), {
    find: async () => (await Promise.all(roomIds.map(isDeleted))).every(Boolean) || undefined,
  });
  chatEvents.broadcast({ type: "ON_ROOM_DELETED", roomIds });
  void unreadCountsViewModelProvider.read().count();
}
