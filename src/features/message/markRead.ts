import { atOnce } from "../../core/state/atOnce.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { MessageClient } from "./MessageClient.ts";
import { rooms } from "./records.ts";

/** Tells the server that conversations were read. Whoever asks for it tells when that fails. */
export async function markRead(roomIds: readonly string[]): Promise<void> {
  const before = roomIds.map((id) => [id, rooms.get(id)?.nbUnread ?? 0] as const);
  await atOnce(
    () => MessageClient.markReadMessage(roomIds),
    (isRead) => {
      for (const [id, nbUnread] of before) rooms.change(id, { nbUnread: isRead ? 0 : nbUnread });
    },
  );
  void unreadCountsViewModelProvider.read().count();
}
