import { once } from "../../core/server/once.ts";
import { atOnce } from "../../core/state/atOnce.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { MessageClient } from "./MessageClient.ts";
import { rooms } from "./records.ts";

/** Has the server mark them. When its answer gets lost, only those are sent again in which nobody has written since. */
function send(roomIds: readonly string[]): Promise<unknown> {
  const last = new Map(roomIds.map((id) => [id, rooms.get(id)?.lastMessage.id]));
  return once()<unknown>(() => MessageClient.markReadMessage(roomIds), {
    find: async () => {
      const { items } = await MessageClient.searchMessageAccount("")();
      const left = items.filter(
        ({ id, nbUnread, lastMessage }) =>
          nbUnread > 0 && last.has(id) && (last.get(id) ?? lastMessage.id) === lastMessage.id,
      );
      if (left.length > 0) await MessageClient.markReadMessage(left.map(({ id }) => id));
      return true;
    },
  });
}

/** Tells the server that conversations were read. Whoever asks for it tells when that fails. */
export async function markRead(roomIds: readonly string[]): Promise<void> {
  const before = roomIds.map((id) => [id, rooms.get(id)?.nbUnread ?? 0] as const);
  await atOnce(
    () => send(roomIds),
    (isRead) => {
      for (const [id, nbUnread] of before) rooms.change(id, { nbUnread: isRead ? 0 : nbUnread });
    },
  );
  void unreadCountsViewModelProvider.read().count();
}
