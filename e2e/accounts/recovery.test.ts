import type { Page } from "@playwright/test";
import { expect, openApp, openLogin, signIn, test } from "../app.ts";
import { field, press, sentCode, tell, top, wrongCode } from "../steps.ts";

const NEW = "banlang2024";
const newPassword = (page: Page) => top(page).getByLabel("Mật khẩu mới", { exact: true });
const repeated = (page: Page) => top(page).getByLabel("Nhập lại mật khẩu mới");

async function openRecovery(page: Page, email = ""): Promise<void> {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page);
  await openLogin(page);
  await top(page).getByLabel("Email").fill(email);
  await press(page, "Quên mật khẩu");
}

async function askForCode(page: Page): Promise<void> {
  await press(page, "Tiếp tục");
  await expect(top(page)).toContainText("gồm 6 chữ số đến: lan@example.com");
}

test("a forgotten password is replaced, and the new one signs in", async ({ page, world }) => {
  await openRecovery(page, "ai@example.com");
  await expect(field(page)).toHaveValue("ai@example.com");
  await press(page, "Tiếp tục");
  await expect(field(page)).toHaveAccessibleDescription("Email này chưa có tài khoản. Đăng ký");
  await field(page).fill("khoa@example.com");
  await press(page, "Tiếp tục");
  await tell(page, "Tài khoản bị khóa", "Để sau");
  await field(page).fill("lan@example.com");
  await askForCode(page);

  await press(page, "Tiếp tục");
  await expect(field(page)).toHaveAccessibleDescription("Bạn chưa nhập mã xác thực");
  await field(page).fill("1");
  await field(page).fill("");
  await press(page, "Tiếp tục");
  await expect(field(page)).toHaveAccessibleDescription("Mã xác thực gồm 6 chữ số");
  await field(page).fill(wrongCode(world));
  await tell(page, "Không thành công", "Thử lại");
  await expect(field(page)).toHaveValue("");
  await field(page).fill(sentCode(world));

  const change = () => press(page, "Cập nhật mật khẩu");
  await change();
  await expect(newPassword(page)).toHaveAccessibleDescription("Bạn chưa nhập mật khẩu");
  for (const [password, again, wrong, error] of [
    ["ngan", "", newPassword, "Mật khẩu cần ít nhất 8 ký tự"],
    ["LAN@example.com", "", newPassword, "Mật khẩu không được trùng với email của bạn"],
    [NEW, "banlang2025", repeated, "Mật khẩu nhập lại chưa khớp"],
  ] as const) {
    await newPassword(page).fill(password);
    await repeated(page).fill(again);
    await change();
    await expect(wrong(page)).toHaveAccessibleDescription(error);
    await expect(wrong(page)).toBeFocused();
  }
  await repeated(page).fill("ban lang 2024"); // spaces can't be typed
  world.switches.faults = [{ path: "account/email/reset-password", status: 500, times: 1 }];
  await change();
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await change();
  await tell(page, "Đã đặt mật khẩu mới", "Đăng nhập");

  await expect(page.locator("[data-route]")).toHaveCount(1);
  await expect(top(page).getByLabel("Email")).toHaveValue("lan@example.com");
  await top(page).getByLabel("Mật khẩu", { exact: true }).fill(NEW);
  await press(page, "Đăng nhập");
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("a code that is used up leads back to the address, and a limit of the other kind does not", async ({
  page,
  world,
}) => {
  const refuse = (path: string, error_code: string) => {
    world.switches.faults = [{ path: `account/email/${path}`, status: 400, body: { code: 1, error_code }, times: 1 }];
  };
  await openRecovery(page, "lan@example.com");
  await page.clock.install();
  await askForCode(page);
  refuse("verify-otp", "verification-max-resend-otp");
  await field(page).fill(sentCode(world));
  await tell(page, "Không thành công", "Đồng ý");

  await field(page).fill("12345");
  await page.clock.runFor(61_000);
  refuse("resend-otp", "verification-max-verify-otp");
  await press(page, "Gửi lại mã");
  await tell(page, "Không thành công", "Đồng ý");
  await press(page, "Gửi lại mã");
  await expect(top(page).getByRole("button", { name: "Gửi lại mã" })).toBeDisabled();
  await expect(field(page)).toHaveValue("12345");
  await page.clock.runFor(61_000);
  refuse("resend-otp", "verification-request-expires");
  await press(page, "Gửi lại mã");
  await tell(page, "Mã xác thực đã hết hạn", "Đồng ý");
  await expect(field(page)).toHaveValue("lan@example.com");

  await askForCode(page);
  await field(page).fill(sentCode(world));
  await expect(newPassword(page)).toBeVisible();
  await press(page, "Quay lại");
  await expect(field(page)).toHaveValue("lan@example.com");
});

test("who has forgotten the old password can replace it by a code, and is signed out first", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await press(page, "Cá nhân");
  await press(page, "Cài đặt tài khoản");
  await top(page)
    .getByRole("button", { name: /^Mật khẩu/ })
    .click();
  await press(page, "Quên mật khẩu");
  await expect(top(page)).toContainText("gồm 6 chữ số đến: lan@example.com");
  await field(page).fill(sentCode(world));
  await newPassword(page).fill(NEW);
  await repeated(page).fill(NEW);
  await repeated(page).press("Enter");
  await expect(page.getByRole("dialog", { name: "Đã đặt mật khẩu mới" })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem("signedIn"))).toBeNull();
  await tell(page, "Đã đặt mật khẩu mới", "Đăng nhập");
  await expect(top(page).getByLabel("Email")).toHaveValue("lan@example.com");
  expect(world.person("lan")!.password).toBe(NEW);
});
