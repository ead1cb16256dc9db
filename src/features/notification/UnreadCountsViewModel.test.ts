import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { unreadCountsViewModelProvider } from "./UnreadCountsViewModel.ts";

test("notifications and messages are counted apart, once for all who ask together", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const notices = world.noticesOf(world.person("lan")!);
  notices.forEach((notice, index) => (notice.read = index >= 5));
  const counts = unreadCountsViewModelProvider.read();
  const asked = vi.spyOn(globalThis, "fetch");
  await Promise.all([counts.count(), counts.count()]); // a push message is heard by the whole app and by the list
  expect(asked).toHaveBeenCalledTimes(2);
  expect(unreadCountsViewModelProvider.read().state).toEqual({ notifications: 5, messages: 2 });
});

test("an older answer that arrives late changes nothing", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const counts = unreadCountsViewModelProvider.read();
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults.push({
    path: "notification/count-unread",
    status: 200,
    body: { nbUnread: 7 },
    until,
    times: 1,
  });
  const first = counts.count();
  await vi.waitUntil(() => world.switches.faults.length === 0);
  for (const notice of world.noticesOf(world.person("lan")!)) notice.read = true;
  await counts.count();
  answer();
  await first;
  expect(counts.state.notifications).toBe(0);
});
