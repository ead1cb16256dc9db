import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { MessageClient } from "./MessageClient.ts";
import { rooms } from "./records.ts";

/** Tells the server that conversations were read. Whoever asks for it tells when that fails. */
export async function markRead(roomIds: readonly string[]): Promise<void> {
  await MessageClient.markReadMessage(roomIds);
  for (const id of roomIds) rooms.change(id, { nbUnread: 0 });
  void unreadCountsViewModelProvider.read().count();
}
