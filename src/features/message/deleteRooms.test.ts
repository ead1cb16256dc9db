/*
 * Runs `deleteRooms` against a backend in the same process, to prove that no message is deleted
 * before its user could see it. Each test loads Lan's list, lets something happen on the server
 * that her phone isn't told of, and then deletes. False means that news was shown first and
 * nothing deleted; a second call then goes through. Faults switched on in the backend stand for a
 * refused history and for lost answers.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { messagesFor, sendMessage } from "../../../backend/rooms.ts";
import type { Fault } from "../../../backend/switches.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { deleteRooms, seenIn } from "./deleteRooms.ts";
import { ListMessageViewModel } from "./list/ListMessageViewModel.ts";
import { rooms } from "./records.ts";

beforeEach(() => vi.spyOn(console, "warn").mockImplementation(() => {}));

/** Lan's first two conversations, as her phone shows them. No push tells it of anything. */
async function listed(world: World) {
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  const { list } = new ListMessageViewModel();
  await list.reload();
  const ids = list.state.items!.slice(0, 2).map(({ id }) => id);
  // Keeps the order of `ids`, so `found[0]` is the conversation of `ids[0]`, the one that `write`
  // writes in.
  const found = ids.map((id) => world.rooms.find((room) => room.id === id)!);
  return {
    list,
    ids,
    // Reads the backend's own rooms, not the phone's records, so it tells what was really deleted.
    left: () => found.map((room) => messagesFor(room, lan).map(({ content }) => content)),
    write: (content: string, by: "partner" | "lan" = "partner") => {
      const partner = found[0]!.members.find((one) => one !== lan)!;
      const [from, to] = by === "lan" ? [lan, partner] : [partner, lan];
      sendMessage(world, { from, to, content });
    },
  };
}

test.each(["partner", "lan"] as const)("what %s has written since the list was loaded shows first", async (by) => {
  await using world = await startBackend();
  const { ids, left, write } = await listed(world);
  const before = left();
  write("Alo", by);
  // The record on the phone still ends with the older message, so "Alo" isn't among what was seen.
  // This holds for Lan's own words too, as if written on another phone.
  expect(await deleteRooms(ids)).toBe(false);
  expect(left()).toEqual([[...before[0]!, "Alo"], before[1]]);
  expect(rooms.get(ids[0]!)!.lastMessage.content).toBe("Alo");
  expect(await deleteRooms(ids)).toBe(true);
  expect(left()).toEqual([[], []]);
});

test("what has only shown beneath the page that a conversation is deleted from shows first", async () => {
  await using world = await startBackend();
  const { list, ids, left, write } = await listed(world);
  const [id] = ids as [string];
  // Taken before "Alo" comes. The renewal below puts "Alo" into the record, so the default of
  // `deleteRooms` would count it as seen although a question covered the list.
  const seen = seenIn([id]);
  write("Alo");
  await list.renew();
  expect([await deleteRooms([id], seen), left()[0]!.at(-1)]).toEqual([false, "Alo"]);
  // `seen` still lacks "Alo", but the first call has noted it as shown, and that is enough for the
  // second.
  expect([await deleteRooms([id], seen), left()[0]]).toEqual([true, []]);
});

test("whoever deletes all conversations has the server asked once for all that is new, not for each", async () => {
  await using world = await startBackend();
  const { ids, left, write } = await listed(world);
  // With the history refused, both calls must get by with the one searched list, which already
  // holds the newest message of both conversations.
  world.switches.faults = [{ path: "message/history", status: 429 }];
  write("Alo");
  expect(await deleteRooms(ids)).toBe(false);
  expect(await deleteRooms(ids)).toBe(true);
  expect(left()).toEqual([[], []]);
});

test("a conversation whose last message was deleted on another phone has nothing new", async () => {
  await using world = await startBackend();
  const { ids, left, write, list } = await listed(world);
  write("Alo");
  await list.renew();
  const room = world.rooms.find(({ id }) => id === ids[0])!;
  // The server now ends the conversation with a message older than the "Alo" in the phone's
  // record. `showNews` takes nothing older than what is shown for news, so the first call deletes.
  room.messages.at(-1)!.deletedBy.add(world.person("lan")!);
  expect(await deleteRooms(ids)).toBe(true);
  expect(left()).toEqual([[], []]);
});

test("what is written after a deletion whose answer got lost stays, also when its user tries again", async () => {
  await using world = await startBackend();
  const { ids, left, write, list } = await listed(world);
  const fault = { path: "message/delete-room", times: 1 };
  // The getter runs when the backend reads the switch, in the midst of the deletion request. That
  // places the new message between the deletion and the lost answer, where no step of the test
  // itself could put it.
  const losing = (content: string, ...others: Fault[]) => ({
    ...fault,
    get losesAnswer() {
      write(content);
      world.switches.faults.push(...others);
      return true;
    },
  });

  world.switches.faults = [losing("Alo")];
  // With the answer lost, `find` looks for the last messages known before the deletion. They are
  // gone, so it counts as done and isn't sent again, which would take "Alo" along.
  expect(await deleteRooms(ids)).toBe(true);
  expect(left()).toEqual([["Alo"], []]);

  // Nor can anybody look at once.
  await list.renew();
  // Now the look at the history fails as well, so nobody knows whether the deletion happened and
  // the call rejects. The next try finds the new message, shows it and deletes nothing.
  world.switches.faults = [losing("Còn đó không?", { path: "message/history", status: 503, times: 1 })];
  await expect(deleteRooms(ids)).rejects.toMatchObject({ isLost: true });
  expect(await deleteRooms(ids)).toBe(false);
  expect(left()).toEqual([["Còn đó không?"], []]);

  // What was never done isn't taken for done.
  world.switches.faults = [{ ...fault, status: 503 }];
  // This fault has a status and no `losesAnswer`: the deletion was refused, so the messages still
  // stand and the call must fail.
  await expect(deleteRooms(ids)).rejects.toThrow();
  expect(left()).toEqual([["Còn đó không?"], []]);
});
