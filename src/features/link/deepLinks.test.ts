import { beforeEach, expect, test, vi } from "vitest";
import { announcements } from "../../../backend/announcements.ts";
import { startBackend } from "../../../backend/testing.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { settings } from "../../core/settings.ts";
import { handleTapLink } from "../../widgets/handleTapLink.ts";
import { prepareWebPages } from "../../widgets/pages/webPage.ts";
import { openAccountStatement } from "../statement/routes.ts";
import { canHandleDeepLink, handleDeepLink, targetOf } from "./deepLinks.ts";

vi.mock(import("../statement/routes.ts"), { spy: true });

const SITE = settings.web_url;

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test.each([
  [`${SITE}/post/12`, { kind: "post", id: "12" }],
  [`${SITE}/post/12/`, { kind: "post", id: "12" }],
  [`${SITE}//user//lan`, { kind: "user", id: "lan" }],
  [`quenara2://open/donate-target/7`, { kind: "donate-target", id: "7" }],
  [`https://links.example/?link=${encodeURIComponent(`${SITE}/post/12?x=1`)}`, { kind: "post", id: "12" }],
  [
    `${SITE}/account-statement?bankAccountId=7&username=lan`,
    { kind: "account-statement", bankAccountId: "7", username: "lan" },
  ],
  [`${SITE}/terms`, { kind: "page", url: `${SITE}/terms`, title: "user-menu.term" }],
  [`${SITE}/post/`, undefined],
  [`${SITE}/account-statement?username=lan`, undefined],
  [`${SITE}/somewhere`, undefined],
  ["https://elsewhere.example/terms", undefined],
])("%s leads to %o", (link, target) => expect(targetOf(link)).toEqual(target));

test.each([
  "not a link",
  "",
  "https://elsewhere.example/post/1",
  "https://links.example/?link=https://elsewhere.example/post/1",
  `${SITE}/post/%E0%A4%A`,
])("%s is left alone", (link) => expect(canHandleDeepLink(link)).toBe(false));

test("a web page keeps links to statements and terms", () => {
  expect(canHandleDeepLink(`${SITE}/post/12`)).toBe(true);
  expect(canHandleDeepLink(`${SITE}/terms`)).toBe(false);
  expect(canHandleDeepLink(`${SITE}/account-statement?bankAccountId=7`)).toBe(false);
});

test("a link that somebody wrote opens the app's own page, and a page of the web for any other address", async () => {
  prepareWebPages({ canHandleDeepLink, handleDeepLink });
  const opened = async (link: string) => {
    await handleTapLink(link);
    const { top } = navigator;
    top?.close();
    return top?.name;
  };
  expect(await opened(`${SITE}/donate-target/7`)).toBe("/donate_target_detail");
  expect(await opened(`${SITE}/terms`)).toBe("/web_view");
  expect(await opened("https://elsewhere.example/donate-target/7")).toBe("/web_view");
});

test("no link makes a visitor the owner of a statement, also one without a name", async () => {
  for (const name of ["", "&username=", "&username=lan"]) {
    await handleDeepLink(`${SITE}/account-statement?bankAccountId=7${name}`);
    expect(openAccountStatement).toHaveBeenLastCalledWith({ bankAccountId: "7", isOwner: false });
    navigator.top?.close();
  }
});

test("a link opens its page, but only where no update has to be made first", async () => {
  await using world = await startBackend();
  const { version } = announcements["forced-update"]();
  const opened = async (oldestBuild: number) => {
    world.switches.config = { version: { ...version, forceUpdateMinVerCode: oldestBuild } };
    await configViewModelProvider.read().fetchConfig();
    await handleDeepLink(`${SITE}/user/lan`);
    const { top } = navigator;
    top?.close();
    return top?.name;
  };
  expect(await opened(settings.appBuildVersion)).toBe("/user_page");
  expect(await opened(settings.appBuildVersion + 1)).toBeUndefined();
  // The user isn't left without an answer, nor told twice.
  await handleDeepLink(`${SITE}/user/lan`);
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("dialog"), 9000);
  expect(navigator.snapshot()).toHaveLength(1);
  navigator.top?.close();
});
