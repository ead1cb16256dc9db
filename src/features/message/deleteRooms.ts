import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { chatEvents } from "./chatEvents.ts";
import { MessageClient } from "./MessageClient.ts";

/** Deletes whole conversations for the signed-in user; a new message brings one back. */
export async function deleteRooms(roomIds: readonly string[]): Promise<void> {
  await MessageClient.deleteNotifyMessage(roomIds);
  leaveRooms(roomIds);
}

/** Takes conversations out of what shows them, once the server has. */
export function leaveRooms(roomIds: readonly string[]): void {
  chatEvents.broadcast({ type: "ON_ROOM_DELETED", roomIds });
  void unreadCountsViewModelProvider.read().count();
}
