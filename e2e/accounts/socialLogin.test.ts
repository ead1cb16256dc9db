import type { Page } from "@playwright/test";
import { expect, giveLogin, openApp, openLogin, openSettings, signOut, test } from "../app.ts";
import { field, press, top } from "../steps.ts";

/**
 * The main navigation, which serves as the sign that somebody is in.
 */
const tabs = (page: Page) => page.getByRole("navigation");

async function start(page: Page): Promise<void> {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page);
  await openLogin(page);
}

/** Signs in with an account that a service's window offers. */
async function choose(page: Page, service: string, account: string): Promise<void> {
  // Listens before the click, or a window that opens quickly would be missed.
  const opening = page.waitForEvent("popup");
  await page.getByRole("button", { name: service }).click();
  await (await opening).getByRole("button", { name: account }).click();
}

test("a service's account lets its owner in, and a new one is registered at once when nothing is left to ask", async ({
  page,
  world,
}) => {
  // Kept from before any sign-in. The known account must add nobody and the new one exactly one,
  // hence people + 1 at the end.
  const people = world.people.length;
  await start(page);
  await choose(page, "Facebook", "Trần Minh Quân");
  await openSettings(page);
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
  await signOut(page);

  await openLogin(page);
  await choose(page, "Facebook", "Vũ Minh Châu"); // asked again: the sign-out reached the service as well
  await tabs(page).getByRole("button", { name: "Cá nhân" }).click();
  await expect(page.getByRole("heading", { name: "Vũ Minh Châu" })).toBeVisible();
  // This doesn't retry; the heading above has already shown that the registration is done.
  expect(world.people.length).toBe(people + 1);
});

test("what the server doesn't know of a new account is asked for, and who leaves can choose another one", async ({
  page,
}) => {
  await start(page);
  await choose(page, "Facebook", "không cho biết tên");
  await expect(page.locator('[data-route="/register_step_fullname"]')).toBeVisible();
  // Leaving the registration must lead back to where the services are offered, as choose looks for
  // their buttons at once.
  await page.getByRole("button", { name: "Quay lại" }).click();
  await choose(page, "Facebook", "Nguyễn Thị Lan");
  await expect(page.locator('[data-route="/register_step_email"]')).toBeVisible();
});

test("a donor who finds that their address has an account signs in with that, and goes on giving", async ({ page }) => {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page, "/donate-target/c1");
  await press(page, "Ủng hộ");
  // Resolved at each use, so the same locator finds the field again after the login.
  const amount = top(page).getByLabel("Số tiền");
  await amount.fill("70000");
  await choose(page, "Facebook", "Nguyễn Thị Lan");
  await expect(top(page)).toHaveAttribute("data-route", "/register_step_email");
  // The address giveLogin uses for lan, so it already belongs to an account.
  await field(page).fill("lan@example.com");
  await press(page, "Tiếp tục");
  await press(page, "Đăng nhập?");
  await giveLogin(page, "lan");
  await expect(amount).toHaveValue("70.000");
  // One step back reaches the campaign, so neither the registration nor the login may remain in
  // the history.
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
});

test("a locked account and an answer that leads nowhere are told", async ({ page, world }) => {
  await start(page);
  await choose(page, "Zalo", "Lê Đăng Khoa");
  const locked = page.getByRole("dialog", { name: "Tài khoản bị khóa" });
  await locked.getByRole("button", { name: "Thử lại" }).click();
  // Set only now, so the locked account above got the server's real answer. This one succeeds with
  // status 200 but neither signs in nor says whom to register.
  world.switches.faults = [{ path: "account/social/login", status: 200, body: { registered: false } }];
  await choose(page, "Zalo", "Trần Minh Quân");
  await expect(page.getByRole("dialog", { name: "Đã có lỗi xảy ra" })).toBeVisible();
});

test("the bank's page signs in, and leaving it changes nothing", async ({ page }) => {
  // Triples the time limit, as the frame is started three times.
  test.slow();
  await start(page);
  const open = () => page.getByRole("button", { name: "Tavrek" }).click();
  const account = page.frameLocator("iframe").getByRole("button", { name: "Trần Minh Quân" });
  // Posts from inside the newest frame, so the message has that frame as its source. The frame
  // must be there already, which is why each use waits for the account first.
  const tell = (message: unknown) =>
    page
      .frames()
      .at(-1)!
      .evaluate((told) => parent.postMessage(told, "*"), message);
  await open();
  await account.waitFor(); // a frame can be slow to start on a busy machine
  await page.getByRole("button", { name: "Quay lại" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);

  await open();
  await account.waitFor();
  await tell({}); // given up on the bank's own page
  await expect(page.locator("iframe")).toHaveCount(0);
  await expect(page.getByRole("dialog")).toHaveCount(0);

  await open();
  await account.waitFor();
  // An empty token and a list are no answers. The frame must survive both, or the click on the
  // account below would find nothing.
  await tell({ token: "" });
  await tell(["token"]);
  await account.click();
  await expect(tabs(page)).toBeVisible();
});
