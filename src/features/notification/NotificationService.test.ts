import { expect, test, vi } from "vitest";
import { announcements } from "../../../backend/announcements.ts";
import { exampleOf } from "../../../backend/notices/noticeExamples.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { settings } from "../../core/settings.ts";
import { notifications } from "./notifications.ts";
import { pushedMessage, startListener } from "./NotificationService.tsx";
import { NotificationList } from "./tab/NotificationList.ts";

test("a tapped message is handed on once, marked as read, and opened unless an update is due", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  const data = exampleOf(world, lan, "ACTIVITY_LIKE_POST");
  world.notify(lan.id, data);
  const [notice] = world.noticesOf(lan);
  const list = new NotificationList();
  await list.reload();
  const handed = vi.fn();
  const stop = pushedMessage.sub(handed);

  await startListener({ data: { ...data, notificationId: notice!.id } });
  await vi.waitUntil(() => navigator.top?.name === "/post_detail" && notice!.read);
  expect(handed).toHaveBeenCalledOnce();
  await vi.waitUntil(() => notifications.get(notice!.id)?.read); // also in the list
  list.dispose();
  navigator.top?.close();

  const { version } = announcements["forced-update"]();
  world.switches.config = { version: { ...version, forceUpdateMinVerCode: settings.appBuildVersion + 1 } };
  await configViewModelProvider.read().fetchConfig();
  await vi.waitUntil(() => (world.listeners.get(lan.id)?.size ?? 0) > 0);
  world.notify(lan.id, { ...data, tapped: "true" });
  await vi.waitUntil(() => world.noticesOf(lan)[0]!.read);
  expect(handed).toHaveBeenCalledTimes(2);
  await vi.waitUntil(() => navigator.top?.kind === "dialog"); // which tells of the update
  stop();
});
