import { expect, test } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { unreadCountsViewModelProvider } from "./UnreadCountsViewModel.ts";

test("notifications and messages are counted apart", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const notices = world.noticesOf(world.person("lan")!);
  notices.forEach((notice, index) => (notice.read = index >= 5));
  await unreadCountsViewModelProvider.read().count();
  expect(unreadCountsViewModelProvider.read().state).toEqual({ notifications: 5, messages: 2 });
});
