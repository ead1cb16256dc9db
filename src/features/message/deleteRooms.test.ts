import { expect, test, vi } from "vitest";
import { messagesFor, sendMessage } from "../../../backend/rooms.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { deleteRooms } from "./deleteRooms.ts";
import { ListMessageViewModel } from "./list/ListMessageViewModel.ts";
import { MessageClient } from "./MessageClient.ts";

const REQUEST = "message/delete-room";

test("what is written after a deletion whose answer got lost stays, also when its user tries again", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  const { list } = new ListMessageViewModel();
  await list.reload();
  const deleted = world.rooms.filter(({ id }) => list.state.items!.slice(0, 2).some((shown) => shown.id === id));
  const left = () => deleted.map((room) => messagesFor(room, lan).map(({ content }) => content));
  const write = (content: string) =>
    sendMessage(world, { from: deleted[0]!.members.find((one) => one !== lan)!, to: lan, content });
  const look = vi.spyOn(MessageClient, "getMessage");
  const ids = deleted.map(({ id }) => id);

  // Nor can anybody look at once.
  look.mockRejectedValueOnce(new Error("no connection"));
  world.switches.faults = [{ path: REQUEST, losesAnswer: true, times: 1 }];
  await expect(deleteRooms(ids)).rejects.toThrow();
  write("Alo");
  await deleteRooms(ids);
  expect(left()).toEqual([["Alo"], []]);

  await list.renew();
  world.switches.faults = [{ path: REQUEST, losesAnswer: true, times: 1 }];
  look.mockImplementationOnce(async (...asked) => {
    write("Còn đó không?");
    return MessageClient.getMessage(...asked);
  });
  await deleteRooms([ids[0]!]);
  expect(left()).toEqual([["Còn đó không?"], []]);

  // What was never done isn't taken for done.
  await list.renew();
  world.switches.faults = [{ path: REQUEST, status: 503, times: 1 }];
  await expect(deleteRooms([ids[0]!])).rejects.toThrow();
  expect(left()).toEqual([["Còn đó không?"], []]);
});
