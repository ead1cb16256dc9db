import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { loadNotifySetting, notifySettings, onSwitchNotifyChange } from "./notifySettings.ts";

test("the switch shows what the server has, whatever fails and however quickly one taps", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  const room = world.rooms[0]!;
  const shown = () => notifySettings.get(room.id)?.enableNotify;
  const isHeard = () => !room.mutedBy.has(lan);

  world.switches.faults = [{ path: "message/check-notification", status: 500, times: 1 }];
  await loadNotifySetting(room.id);
  await onSwitchNotifyChange(room.id, true); // only reads
  expect([shown(), isHeard()]).toEqual([true, true]);

  await Promise.all([false, true, false].map((value) => onSwitchNotifyChange(room.id, value)));
  expect([shown(), isHeard()]).toEqual([false, false]);

  world.switches.faults = [{ path: `message/${room.id}/setting`, status: 500, times: 1 }];
  await onSwitchNotifyChange(room.id, true);
  expect([shown(), isHeard()]).toEqual([false, false]);
});
