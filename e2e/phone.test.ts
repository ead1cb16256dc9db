import type { Page } from "@playwright/test";
import { EVERYTHING } from "../backend/notices/noticeSettings.ts";
import { expect, giveLogin, openApp, openLogin, openSettings, signIn, signOut, test } from "./app.ts";
import { becomePhone } from "./phoneShell.ts";

const PAGE = "/e2e/gallery.html?phone";

/** The answers of a phone whose user knows the app already, and lets notifications show. */
const KNOWN = {
  "Preferences.keys": { keys: ["viewedIntro"] },
  "Preferences.get": { value: "true" },
  "LocalNotifications.checkPermissions": { display: "granted" },
};

test("the app opens on a phone with the link that launched it, and the back button leads out", async ({ page }) => {
  await becomePhone(page, { waiting: { "App.appUrlOpen": { url: "https://example.org/post/abc" } } });
  await page.goto("/");
  await expect(page.locator('[data-route="/post_detail"]')).toBeVisible();
  await expect.poll(() => page.evaluate(() => shell.calls["SplashScreen.hide"])).toHaveLength(1);

  await page.evaluate(() => shell.tell("App.backButton", {}));
  await expect(page.locator('[data-route="/post_detail"]')).toHaveCount(0);
  await page.evaluate(() => shell.tell("App.backButton", {}));
  await expect.poll(() => page.evaluate(() => shell.calls["App.minimizeApp"])).toHaveLength(1);
});

test("a launch link that a phone tells late still opens, unless the user has gone on to another page", async ({
  page,
}) => {
  const tellLink = () => page.evaluate(() => shell.tell("App.getLaunchUrl", { url: "https://example.org/post/abc" }));
  await becomePhone(page, {
    late: ["App.getLaunchUrl"],
    answers: KNOWN,
  });
  const post = page.locator('[data-route="/post_detail"]');
  await page.goto("/");
  await expect(page.locator('[data-route="/main_menu"]')).toBeAttached();
  await tellLink();
  await expect(post).toBeVisible();

  await page.evaluate(() => sessionStorage.clear()); // as after a new launch
  await page.reload();
  await openLogin(page);
  await tellLink();
  await page.evaluate(() => shell.tell("App.appUrlOpen", { url: "https://example.org/user/lan" }));
  await expect(page.locator('[data-route="/user_page"]')).toBeVisible();
  await expect(post).toHaveCount(0);
});

test("a link that comes while somebody is being signed in leads to its page, and stays there afterwards", async ({
  page,
  world,
}) => {
  await becomePhone(page, {
    answers: KNOWN,
  });
  await page.goto("/");
  await openLogin(page);
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "account/email/login", until }];
  void giveLogin(page, "lan").catch(() => {}); // which waits for the tabs that the other page covers
  await page.locator('[data-route="/loading"]').waitFor();
  await page.evaluate(() => shell.tell("App.appUrlOpen", { url: "https://example.org/user/quan" }));
  const quan = page.locator('[data-route="/user_page"]');
  await expect(quan).toBeVisible();
  answer();
  await expect(page.getByRole("navigation", { includeHidden: true })).toHaveCount(1); // visitors have none
  await expect(quan).toBeVisible();
  await page.evaluate(() => shell.tell("App.backButton", {}));
  await expect(page.locator("[data-route]")).toHaveCount(1);
});

test("the keyboard doesn't cover the field that one types into", async ({ page }) => {
  await openApp(page);
  await openLogin(page);
  const password = page.getByLabel("Mật khẩu", { exact: true });
  await password.click();
  await page.setViewportSize({ width: 390, height: 440 });
  await expect(password).toBeInViewport({ ratio: 1 });

  // Nor do the buttons that stand on the keyboard then.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto("/donate-target/c1");
  await page.getByRole("button", { name: "Ủng hộ", exact: true }).click();
  const message = page.getByLabel("Lời nhắn gửi kèm");
  await message.click();
  const { y, height } = (await message.boundingBox())!;
  const lowered = Math.ceil(y + height) + 10;
  await page.setViewportSize({ width: 390, height: lowered });
  await expect(message).toBeInViewport({ ratio: 1 });

  // Who has gone on from the field stays there when the keyboard goes.
  const place = message.locator("xpath=ancestor::*[contains(@class, 'overflow-y-auto')][1]");
  await place.evaluate((scrolled) => scrolled.scrollTo({ top: 0 }));
  await page.setViewportSize({ width: 390, height: lowered + 10 });
  await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(resolve))); // when the page knows its new height
  expect(await place.evaluate(({ scrollTop }) => scrollTop)).toBe(0);
});

test("a finger feels that it has tapped a tab", async ({ page }) => {
  await becomePhone(page, {
    answers: KNOWN,
    waiting: { "App.appUrlOpen": { url: "https://example.org/post/abc" } },
  });
  await page.goto("/");
  await expect(page.locator('[data-route="/post_detail"]')).toBeVisible();
  await page.evaluate(() => shell.tell("App.backButton", {}));
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await expect.poll(() => page.evaluate(() => shell.calls["Haptics.impact"])).toEqual([{ style: "MEDIUM" }]);
});

test("the clock and the phone's buttons are white over a photo, unless an older web view keeps the photo below it", async ({
  page,
  world,
}) => {
  const { id } = world.content.posts.find(({ type, deleted }) => type === "MEDIA" && !deleted)!;
  await becomePhone(page, { waiting: { "App.appUrlOpen": { url: `https://example.org/post/${id}` } } });
  await page.goto("/");
  const styles = () => page.evaluate(() => (shell.calls["SystemBars.setStyle"] ?? []).map(({ style }) => style));
  const lookAtPhoto = async () => {
    await page.getByRole("button", { name: "Xem ảnh" }).first().click();
    await page.locator('[data-route="/media_view"]').getByRole("button", { name: "Tùy chọn khác" }).waitFor();
    await page.evaluate(() => shell.tell("App.backButton", {}));
  };
  await lookAtPhoto();
  await expect.poll(async () => (await styles()).slice(-2)).toEqual(["LIGHT", "LIGHT"]);

  const device = await page.context().newCDPSession(page);
  await device.send("Emulation.setSafeAreaInsetsOverride", { insets: { top: 24 } });
  await lookAtPhoto();
  await expect.poll(async () => (await styles()).slice(-2)).toEqual(["DARK", "LIGHT"]);
});

test("a phone's links and messages reach the app once each, whenever they came", async ({ page }) => {
  const tap = (data: object) => ({ actionId: "tap", notification: { id: "7", data } });
  await becomePhone(page, {
    answers: KNOWN,
    waiting: {
      "App.appUrlOpen": { url: "https://example.org/post/abc" },
      "FirebaseMessaging.notificationActionPerformed": tap({ type: "GENERIC", "google.sent_time": 12 }),
    },
  });
  await page.goto(PAGE);
  const told = page.getByRole("listitem");
  await expect(told).toHaveText([
    'launch link: "https://example.org/post/abc"',
    'launch message: {"type":"GENERIC"}',
    "ready: true",
  ]);

  await page.evaluate(
    (tapped) => {
      shell.tell("App.appUrlOpen", { url: "https://example.org/user/lan" });
      const notification = { title: "Chào", body: "Lan", data: { type: "A" } };
      shell.tell("FirebaseMessaging.notificationReceived", { notification });
      shell.tell("LocalNotifications.localNotificationActionPerformed", tapped);
    },
    { actionId: "tap", notification: { id: 1, extra: { type: "A" } } },
  );
  await expect(told.nth(5)).toHaveText('tap: {"type":"A"}');
  expect(await told.allTextContents()).toContain('link: "https://example.org/user/lan"');
  // The app shows the message itself: the system doesn't while the app is in use.
  await expect
    .poll(() => page.evaluate(() => shell.calls["LocalNotifications.schedule"]))
    .toMatchObject([{ notifications: [{ id: 1, title: "Chào", body: "Lan", channelId: "high_importance_channel" }] }]);
});

test("signing out takes the notifications of the last person off a phone, and whatever would tell the next one more", async ({
  page,
}) => {
  await becomePhone(page, {
    answers: { ...KNOWN, "FirebaseMessaging.getToken": { token: "device" } },
  });
  await page.goto("/");
  await signIn(page, "lan");
  await openSettings(page);
  const calls = () =>
    page.evaluate(() =>
      ["LocalNotifications.removeAllDeliveredNotifications", "PushToken.delete", "WebFrame.forget"].map(
        (name) => shell.calls[name]?.length ?? 0,
      ),
    );
  expect(await calls()).toEqual([0, 0, 0]);
  await signOut(page);
  await expect.poll(calls).toEqual([1, 1, 1]);
});

/** Goes to the phone's settings, where it is said whether notifications may show, and comes back. */
const leaveAndReturn = (page: Page, display: "granted" | "denied") =>
  page.evaluate((allowed) => {
    shell.answers["LocalNotifications.checkPermissions"] = { display: allowed };
    for (const hidden of [true, false]) {
      Object.defineProperty(document, "hidden", { value: hidden, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }
  }, display);

const REFUSES = {
  ...KNOWN,
  "LocalNotifications.checkPermissions": { display: "denied" },
  "FirebaseMessaging.getToken": { token: "device" },
};

test("who allows notifications is led to the phone's settings and registered; the account's choice stays as it is", async ({
  page,
  world,
}) => {
  await becomePhone(page, { answers: REFUSES });
  const { id } = world.person("lan")!;
  const chosen = { ...EVERYTHING, allowReceiveNotification: false };
  world.noticeSettings.set(id, chosen);
  await page.goto("/");
  await signIn(page, "lan", { allowsNotifications: false });
  await page.getByRole("button", { name: "Bật thông báo" }).click();
  await expect.poll(() => page.evaluate(() => shell.calls["AppSettings.open"])).toHaveLength(1);
  expect(world.devices.size).toBe(0);
  await leaveAndReturn(page, "granted");
  await expect.poll(() => world.devices.size).toBe(1);
  expect(world.noticeSettings.get(id)).toEqual(chosen);

  await leaveAndReturn(page, "denied");
  world.noticeSettings.set(id, EVERYTHING); // on another phone
  await openSettings(page);
  await page.getByRole("button", { name: "Thông báo Đang bật" }).click();
  await expect(page.getByRole("switch", { name: "Nhận thông báo" })).toBeChecked();
  expect(world.noticeSettings.get(id)).toEqual(EVERYTHING);
});

test("on an iPhone, the account's choice follows the phone's", async ({ page, world }) => {
  await becomePhone(page, { platform: "ios", answers: REFUSES });
  await page.goto("/");
  await signIn(page, "lan", { allowsNotifications: false });
  await page.getByRole("button", { name: "Để sau" }).click();
  await openSettings(page);
  await page.getByRole("button", { name: "Thông báo Đang tắt" }).click();
  const allow = page.getByRole("switch", { name: "Nhận thông báo" });
  await expect(allow).not.toBeChecked();
  const isOnAtServer = () => world.noticeSettings.get(world.person("lan")!.id)?.allowReceiveNotification;
  await expect.poll(isOnAtServer).toBe(false);
  await leaveAndReturn(page, "granted");
  await expect(allow).toBeChecked();
  await expect.poll(isOnAtServer).toBe(true);
});

test("who is signed in stays so when the phone gives the sign-in only later, and stays on the page of the link", async ({
  page,
  world,
}) => {
  await becomePhone(page, {
    answers: {
      ...KNOWN,
      "Preferences.keys": { keys: ["signedIn"] },
      "Preferences.get": { value: '"1"' },
      "SecureStorage.internalGetItem": { data: null },
    },
    waiting: { "App.appUrlOpen": { url: "https://example.org/post/abc" } },
  });
  await page.goto("/");
  const post = page.locator('[data-route="/post_detail"]');
  await expect(post).toBeVisible();
  const tabs = page.getByRole("navigation", { includeHidden: true }); // which visitors don't have
  await expect(tabs).toHaveCount(0);

  const tokens = world.sessions.start(world.person("lan")!);
  await page.evaluate((data) => {
    shell.answers["SecureStorage.internalGetItem"] = { data };
  }, JSON.stringify(tokens));
  await expect(tabs).toHaveCount(1);
  await expect(post).toBeVisible();
  await page.evaluate(() => shell.tell("App.backButton", {}));
  await expect(page.getByRole("navigation").getByRole("button", { name: "Cá nhân" })).toBeVisible();
});
