import type { Page } from "@playwright/test";
import { expect, openApp, openLogin, test } from "../app.ts";
import { field, press, sentCode, tell, top, wrongCode } from "../steps.ts";

async function startRegistering(page: Page): Promise<void> {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page);
  await openLogin(page);
  await press(page, "Đăng ký");
}

async function askForCode(page: Page, email: string): Promise<void> {
  await expect(field(page)).toHaveCount(1); // a service's answer may still be on its way
  await field(page).fill(email);
  await press(page, "Tiếp tục");
  await expect(top(page)).toContainText(`6 chữ số đến\n${email}`);
}

test("from the sign-in page to the main frame, with every mistake on the way", async ({ page, world }) => {
  await startRegistering(page);
  for (const [email, error] of [
    ["", "Bạn chưa nhập email"],
    ["mai@example", "Email chưa đúng"],
    ["lan@example.com", "Email này đã có tài khoản. Đăng nhập?"],
  ] as const) {
    await field(page).fill(email);
    await press(page, "Tiếp tục");
    await expect(field(page)).toHaveAccessibleDescription(new RegExp(error.replace("?", "\\?")));
    await expect(field(page)).toBeFocused();
  }
  await askForCode(page, "mai@example.com");

  await press(page, "Tiếp tục");
  await expect(field(page)).toHaveAccessibleDescription("Bạn chưa nhập mã xác thực");
  await field(page).fill(wrongCode(world));
  await tell(page, "Không thành công", "Thử lại");
  await expect(field(page)).toHaveValue("");
  await field(page).fill(sentCode(world));

  for (const name of ["   ", "Mai", "Lò Thị M@i"]) {
    await expect(top(page).getByPlaceholder("Họ và tên")).toBeVisible();
    await field(page).fill(name);
    await press(page, "Tiếp tục");
    await expect(field(page)).toHaveAccessibleDescription(/\S/);
  }
  await field(page).fill(" Lò Thị Mai ".normalize("NFD"));
  await field(page).press("Enter");

  await expect(top(page).getByPlaceholder("Mật khẩu")).toBeVisible();
  for (const password of ["1234567", "MAI@example.com"]) {
    await field(page).fill(password);
    await press(page, "Hoàn tất");
    await expect(field(page)).toHaveAccessibleDescription(/^Mật khẩu/);
  }
  await field(page).fill("12345678");
  await press(page, "Hoàn tất");
  await tell(page, "Không thành công", "Đóng");
  await field(page).fill("ban lang 2024");
  await press(page, "Hoàn tất");
  await tell(page, "Đăng ký thành công", "Bắt đầu");
  await expect(page.getByRole("navigation")).toBeVisible();
  expect(world.owner("mai@example.com")).toMatchObject({ fullname: "Lò Thị Mai", password: "banlang2024" });
  expect(await page.evaluate(() => localStorage.getItem("lastLoginEmail"))).toContain("mai@example.com");
});

test("who takes another password because no answer came learns that the account may have the first one", async ({
  page,
  world,
}) => {
  await startRegistering(page);
  await askForCode(page, "mai@example.com");
  await field(page).fill(sentCode(world));
  await top(page).getByPlaceholder("Họ và tên").fill("Lò Thị Mai");
  await press(page, "Tiếp tục");
  const password = top(page).getByPlaceholder("Mật khẩu");
  world.switches.faults = [{ path: "account/email/register", losesAnswer: true, times: 1 }];
  await password.fill("banlang2024");
  await press(page, "Hoàn tất");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await password.fill("banlang2025");
  await press(page, "Hoàn tất");
  await tell(page, "Có thể bạn đã có tài khoản", "Đăng nhập");
  await expect(top(page).getByLabel("Email")).toHaveValue("mai@example.com");
  await password.fill("banlang2024");
  await press(page, "Đăng nhập");
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("the sixth digit, the keyboard's key and the button send a code once", async ({ page, world }) => {
  await startRegistering(page);
  await askForCode(page, "mai@example.com");
  let sent = 0;
  page.on("request", (request) => {
    if (request.url().endsWith("verify-otp")) sent++;
  });
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 5000);
  await field(page).fill(sentCode(world));
  await field(page).press("Enter");
  await expect(async () => {
    await page.clock.runFor(1); // the next page asks for its code a moment after it has opened
    await expect(top(page).getByPlaceholder("Họ và tên")).toBeVisible({ timeout: 500 });
  }).toPass();
  await page.clock.runFor(1000);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(sent).toBe(1);
});

test("an expired code is replaced by a new one, and too many wrong ones lead back to the address", async ({
  page,
  world,
}) => {
  const refuse = (path: string, error_code: string) => {
    world.switches.faults = [{ path, status: 400, body: { code: 1, error_code }, times: 1 }];
  };
  await startRegistering(page);
  await page.clock.install();
  await askForCode(page, "mai@example.com");
  refuse("account/email/verify-otp", "timeout-otp");
  await field(page).fill(sentCode(world));
  await tell(page, "Không thành công", "Thử lại");

  await field(page).fill("12345");
  await page.clock.runFor(61_000);
  await press(page, "Gửi lại mã");
  await expect.poll(() => world.mails.length).toBe(2);
  await expect(field(page)).toHaveValue("");
  await expect(top(page).getByRole("button", { name: "Gửi lại mã" })).toBeDisabled();

  refuse("account/email/verify-otp", "verification-max-verify-otp");
  await field(page).fill(wrongCode(world));
  await tell(page, "Không thành công", "Đồng ý");
  await expect(field(page)).toHaveValue("mai@example.com");
});

test("an address gets only so many codes, and says for how long", async ({ page, world }) => {
  await startRegistering(page);
  for (let time = 1; time <= 5; time++) world.codes.request("mai@example.com", "REGISTER");
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 5000);
  await field(page).fill("mai@example.com");
  await press(page, "Tiếp tục");
  const wait = page.getByRole("dialog", { name: "Bạn hãy chờ một lát" });
  await expect(wait).toContainText(/sau (10:00|09:5\d) nữa/);
  await page.clock.runFor(120_000);
  await expect(wait).toContainText(/sau (08:00|07:5\d) nữa/);
  await wait.getByRole("button", { name: "Đăng nhập" }).click();
  await expect(top(page).getByPlaceholder("Mật khẩu")).toBeVisible();
  await expect(page.locator("[data-route]")).toHaveCount(1);
});

test("going back skips the code that was used, asks before a name is lost, and keeps the address", async ({
  page,
  world,
}) => {
  await startRegistering(page);
  await askForCode(page, "mai@example.com");
  await field(page).fill(sentCode(world));
  await top(page).getByPlaceholder("Họ và tên").fill("Lò Thị Mai");
  await page.goBack();
  await tell(page, "Bạn có chắc không?", "Ở lại");
  await press(page, "Tiếp tục");
  await expect(top(page).getByPlaceholder("Mật khẩu")).toBeVisible();
  await press(page, "Quay lại");
  await expect(field(page)).toHaveValue("Lò Thị Mai");
  await press(page, "Quay lại");
  await tell(page, "Bạn có chắc không?", "Thoát");
  await expect(field(page)).toHaveValue("mai@example.com");

  await press(page, "Đăng nhập");
  await tell(page, "Bạn có chắc không?", "Thoát");
  await expect(page.locator("[data-route]")).toHaveCount(2);
  await expect(top(page).getByPlaceholder("Mật khẩu")).toBeVisible();
});

async function choose(page: Page, service: string, account: string): Promise<void> {
  const opening = page.waitForEvent("popup");
  await page.getByRole("button", { name: service }).click();
  await (await opening).getByRole("button", { name: account }).click();
}

async function startWithLogin(page: Page): Promise<void> {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page);
  await openLogin(page);
}

test("a social account whose address is taken registers with another one; when that fails, the code still counts", async ({
  page,
  world,
}) => {
  const asked: string[] = [];
  page.on("request", (request) => void asked.push(request.url().split("/").slice(-2).join("/")));
  const times = (path: string) => asked.filter((each) => each === path).length;
  await startWithLogin(page);
  await choose(page, "Facebook", "Nguyễn Thị Lan");
  await askForCode(page, "lan.moi@example.com");
  world.switches.faults = [{ path: "account/social/register", status: 500, times: 1 }];
  await field(page).fill(sentCode(world));
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await press(page, "Tiếp tục");
  await expect(page.getByRole("navigation")).toBeVisible();
  expect([times("email/verify-otp"), times("social/register")]).toEqual([1, 2]);
  expect(world.owner("lan.moi@example.com")).toMatchObject({ fullname: "Nguyễn Thị Lan" });
  expect(await page.evaluate(() => localStorage.getItem("lastLoginEmail"))).toBeNull();
});

test("a social account without a name is asked for it, back leads to the sign-in page, and a broken connection is no dead end", async ({
  page,
  world,
}) => {
  await startWithLogin(page);
  await choose(page, "Zalo", "không cho biết tên");
  await expect(top(page).getByPlaceholder("Họ và tên")).toBeVisible();
  await press(page, "Quay lại");
  await expect(top(page).getByPlaceholder("Mật khẩu")).toBeVisible();
  await choose(page, "Zalo", "không cho biết tên");
  await top(page).getByPlaceholder("Họ và tên").fill("Đinh Văn An");
  world.switches.faults = [{ path: "account/social/register", arrivesTwice: true, times: 1 }];
  await press(page, "Tiếp tục");
  await expect(page.getByRole("navigation")).toBeVisible();
  expect(world.owner("an@example.com")).toMatchObject({ fullname: "Đinh Văn An" });
});

test("the keyboard gets the room of what stands at a page's end", async ({ page }) => {
  await startWithLogin(page);
  const givesWay = async (end: string) => {
    await expect(top(page).getByText(end)).toBeVisible();
    await top(page).getByLabel("Email").focus();
    await page.setViewportSize({ width: 390, height: 500 });
    await expect(top(page).getByText(end)).toHaveCount(0);
    await page.setViewportSize({ width: 390, height: 844 });
    await expect(top(page).getByText(end)).toBeVisible();
  };
  await givesWay("Khi tiếp tục, bạn đồng ý với");
  await press(page, "Đăng ký");
  await givesWay("Bạn đã có tài khoản?");

  // The sign-in page has its picture back once the keyboard that was open before it is gone.
  const email = top(page).getByLabel("Email");
  await email.fill("lan@example.com");
  await email.press("Enter");
  await page.setViewportSize({ width: 390, height: 500 });
  await press(page, "Đăng nhập?");
  await expect(top(page).getByText("hoặc")).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(async () => (await email.boundingBox())?.y).toBeGreaterThan(400);
});
