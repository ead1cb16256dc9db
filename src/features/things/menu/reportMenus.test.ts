import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import type { PostedObject } from "../feedObjects.ts";
import { showMenuReportPost, showMenuReportRoomChat, showMenuReportUser } from "./reportMenus.tsx";

vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

/** Answers each sheet as it comes; the last answer may be to leave it. */
async function answer(asking: Promise<void>, ...answers: unknown[]): Promise<void> {
  for (const each of answers) {
    await vi.waitFor(() => expect(navigator.top?.kind).toBe("sheet"));
    navigator.top!.close(each);
    await Promise.resolve();
  }
  await asking;
  navigator.top?.close();
}

test("a report goes to what it is about, and nowhere when it is left half-way", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  const room = world.rooms.find(({ members, messages }) => members.includes(lan) && messages.length > 0)!.id;
  const posted = (kind: string, id: string) => showMenuReportPost({ kind, record: { id } } as PostedObject);
  for (const [thingId, report] of [
    ["p1", () => posted("post", "p1")],
    ["c1", () => posted("donateTarget", "c1")],
    ["e1", () => posted("event", "e1")],
    ["m1", () => posted("milestone", "m1")],
    [room, () => showMenuReportRoomChat(room)],
    ["3", () => showMenuReportUser({ id: "3" })],
  ] as const) {
    await answer(report(), undefined);
    await answer(report(), "SPAM", undefined);
    expect(world.reports).toEqual([]);
    await answer(report(), "SPAM", true);
    expect(world.reports.splice(0)).toMatchObject([{ thingId, reasonCode: "SPAM" }]);
  }
});

test("a complaint counts once, and whose answer got lost decides whether to send it again", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  world.switches.faults = [{ path: "", losesAnswer: true, times: 1 }];
  await answer(showMenuReportUser({ id: "3" }), "SPAM", true);
  expect(world.reports).toHaveLength(1);
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("report-post-menu.may-have-arrived"));
});

test("who has gone on to something else isn't taken away from it by blocking whom they have reported", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const whenBlocked = vi.fn();
  const block = async () => {
    const { onOk } = vi.mocked(showGeneralDialog).mock.lastCall![0];
    await onOk!(() => {});
  };
  const report = (id: string) => answer(showMenuReportUser({ id }, whenBlocked), "SPAM", true);
  await report("3");
  await block();
  expect(whenBlocked).toHaveBeenCalledOnce();

  let arrive = () => {};
  const until = new Promise<void>((resolve) => (arrive = resolve));
  world.switches.faults = [{ path: "user/4/report", until, times: 1 }];
  const reported = report("4");
  await vi.waitUntil(() => world.switches.faults.length === 0);
  navigator.open(null);
  arrive();
  await reported;
  await block();
  expect(whenBlocked).toHaveBeenCalledOnce();
});
