/*
 * Tests the list of conversations together with the backend, the shared records and the event
 * channels. Each test signs Lan in, opens a listening model and loads it; then it changes
 * something on the server and tells the app by an event, or calls the model directly. Events start
 * renewals that nobody awaits, so tests wait until the list shows the outcome. Faults stand for
 * failed, delayed or lost answers.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { sendMessage } from "../../../../backend/rooms.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { pushedMessage } from "../../notification/NotificationService.tsx";
import { blockUser } from "../../things/menu/blockUser.ts";
import { chatEvents } from "../chatEvents.ts";
import { rooms } from "../records.ts";
import { ListMessageViewModel } from "./ListMessageViewModel.ts";

// `listen` registers for "online" on the global object. The stub takes that and never fires, so no
// renewal comes from there and each one in a test has a cause in the test.
beforeEach(() => {
  vi.stubGlobal("addEventListener", vi.fn());
  vi.stubGlobal("document", { hidden: false, addEventListener: vi.fn(), removeEventListener: vi.fn() });
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/**
 * Listens before it loads, as events that come while the first page is under way would otherwise
 * be missed.
 */
async function opened(): Promise<ListMessageViewModel> {
  const model = new ListMessageViewModel();
  model.listen();
  await model.list.reload();
  return model;
}

const idsOf = ({ list }: ListMessageViewModel) => list.state.items!.map(({ id }) => id);
/**
 * Lan's conversations in the backend's own order, which isn't that of the list; compare them
 * sorted.
 */
const roomIdsOf = (world: World) =>
  world.rooms.filter(({ members }) => members.includes(world.person("lan")!)).map(({ id }) => id);

/** Somebody writes to Lan, and the push about it arrives. */
function write(world: World, from: string): string {
  const [room, message] = sendMessage(world, { from: world.person(from)!, to: world.person("lan")!, content: "mới" });
  chatEvents.broadcast({ type: "ON_MESSAGE", roomId: room.id, messageId: message.id, userId: world.person(from)!.id });
  return room.id;
}

test("whoever writes comes first, with what is unread; picks and what is deleted follow the conversation", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  const [first, second, third] = idsOf(model) as [string, string, string];
  model.clickEditOrDone();
  model.onCheckedChange(second);
  const fromHa = write(world, "ha"); // a first message
  // The event only starts a renewal, so the new row comes some time after `write` has returned.
  await vi.waitUntil(() => idsOf(model)[0] === fromHa);
  write(world, "ha");
  await vi.waitUntil(() => rooms.get(fromHa)?.nbUnread === 2);
  // Ha's second message adds to the same conversation: one row with two unread, and the others
  // keep their order behind it.
  expect(idsOf(model).slice(0, 4)).toEqual([fromHa, first, second, third]);

  // Holds just `second`: the pick goes by id and has stayed although the row moved down by one.
  const { concerned } = model;
  world.switches.faults = [{ path: "message/delete-room", losesAnswer: true, times: 1 }];
  // The answer is lost, yet the conversation is found to be gone, so the deletion is announced as
  // usual. `leave` then drops both the row and its pick, while editing goes on.
  await model.delete(concerned);
  expect(idsOf(model).slice(0, 3)).toEqual([fromHa, first, third]);
  expect(model.state).toEqual({ isEditing: true, selected: [] });
});

test("after deletions no conversation is skipped, and a page that fails takes none away", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  // Takes five rows out of the midst of the list, so all that follow move up by five on the
  // server. Paging on from the old position would skip five conversations.
  const gone = idsOf(model).slice(3, 8);
  await model.delete(gone);
  const kept = idsOf(model);
  world.switches.faults = [{ path: "message/search-account", status: 500, times: 1 }];
  await model.list.more();
  // The failed page adds nothing and takes nothing; `retry` then asks for it again.
  expect(idsOf(model)).toEqual(kept);
  await model.list.retry();
  while (!model.list.state.ended) await model.list.more();
  // Sorted on both sides, since this is about completeness: each conversation left on the server
  // stands in the list exactly once.
  expect(idsOf(model).toSorted()).toEqual(
    roomIdsOf(world)
      .filter((id) => !gone.includes(id))
      .toSorted(),
  );
});

test("a failure keeps the picks; with none picked, all that is shown becomes read", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  const unread = () => idsOf(model).filter((id) => rooms.get(id)!.nbUnread > 0);
  model.clickEditOrDone();
  model.onCheckedChange(idsOf(model)[4]!);
  // Marking fails once, so that the later attempt can succeed; the fault for deleting has no such
  // limit.
  world.switches.faults = [
    { path: "message/mark-read", status: 500, times: 1 },
    { path: "message/delete-room", status: 500 },
  ];
  await model.clickRead();
  await model.delete(model.concerned);
  // The pick survives in two ways: `clickRead` clears it first and puts it back on failure, while
  // `delete` never touches it unless a deletion is announced.
  expect(model.state.selected).toEqual([idsOf(model)[4]]);
  expect(unread()).not.toEqual([]);
  // A second change of the same row unpicks it, so `concerned` now means all rows shown.
  model.onCheckedChange(idsOf(model)[4]!);
  await model.clickRead();
  expect(unread()).toEqual([]);
});

test("a failure leaves alone what was picked since", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  const [first, second] = idsOf(model) as [string, string];
  model.clickEditOrDone();
  model.onCheckedChange(first);
  let answer = () => {};
  // Holds back the server's answer until `answer` is called, which leaves time to pick another row
  // while the marking is under way.
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "message/mark-read", status: 500, until }];
  // Not awaited: `clickRead` runs up to its first wait at once and has emptied the picks by the
  // time `second` is picked.
  const marking = model.clickRead();
  model.onCheckedChange(second);
  answer();
  await marking;
  // When the failure arrives, the picks aren't empty, so `first` isn't put back; doing so would
  // overwrite the user's newer choice.
  expect(model.concerned).toEqual([second]);
});

test("a thank-you card shows at once, although no message tells of it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  const [from, to] = [world.person("ha")!, world.person("lan")!];
  const [{ id }] = sendMessage(world, { from, to, content: "Hà đã ủng hộ 50.000 đồng cho Góc đọc", isSystem: true });
  // No chat event is sent here. The model renews for pushes of other types than a chat message,
  // and that alone brings the card up.
  pushedMessage.broadcast({ type: "OWNER_USER_DONATE" });
  await vi.waitUntil(() => idsOf(model)[0] === id);
});

test("a conversation whose newest message was deleted moves to where it then belongs", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  const before = idsOf(model);
  const room = world.rooms.find(({ id }) => id === before[1])!;
  const [, message] = sendMessage(world, { from: room.members[1], to: world.person("lan")!, content: "mới" });
  await model.list.renew();
  expect(idsOf(model)[0]).toBe(room.id);
  message.deletedBy.add(world.person("lan")!);
  const { lastMessage: replaceMessage } = rooms.get(room.id)!;
  // `onMessage` only asks whether there is a replacement. It finds the row by the deleted id,
  // which is still its last message, and loads the list again, so the order comes from the server.
  chatEvents.broadcast({ type: "ON_MESSAGE_DELETED", roomId: room.id, id: message.id, replaceMessage });
  await vi.waitUntil(() => idsOf(model)[0] === before[0]);
  expect(idsOf(model)).toEqual(before);
});

test("whoever is blocked leaves the conversations, wherever the user has done it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened();
  const [first, second] = model.list.state.items!;
  // The model isn't called here: it learns of the block through `newBlock` and removes the rows
  // whose user has that id.
  await blockUser(first!.user);
  expect(idsOf(model)[0]).toBe(second!.id);
});
