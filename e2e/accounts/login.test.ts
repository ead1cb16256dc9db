import type { Page } from "@playwright/test";
import { expect, openApp, openLogin, openSettings, signIn, signOut, test } from "../app.ts";

const fillIn = async (page: Page, email: string, password: string) => {
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Mật khẩu", { exact: true }).fill(password);
};
const submit = (page: Page) => page.locator('[data-route="/login"]').getByRole("button", { name: "Đăng nhập" }).click();
const dialog = (page: Page, name: string) => page.getByRole("dialog", { name });
const overlay = (page: Page) => page.locator('[data-route="/loading"]');

async function start(page: Page): Promise<void> {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page);
  await openLogin(page);
  await expect(page.getByLabel("Email")).toBeVisible();
}

test("a form that isn't complete says what is missing, in order, and asks nobody", async ({ page }) => {
  let asked = 0;
  await page.route("**/email/login", (route) => {
    asked++;
    return route.continue();
  });
  await start(page);
  for (const [email, password, error] of [
    ["", "", "Bạn chưa nhập email"],
    ["lan@", "matkhau123", "Email chưa đúng. Bạn kiểm tra lại nhé."],
    ["lan@example.com", " ", "Bạn chưa nhập mật khẩu"],
  ] as const) {
    await fillIn(page, email, password);
    await submit(page);
    await expect(page.getByText(/^(Bạn chưa nhập|Email chưa)/)).toHaveText([error]);
  }
  await expect(page.getByLabel("Mật khẩu", { exact: true })).toBeFocused();
  expect(asked).toBe(0);
});

test("wrong passwords are told, from the third on with the way to a new one, until the address is locked", async ({
  page,
}) => {
  await start(page);
  await fillIn(page, "lan@example.com", "saimatkhau");
  const failed = dialog(page, "Đăng nhập không thành công");
  for (let time = 1; time <= 2; time++) {
    await submit(page);
    await expect(failed).toContainText("Email hoặc mật khẩu chưa đúng");
    await failed.getByRole("button").click();
  }
  await submit(page);
  await expect(failed).toContainText("hãy chọn Quên mật khẩu");
  await failed.getByRole("button", { name: "Quên mật khẩu" }).click();
  await expect(page.locator('[data-route="/forgot_password_step_1"]')).toBeVisible();
  await page.getByRole("button", { name: "Quay lại" }).click();

  await submit(page);
  await failed.getByRole("button", { name: "Thử lại" }).click();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 5000);
  await submit(page);
  const locked = dialog(page, "Tài khoản tạm khóa");
  await expect(locked).toContainText("sau 05:00 nữa");
  await page.clock.runFor(61_000);
  await expect(locked).toContainText("sau 03:59 nữa");
  await page.clock.runFor(240_000);
  await expect(locked).toHaveCount(0);
  await expect(page.getByLabel("Email")).toHaveValue("lan@example.com");
});

for (const { email, title, text } of [
  { email: "khoa@example.com", title: "Tài khoản bị khóa", text: "tổng đài" },
  { email: "thuy@example.com", title: "Tài khoản không còn tồn tại", text: "đã bị xóa" },
])
  test(`${email} reads: ${title}`, async ({ page }) => {
    await start(page);
    await fillIn(page, email, "matkhau123");
    await submit(page);
    await expect(dialog(page, title)).toContainText(text);
    await expect(page.getByRole("dialog")).toHaveCount(1);
    await expect(overlay(page)).toHaveCount(0);
  });

test("whatever goes wrong is told, ends the wait and keeps what was typed", async ({ page, context, world }) => {
  await start(page);
  await fillIn(page, "lan@example.com", "matkhau123");
  const error = dialog(page, "Đã có lỗi xảy ra");
  const refusal = (error_code: string) => ({ status: 400, body: { code: 1, error_code } });
  for (const answer of [{ status: 500 }, { status: 200, body: {} }, refusal("something-new")]) {
    world.switches.faults = [{ path: "account/email/login", ...answer }];
    await submit(page);
    await error.getByRole("button", { name: "Để sau" }).click();
    await expect(page.getByRole("dialog")).toHaveCount(0);
  }
  world.switches.faults = [{ path: "account/email/login", ...refusal("invalid-email") }];
  await submit(page);
  await dialog(page, "Đăng nhập không thành công").getByRole("button").click();

  await context.setOffline(true);
  await submit(page);
  await dialog(page, "Không có kết nối mạng").getByRole("button").click();
  await expect(overlay(page)).toHaveCount(0);

  await context.setOffline(false);
  world.switches.faults = [];
  await submit(page);
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("the overlay stays until the main frame stands, and the profile that didn't come can be asked for again", async ({
  page,
  world,
}) => {
  await start(page);
  world.switches.faults = [{ path: "account/profile", status: 500, delay: 300 }];
  await fillIn(page, "lan@example.com", "matkhau123");
  await submit(page);
  await expect(overlay(page)).toBeVisible();
  await expect(overlay(page)).toHaveCount(0);
  await expect(page.getByLabel("Email")).toHaveCount(0);

  const reload = page.getByRole("alert").getByRole("button", { name: "Tải lại trang" });
  await expect(reload).toBeVisible();
  world.switches.faults = [];
  await reload.click();
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("signing out works without a connection, and the address is there for the next time", async ({
  page,
  context,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await openSettings(page);
  await context.setOffline(true);
  await signOut(page);
  await expect(page.getByRole("navigation")).toHaveCount(0);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await context.setOffline(false);
  await page.reload();
  await openLogin(page);
  await expect(page.getByLabel("Email")).toHaveValue("lan@example.com");
});

test("signing out ends the sign-in at the server too, and the messages to this device", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  await expect.poll(() => world.devices.size).toBe(1);
  const request = page.waitForRequest("**/authentication/logout");
  await openSettings(page);
  await signOut(page);
  const token = (await request).headers().authorization!.replace("Bearer ", "");
  await expect(page.getByRole("navigation")).toHaveCount(0);
  expect(world.sessions.personOf(token)).toBeUndefined();
  expect(world.devices.size).toBe(0);
});

test("other tabs of the browser follow when somebody signs out and somebody else in", async ({ page, context }) => {
  await openApp(page);
  await signIn(page, "lan");
  const other = await context.newPage();
  await openApp(other);
  const me = (tab: Page) => tab.getByRole("navigation").getByRole("button", { name: "Cá nhân" });
  await expect(me(other)).toBeVisible();

  await openSettings(page);
  await signOut(page);
  await expect(other.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
  await expect(me(other)).toBeHidden();
  await signIn(page, "quan");
  await expect(me(other)).toBeVisible();
});

test("a page that the browser had put to rest shows nobody who has signed out meanwhile", async ({ page, context }) => {
  await openApp(page);
  await signIn(page, "lan");
  const resting = await context.newPage();
  await resting.addInitScript(() => addEventListener("storage", (event) => event.stopImmediatePropagation()));
  await openApp(resting);
  await expect(resting.getByRole("navigation")).toBeVisible();

  await openSettings(page);
  await signOut(page);
  await expect(page.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
  await expect(resting.getByRole("navigation")).toBeVisible();
  // Chromium's tabs learn a moment later what another one has stored.
  await expect.poll(() => resting.evaluate(() => localStorage.getItem("signedIn"))).toBeNull();
  await resting.evaluate(() => dispatchEvent(new PageTransitionEvent("pageshow", { persisted: true })));
  await expect(resting.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
});

test("two tabs whose token has run out renew it one after the other, however long it takes, and stay signed in", async ({
  page,
  context,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.goto("about:blank"); // what is still being asked for mustn't renew it already
  world.sessions.expireAll();
  world.switches.faults.push({ path: "/authentication/refresh-token", delay: 6000 });
  const reopen = async (tab: Page) => {
    const profile = tab.waitForResponse((answer) => answer.url().endsWith("/account/profile") && answer.ok());
    await openApp(tab);
    await profile;
  };
  const tabs = [page, await context.newPage()];
  await Promise.all(tabs.map(reopen));
  for (const tab of tabs) await expect(tab.getByRole("navigation")).toBeVisible();
});
