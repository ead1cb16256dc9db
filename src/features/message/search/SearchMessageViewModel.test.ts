import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { newBlock } from "../../profile/follows.ts";
import { chatEvents } from "../chatEvents.ts";
import type { MessageDetail, MessageModel } from "../records.ts";
import { SearchMessageViewModel } from "./SearchMessageViewModel.ts";

const namesOf = ({ people }: SearchMessageViewModel) => people.state.items?.map(({ user }) => user.fullname);

test("only the newest search counts, and one that fails shows nothing of the former", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const quan = world.person("quan")!.fullname;
  const model = new SearchMessageViewModel();
  world.switches.faults = [{ path: "message/search-account", delay: 100, times: 1 }];
  model.onFieldSubmitted(""); // nothing to look for
  model.clickItemHistory("a");
  model.clickItemHistory(` ${quan} `);
  await vi.waitUntil(() => namesOf(model), 5000);
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(namesOf(model)).toEqual([quan]);

  world.switches.faults = [{ path: "message/search-account", status: 500, times: 1 }];
  model.clickItemHistory("b");
  await vi.waitUntil(() => model.people.state.failure, 5000);
  expect(namesOf(model)).toBeUndefined();
});

test("typing asks once, after the last letter, and clearing the field calls that off", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = new SearchMessageViewModel();
  const search = vi.spyOn(model.people, "reload");
  vi.useFakeTimers();
  for (const text of ["s", "sá", "sách"]) model.onChangeKeyword(text);
  vi.advanceTimersByTime(299);
  expect(search).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(search).toHaveBeenCalledTimes(1);
  expect(model.state.keyword).toBe("sách");
  model.onChangeKeyword("sách cũ");
  model.onChangeKeyword("");
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  expect(search).toHaveBeenCalledTimes(1);
  expect(model.state.keyword).toBe("");
});

test("what was looked for is remembered once, the newest first, and forgotten for good", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = new SearchMessageViewModel();
  for (const text of [" sách ", "Sách", "sách", "👨‍👩‍👧".repeat(60)]) model.onFieldSubmitted(text);
  expect(model.state.histories).toEqual(["👨‍👩‍👧".repeat(50), "sách", "Sách"]);
  model.deleteItemHistory("Sách");
  expect(new SearchMessageViewModel().state.histories).toEqual(["👨‍👩‍👧".repeat(50), "sách"]);
});

test.each([
  ["deleted", ({ id }: MessageModel) => chatEvents.broadcast({ type: "ON_ROOM_DELETED", roomIds: [id] })],
  ["with somebody who is blocked", ({ user }: MessageModel) => newBlock.broadcast(user.id)],
])("a conversation that is %s leaves what was found, with all its messages", async (_, tell) => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const model = new SearchMessageViewModel();
  model.listen();
  model.clickItemHistory("n");
  await vi.waitUntil(() => model.people.state.items && model.messages.state.items);
  const isOf = (room: MessageModel) => (message: MessageDetail) => message.roomId === room.id;
  const gone = model.people.state.items!.find((room) => model.messages.state.items!.some(isOf(room)))!;
  world.switches.faults = [{ path: "message/search", status: 500 }]; // nobody else has to tell
  tell(gone);
  expect(model.messages.state.items!.some(isOf(gone))).toBe(false);
  expect(model.people.state.items).not.toContain(gone);
});
