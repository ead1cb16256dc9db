import { isValidElement } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { announcements } from "../../../backend/announcements.ts";

const opened = vi.hoisted(() => vi.fn<(url: string) => void>());
vi.mock(import("../../platform/openOutside.ts"), async (original) => ({
  ...(await original()),
  openOutside: async (url) => opened(url),
}));

const DAY = 86_400_000;

interface Dialog {
  readonly forceUpdate?: boolean;
  readonly photos?: readonly string[];
  readonly onUpdate?: (now: boolean, close: () => void) => void;
  readonly onClick?: (close: () => void) => void;
}

/** How the user leaves a dialog: by its mark, or by what it offers. */
type Leave = "close" | "later" | "update" | "follow";

function nameOf({ onUpdate, onClick, forceUpdate }: Dialog): string {
  if (onUpdate) return forceUpdate ? "forced" : "version";
  return onClick ? "popup" : "release";
}

/** A phone whose app is started several times; what it stores stays. */
function phone() {
  const stored = new Map<string, string>();
  return async (config: Record<string, unknown>, leave: Leave = "close") => {
    vi.resetModules();
    const { startBackend } = await import("../../../backend/testing.ts");
    const { openPreferences } = await import("../../core/stores.ts");
    const { navigator } = await import("../../core/navigator.ts");
    const { onCheckVersion } = await import("./announcements.ts");
    await openPreferences({
      readAll: async () => Object.fromEntries(stored),
      write: async (key, text) => void stored.set(key, text),
      remove: async (key) => void stored.delete(key),
    });
    navigator.open(null, { name: "/main_menu" });
    const world = await startBackend();
    world.switches.config = config;

    const shown: string[] = [];
    navigator.watch(() => {
      const { element, route } = navigator.snapshot().at(-1)!;
      if (route.kind !== "dialog" || !isValidElement<Dialog>(element)) return;
      const dialog = element.props;
      shown.push(nameOf(dialog));
      queueMicrotask(() => {
        if (leave === "follow" && dialog.onClick) dialog.onClick(() => route.close());
        else if (leave !== "close" && dialog.onUpdate) dialog.onUpdate(leave === "update", () => route.close());
        else route.close();
      });
    });
    return {
      shown,
      navigator,
      /** The home tab starts; gives what it announced. */
      home: async () => {
        const from = shown.length;
        await onCheckVersion();
        return shown.slice(from);
      },
      [Symbol.asyncDispose]: () => world[Symbol.asyncDispose](),
    };
  };
}

afterEach(() => {
  opened.mockReset();
  vi.useRealTimers();
});

const both = (one: keyof typeof announcements, other: keyof typeof announcements) => ({
  ...announcements[one](),
  ...announcements[other](),
});

test.each<[string, ...[config: () => object, leave: Leave, daysLater: number, announced: string[]][]]>([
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
    [() => both("release-notes", "popup"), "close", 0, ["release", "popup"]],
    [() => both("release-notes", "popup"), "follow", 1, ["popup"]],
    [() => both("release-notes", "popup"), "follow", 1, []],
    [
      () => ({ ...announcements["release-notes"](), popup: { ...announcements.popup().popup, id: "next" } }),
      "close",
      1,
      ["popup"],
    ],
  ],
  [
    "a pop-up that comes without a version, always",
    [announcements.popup, "follow", 0, ["popup"]],
    [announcements.popup, "close", 1, ["popup"]],
  ],
])("the home tab announces %s", async (_, ...starts) => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const start = phone();
  for (const [config, leave, daysLater, announced] of starts) {
    vi.setSystemTime(Date.now() + daysLater * DAY);
    await using app = await start({ ...config() }, leave);
    expect(await app.home()).toEqual(announced);
  }
});

test("the optional announcements come once in a run", async () => {
  await using app = await phone()(both("new-version", "popup"));
  expect(await app.home()).toEqual(["version", "popup"]);
  expect(await app.home()).toEqual([]);
});

test("nothing is announced over the splash", async () => {
  await using app = await phone()(announcements.popup());
  const splash = app.navigator.open(null, { kind: "overlay", name: "/splash" });
  const fetched = vi.spyOn(console, "debug");
  const announced = app.home();
  await vi.waitFor(() => expect(fetched).toHaveBeenCalledWith("Config: ", expect.anything()));
  expect(app.shown).toEqual([]);
  splash.close();
  expect(await announced).toEqual(["popup"]);
});

test("a forced update comes alone, at every start of the home tab, also without pictures", async () => {
  const { version } = announcements["forced-update"]();
  await using app = await phone()({ ...announcements.popup(), version: { ...version, photos: null } });
  expect(await app.home()).toEqual(["forced"]);
  expect(await app.home()).toEqual(["forced"]);

  const overtaken = app.home();
  await Promise.all([overtaken, app.home()]);
  expect(app.shown).toEqual(["forced", "forced", "forced"]);
});

test.each([
  ["tavrek://transfer/1", ["tavrek://transfer/1"]],
  ["example.org/winter", ["https://example.org/winter"]],
  ["javascript:alert(1)", []],
  ["intent://scan/#Intent;end", []],
  [null, []],
])("a pop-up that leads out of the app to %s", async (link, addresses) => {
  const popup = { ...announcements.popup().popup, type: "DEEPLINK_APP", link };
  await using app = await phone()({ popup }, "follow");
  expect(await app.home()).toEqual(["popup"]);
  await vi.waitFor(() => expect(opened.mock.calls.flat()).toEqual(addresses));
});
