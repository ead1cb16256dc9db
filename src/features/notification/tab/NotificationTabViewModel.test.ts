import { test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { lookAgain } from "../../../core/state/lookAgain.ts";
import { unreadCountsViewModelProvider } from "../UnreadCountsViewModel.ts";
import { notificationTabProvider } from "./NotificationTabViewModel.ts";

test("a notification that the network kept back comes by itself, and is counted", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const [model, counts] = [notificationTabProvider.read(), unreadCountsViewModelProvider.read()];
  await Promise.all([model.list.reload(), counts.count()]);
  const { notifications } = counts.state;
  const stop = lookAgain.sub(() => void model.list.renew()); // as rows on a screen do

  world.notify("1", { type: "USER_FOLLOW_ADD_LINK", title: "Mới" });
  world.switches.faults = [{ path: "notification", status: 504 }];
  await Promise.all([model.renewList(), counts.count()]);
  const before = model.list.state.items!.length;
  world.switches.faults = [];
  await vi.waitUntil(() => model.list.state.items!.length > before, 3000);
  await vi.waitUntil(() => counts.state.notifications > notifications);
  stop();
});
