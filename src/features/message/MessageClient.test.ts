import { expect, test } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { MessageClient } from "./MessageClient.ts";

const ids = (list: readonly { readonly id: string }[]) => list.map(({ id }) => id);

test("a conversation is read in pages of thirty, in both directions from any message", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { id: roomId, lastMessage } = await MessageClient.getRoomByUser(world.person("quan")!.id);
  const all = ids(world.rooms.find(({ id }) => id === roomId)!.messages.toReversed());

  const newest = await MessageClient.getMessage(roomId);
  expect(newest.list[0]).toEqual(lastMessage);
  expect(newest.previousId).toBeNull();
  const older = await MessageClient.getMessage(roomId, { nextPageId: newest.nextPageId! });
  expect(ids([...newest.list, ...older.list])).toEqual(all.slice(0, 60));
  const oldest = await MessageClient.getMessage(roomId, { nextPageId: older.nextPageId! });
  expect(oldest.nextPageId).toBeNull();

  const around = await MessageClient.getMessage(roomId, { messageId: all[50]! });
  expect(ids(around.list)).toContain(all[50]);
  const newer = await MessageClient.getMessage(roomId, { previousId: around.previousId! });
  expect(ids([...newer.list, ...around.list])).toEqual(all.slice(all.indexOf(newer.list[0]!.id)).slice(0, 60));
});

test("what one deletes is still there for the other, and a new message brings a conversation back", async () => {
  await using world = await startBackend();
  const [lan, quan] = [world.person("lan")!.id, world.person("quan")!.id];
  await signIn(world, "lan");
  const { id } = await MessageClient.getRoomByUser(quan);
  await MessageClient.deleteNotifyMessage([id]);
  await expect(MessageClient.getRoomByUser(quan)).rejects.toThrow();
  expect(ids((await MessageClient.searchMessageAccount("")()).items)).not.toContain(id);

  await signIn(world, "quan");
  expect((await MessageClient.getRoomByUser(lan)).id).toBe(id);
  await MessageClient.sendMessage("Chào Lan", lan);

  await signIn(world, "lan");
  expect((await MessageClient.searchMessageAccount("")()).items[0]).toMatchObject({ id, nbUnread: 1 });
  expect((await MessageClient.getMessage(id)).list).toHaveLength(1);
});
