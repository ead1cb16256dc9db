import { deleteOnce } from "../../core/server/deleteOnce.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { chatEvents } from "./chatEvents.ts";
import { MessageClient } from "./MessageClient.ts";

/** Deletes whole conversations for the signed-in user; a new message brings one back. */
export async function deleteRooms(roomIds: readonly string[]): Promise<void> {
  await deleteOnce(() => MessageClient.deleteNotifyMessage(roomIds));
  chatEvents.broadcast({ type: "ON_ROOM_DELETED", roomIds });
  void unreadCountsViewModelProvider.read().count();
}
