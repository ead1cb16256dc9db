import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { sendMessage } from "../../../../backend/rooms.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { answersUnderWay } from "../../../core/timing/underWay.ts";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { chatEvents } from "../chatEvents.ts";
import { deleteRooms } from "../deleteRooms.ts";
import { MessageClient } from "../MessageClient.ts";
import { rooms } from "../records.ts";
import type { Conversation } from "../routes.ts";
import { DetailMessageViewModel } from "./DetailMessageViewModel.ts";
import { outboxProvider } from "./Outbox.ts";

beforeEach(() => {
  vi.stubGlobal("addEventListener", vi.fn());
  vi.stubGlobal("document", { hidden: false, addEventListener: vi.fn(), removeEventListener: vi.fn() });
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** Closes the conversations that a test has opened. */
const leaves: (() => void)[] = [];
afterEach(() => {
  for (const leave of leaves.splice(0)) leave();
});

async function opened(conversation: Conversation) {
  const model = new DetailMessageViewModel(conversation);
  leaves.push(model.listen(() => true));
  await model.list.reload();
  return model;
}

/** Somebody writes, and the push about it arrives. */
function write(world: World, from: string, to: string, content: string) {
  const [one, other] = [world.person(from)!, world.person(to)!];
  const [room, message] = sendMessage(world, { from: one, to: other, content });
  const push = () =>
    chatEvents.broadcast({ type: "ON_MESSAGE", roomId: room.id, messageId: message.id, userId: one.id });
  return { push, room, message };
}

/** Whether Lan has read all of what came there. */
const isRead = (world: World, { room }: ReturnType<typeof write>) =>
  room.read.get(world.person("lan")!) === room.messages.length;

const texts = ({ list }: DetailMessageViewModel) => list.state.items?.map(({ content }) => content);
const lastOf = (model: DetailMessageViewModel, count: number) => texts(model)?.slice(-count);

test("each message shows once and in its order, also one that is pushed while its page is on the way", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = new DetailMessageViewModel({ userId: "2" });
  leaves.push(model.listen(() => true));
  const first = write(world, "quan", "lan", "một");
  const loading = model.list.reload();
  first.push();
  write(world, "quan", "lan", "hai").push();
  await loading;
  write(world, "quan", "lan", "ba").push();
  await vi.waitUntil(() => lastOf(model, 1)?.[0] === "ba");
  expect(lastOf(model, 3)).toEqual(["một", "hai", "ba"]);
  expect(new Set(model.list.state.items?.map(({ id }) => id)).size).toBe(model.list.state.items?.length);
  // What is looked at is read.
  await vi.waitUntil(() => isRead(world, first));
});

test("what comes after a conversation was left isn't read", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  new DetailMessageViewModel({ userId: "3" }).listen(() => true)();
  const later = write(world, "nangam", "lan", "Lan đâu rồi?");
  later.push();
  await opened({ userId: "4" });
  const looked = write(world, "ha", "lan", "Chào Lan");
  looked.push();
  await vi.waitUntil(() => isRead(world, looked));
  await answersUnderWay();
  expect(isRead(world, later)).toBe(false);
});

test("messages of two people in the same second stand as the server has them, whichever came here first", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2" });
  const { push, room, message } = write(world, "quan", "lan", "Chiều đi nhé?");
  outboxProvider.read().sendReady("2", "Vâng");
  await vi.waitUntil(() => lastOf(model, 1)?.[0] === "Vâng");
  Object.assign(message, { created: room.messages.at(-1)!.created });
  push();
  await vi.waitUntil(() => lastOf(model, 2)?.includes("Chiều đi nhé?"));
  await vi.waitUntil(() => model.list.state.loading === undefined && lastOf(model, 1)?.[0] === "Vâng");
  expect(lastOf(model, 2)).toEqual(["Chiều đi nhé?", "Vâng"]);
});

test("a first message reaches the conversation that was empty; only the server's refusal means that it is", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.switches.faults = [{ path: "message/get-room", status: 500, times: 1 }];
  const model = await opened({ userId: "4" });
  expect(model.list.state).toMatchObject({ items: undefined, failed: "first" });
  await model.list.retry();
  expect(texts(model)).toEqual([]);
  write(world, "ha", "lan", "Chào Lan").push();
  await vi.waitUntil(() => texts(model)?.length === 1);
});

test("where an older part is read, new messages come with the newer pages", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { messages } = world.rooms.find(({ members }) => members.includes(world.person("quan")!))!;
  const model = await opened({ userId: "2", messageId: messages[10]!.id });
  expect(model.list.state.items?.some(({ id }) => id === messages[10]!.id)).toBe(true);
  write(world, "quan", "lan", "mới").push();
  while (!model.list.state.ended) {
    expect(texts(model)).not.toContain("mới");
    await model.list.more();
  }
  expect(model.list.state.items?.slice(-2).map(({ id }) => id)).toEqual(messages.slice(-2).map(({ id }) => id));
});

test("who answers while an older part is read sees the answer", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { messages } = world.rooms.find(({ members }) => members.includes(world.person("quan")!))!;
  const model = await opened({ userId: "2", messageId: messages[10]!.id });
  outboxProvider.read().sendReady("2", "Giờ mới thấy");
  await vi.waitUntil(() => lastOf(model, 1)?.[0] === "Giờ mới thấy");
  expect(model.list.state.opensAt?.key).toBe(messages.at(-1)!.id);
  expect(texts(model)?.filter((text) => text === "Giờ mới thấy")).toHaveLength(1);
});

test("a conversation that is known by its room alone finds out whom it is with", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const room = world.rooms.at(-2)!; // on the second page of Lan's conversations
  world.switches.faults = [{ path: "message/search-account", status: 500, times: 1 }];
  const model = await opened({ userId: "1", roomId: room.id }); // as an own message that was found names its sender
  expect(model.list.state.failed).toBe("first"); // else nobody could answer, nor try again
  await model.list.retry();
  expect(model.state.userId).toBe(room.members[1].id);
});

test("a conversation that has been deleted can begin anew from an old notification", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { room, message } = write(world, "ha", "lan", "Chào Lan");
  message.deletedBy.add(world.person("lan")!);
  const model = await opened({ userId: "4", roomId: room.id, messageId: message.id });
  expect(texts(model)).toEqual([]);
  write(world, "ha", "lan", "Lan ơi").push();
  await vi.waitUntil(() => texts(model)?.[0] === "Lan ơi");
});

test("an old notification leads to what the two write now, in whatever room", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2", roomId: "deleted", messageId: "deleted-1" });
  expect(texts(model)).toHaveLength(30);
  // It may change once more while the conversation is open.
  const newMessage = await MessageClient.sendMessage("mới", "2");
  chatEvents.broadcast({ type: "ON_MESSAGE_SENT", userId: "2", roomId: "another", newMessage });
  expect(lastOf(model, 1)).toEqual(["mới"]);
});

test("what is deleted leaves the same conversation wherever else it is open", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [beneath, model] = [await opened({ userId: "2" }), await opened({ userId: "2" })];
  const last = model.list.state.items!.at(-1)!;
  await MessageClient.deleteMessageContent(last.id);
  model.remove(last);
  expect(beneath.list.state.items).toEqual(model.list.state.items);
  // It may have been there before the answer that tells that it was sent.
  chatEvents.broadcast({ type: "ON_MESSAGE_SENT", userId: "2", roomId: model.state.roomId!, newMessage: last });
  expect(model.list.state.items).not.toContain(last);
  await deleteRooms([model.state.roomId!]);
  await vi.waitUntil(() => texts(beneath)?.length === 0);
});

test("a message that is deleted once its conversation was left ends that no more", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2" });
  const [before, last] = model.list.state.items!.slice(-2);
  model.dispose();
  model.remove(last!);
  expect(rooms.get(model.state.roomId!)!.lastMessage).toBe(before);
});

test("texts are sent one after the other, and come back in their order when one is refused", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2" });
  const outbox = outboxProvider.read();
  const send = (text: string) => {
    outbox.type("2", text);
    outbox.sendTyped("2");
  };
  world.switches.faults = [{ path: "message", delay: 50, times: 1 }];
  send("một");
  send("hai");
  expect(outbox.state.typed["2"]).toBe("");
  await vi.waitUntil(() => lastOf(model, 1)?.[0] === "hai");
  expect(lastOf(model, 2)).toEqual(["một", "hai"]);

  // A hasty thumb thanks once.
  for (let tap = 0; tap < 2; tap++) outbox.sendReady("2", "Cảm ơn");
  await vi.waitUntil(() => outbox.state.sending.length === 0);
  expect(lastOf(model, 2)).toEqual(["hai", "Cảm ơn"]);

  world.switches.faults = [{ path: "message", status: 500, times: 1 }];
  send("ba");
  send("bốn");
  outbox.type("2", "năm");
  await vi.waitUntil(() => outbox.state.typed["2"] !== "năm");
  expect(outbox.state.typed["2"]).toBe("ba\nbốn\nnăm");
  expect(lastOf(model, 1)).toEqual(["Cảm ơn"]);
});

test("an answer brings along what its reader has written on another phone", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2" });
  write(world, "lan", "quan", "Anh đến chưa?");
  write(world, "quan", "lan", "Rồi em").push();
  await vi.waitUntil(() => lastOf(model, 2)?.join() === "Anh đến chưa?,Rồi em");
});

test("a message that the network kept back comes by itself", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2" });
  world.switches.faults = ["details-message", "history"].map((part) => ({
    path: `message/${part}`,
    status: 504,
    times: 1,
  }));
  write(world, "quan", "lan", "một").push();
  await vi.waitUntil(() => lastOf(model, 1)?.[0] === "một");
});

test("who was blocked on another phone is no new contact, once a message is refused", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = await opened({ userId: "2" });
  world.blocks.add("1", "2");
  outboxProvider.read().sendReady("2", "Vâng");
  await vi.waitUntil(() => texts(model)?.length === 0);
  expect(model.state.partner?.blocked).toBe(true);
  world.blocks.remove("1", "2");
  await model.list.reload();
  expect(texts(model)).not.toEqual([]);
  expect(model.state.partner?.blocked).toBeFalsy();
});
