import { isValidElement } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { announcements } from "../../../backend/announcements.ts";
import { startBackend } from "../../../backend/testing.ts";
import { backToMainMenu } from "../../core/navigation/mainMenu.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { clearPreferences } from "../../core/preferences.ts";
import { startRun } from "./announcements.ts";

const opened = vi.fn<(url: string) => void>();
/** As much of a browser's page as it takes to follow a link out of it. */
const page = {
  createElement: () => {
    const link = { href: "", click: () => opened(link.href) };
    return link;
  },
  addEventListener: () => {},
};

const DAY = 86_400_000;

interface Dialog {
  readonly forceUpdate?: boolean;
  readonly onUpdate?: (now: boolean, close: () => void) => void;
  readonly onClick?: (close: () => void) => void;
}

/** How the user leaves a dialog: by its mark, or by what it offers. */
type Leave = "close" | "later" | "update" | "follow";

let leave: Leave = "close";
const shown: string[] = [];

function nameOf({ onUpdate, onClick, forceUpdate }: Dialog): string {
  if (onUpdate) return forceUpdate ? "forced" : "version";
  return onClick ? "popup" : "release";
}

navigator.watch(() => {
  const { element, route } = navigator.snapshot().at(-1)!;
  if (route.kind !== "dialog" || !isValidElement<Dialog>(element)) return;
  const dialog = element.props;
  const close = () => route.close();
  shown.push(nameOf(dialog));
  queueMicrotask(() => {
    if (leave === "follow" && dialog.onClick) dialog.onClick(close);
    else if (leave !== "close" && dialog.onUpdate) dialog.onUpdate(leave === "update", close);
    else close();
  });
});

beforeEach(() => {
  navigator.restart(null, { name: "/main_menu" });
  clearPreferences();
  leave = "close";
  shown.length = 0;
  opened.mockReset();
  vi.stubGlobal("document", page);
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const both = () => ({ ...announcements["release-notes"](), ...announcements.popup() });
const nextPopup = () => ({ ...both(), popup: { ...announcements.popup().popup, id: "next" } });

test.each<[string, ...[config: () => Record<string, unknown>, leave: Leave, daysLater: number, announced: string[]][]]>(
  [
    [
      "the notes of a release, once",
      [announcements["release-notes"], "close", 0, ["release"]],
      [announcements["release-notes"], "close", 1, []],
    ],
    [
      "a new version again and again, until the user wants to be left alone for a week",
      [announcements["new-version"], "close", 0, ["version"]],
      [announcements["new-version"], "later", 1, ["version"]],
      [announcements["new-version"], "later", 6, []],
      [announcements["new-version"], "update", 1, ["version"]],
    ],
    [
      "a pop-up until it has been followed, and then the next one",
      [both, "close", 0, ["release", "popup"]],
      [both, "follow", 1, ["popup"]],
      [both, "follow", 1, []],
      [nextPopup, "close", 1, ["popup"]],
    ],
    [
      "a pop-up that comes without a version, always",
      [announcements.popup, "follow", 0, ["popup"]],
      [announcements.popup, "close", 1, ["popup"]],
    ],
  ],
)("the home tab announces %s", async (_, ...runs) => {
  vi.useFakeTimers({ toFake: ["Date"] });
  await using world = await startBackend();
  for (const [config, leaveBy, daysLater, announced] of runs) {
    vi.setSystemTime(Date.now() + daysLater * DAY);
    world.switches.config = config();
    leave = leaveBy;
    shown.length = 0;
    backToMainMenu();
    await startRun()();
    expect(shown).toEqual(announced);
  }
});

test("the optional announcements come once in a run, and only over the home tab", async () => {
  await using world = await startBackend();
  world.switches.config = { ...announcements["new-version"](), ...announcements.popup() };
  const splash = navigator.open(null, { kind: "overlay", name: "/splash" });
  const login = navigator.open(null, { name: "/login" });
  const homeStarts = startRun();
  const fetched = vi.spyOn(console, "debug");

  const announced = homeStarts();
  await vi.waitFor(() => expect(fetched).toHaveBeenCalledWith("Config: ", expect.anything()));
  expect(shown).toEqual([]);
  splash.close();
  expect(shown).toEqual([]);
  login.close();
  await announced;
  await homeStarts();

  expect(shown).toEqual(["version", "popup"]);
});

test("a forced update comes alone, at every start of the home tab, also without pictures", async () => {
  await using world = await startBackend();
  const { version } = announcements["forced-update"]();
  world.switches.config = { ...announcements.popup(), version: { ...version, photos: null } };
  const homeStarts = startRun();

  await homeStarts();
  await homeStarts();
  expect(shown).toEqual(["forced", "forced"]);

  await Promise.all([homeStarts(), homeStarts()]);
  expect(shown).toHaveLength(3);
});

test.each([
  ["tel:19001234", ["tel:19001234"]],
  ["example.org/winter", ["https://example.org/winter"]],
  ["javascript:alert(1)", []],
  ["intent://scan/#Intent;end", []],
  [null, []],
])("a pop-up that leads out of the app to %s", async (link, addresses) => {
  await using world = await startBackend();
  world.switches.config = { popup: { ...announcements.popup().popup, type: "DEEPLINK_APP", link } };
  leave = "follow";
  await startRun()();
  expect(shown).toEqual(["popup"]);
  await vi.waitFor(() => expect(opened.mock.calls.flat()).toEqual(addresses));
});
