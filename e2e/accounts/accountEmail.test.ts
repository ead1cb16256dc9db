import type { Page } from "@playwright/test";
import { expect, openApp, openLogin, signIn, signOut, test } from "../app.ts";
import { field, press, sentCode, tell, top, wrongCode } from "../steps.ts";

const row = (page: Page, name: RegExp) => top(page).getByRole("button", { name });

async function openSettings(page: Page): Promise<void> {
  await press(page, "Cá nhân");
  await press(page, "Cài đặt tài khoản");
}

test("another address is proved and stored; when only storing fails, only that is repeated", async ({
  page,
  world,
}) => {
  const asked: string[] = [];
  page.on("request", (request) => void asked.push(request.url().split("/").at(-1)!));
  const times = (path: string) => asked.filter((each) => each === path).length;
  await openApp(page);
  await signIn(page, "lan");
  await openSettings(page);
  await row(page, /^Email/).click();
  await expect(field(page)).toHaveValue("lan@example.com");
  await press(page, "Tiếp tục");
  await expect(field(page)).toHaveAccessibleDescription(/^Email này đã được dùng/);

  await field(page).fill("lan.moi@example.com");
  for (let time = 1; time <= 5; time++) world.codes.request("lan.moi@example.com", "UPDATE_EMAIL");
  await press(page, "Tiếp tục");
  const wait = page.getByRole("dialog", { name: "Không thành công" });
  await expect(wait).toContainText(/sau (10:00|09:5\d) nữa/);
  await wait.getByRole("button", { name: "Thử lại" }).click();

  await field(page).fill("lan2@example.com");
  await press(page, "Tiếp tục");
  await expect(top(page)).toContainText("gồm 6 chữ số đến: lan2@example.com");
  await press(page, "Tiếp tục");
  await field(page).fill(wrongCode(world));
  await expect(field(page)).toHaveAccessibleDescription("Bạn chưa nhập mã xác thực"); // until it is checked again
  await tell(page, "Không thành công", "Thử lại");

  const wrong = times("verify-otp");
  world.switches.faults = [{ path: "account/email/update", status: 500, times: 1 }];
  await field(page).fill(sentCode(world));
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await press(page, "Tiếp tục");
  await expect(page.getByText("Email mới của bạn là lan2@example.com")).toBeVisible();
  await expect(row(page, /^Email/)).toContainText("lan2@example.com");
  expect([times("verify-otp") - wrong, times("update")]).toEqual([1, 2]);

  await signOut(page);
  await openLogin(page);
  await expect(page.getByLabel("Email")).toHaveValue("lan2@example.com");
});

test("an account without an e-mail login gets one, and shows it where it was added", async ({ page, world }) => {
  const quan = world.person("quan")!;
  await openApp(page);
  await signIn(page, "quan");
  quan.password = null; // the address is known from another service
  await openSettings(page);
  for (const needsPassword of [/^Mật khẩu/, /^Tên người dùng/]) {
    await row(page, needsPassword).click();
    await page.getByRole("dialog").getByRole("button", { name: "Thêm ngay" }).click();
    await expect(field(page)).toHaveAccessibleName("Email");
    await page.goBack();
  }
  await row(page, /^Cách đăng nhập/).click();
  const method = top(page).getByRole("switch", { name: "Email" });
  await expect(method).not.toBeChecked();
  await method.click();

  await field(page).fill("lan@example.com");
  await press(page, "Tiếp tục");
  await expect(field(page)).toHaveAccessibleDescription("Email này đã có tài khoản.");
  await field(page).fill("quan.moi@example.com");
  const prove = async () => {
    await press(page, "Tiếp tục");
    await expect(top(page)).toContainText("quan.moi@example.com");
    await field(page).fill(sentCode(world));
    await expect(top(page).getByPlaceholder("Mật khẩu")).toBeVisible();
  };

  await prove();
  await field(page).fill("QUAN.moi");
  await press(page, "Hoàn tất");
  await expect(field(page)).toHaveAccessibleDescription("Mật khẩu không được trùng với email của bạn");
  await page.goBack();
  await tell(page, "Bạn có chắc không?", "Thoát");
  await expect(field(page)).toHaveValue("quan.moi@example.com");

  await prove();
  await field(page).fill("12345678");
  await press(page, "Hoàn tất");
  await tell(page, "Không thành công", "Đóng");
  await field(page).fill("banlang2024");
  await press(page, "Hoàn tất");
  await expect(page.getByText("Từ giờ bạn có thể đăng nhập bằng quan.moi@example.com")).toBeVisible();
  await expect(method).toBeChecked();
  expect(quan).toMatchObject({ email: "quan.moi@example.com", password: "banlang2024" });
});

test("who leaves after a lost answer, and enters the same address again, reads that it is theirs", async ({
  page,
  world,
}) => {
  const loseAnswer = (path: string) =>
    (world.switches.faults = [
      { path, losesAnswer: true, times: 1 },
      { path: "account/profile", method: "GET", status: 500 }, // nor can anybody look
    ]);
  await openApp(page);
  await signIn(page, "lan");
  await openSettings(page);
  await row(page, /^Email/).click();
  await field(page).fill("lan2@example.com");
  await press(page, "Tiếp tục");
  await expect(top(page)).toContainText("gồm 6 chữ số");
  loseAnswer("account/email/update");
  await field(page).fill(sentCode(world));
  await tell(page, "Không có kết nối mạng", "Đóng");
  await page.goBack();
  world.switches.faults = [];
  await press(page, "Tiếp tục");
  await expect(page.getByText("Email mới của bạn là lan2@example.com")).toBeVisible();
  await expect(row(page, /^Email/)).toContainText("lan2@example.com");

  const lan = world.person("lan")!;
  Object.assign(lan, { email: null, password: null, logins: { ZALO: "lan", FACEBOOK: "lan" } });
  await page.goBack();
  await press(page, "Cài đặt tài khoản");
  await expect(row(page, /^Email/)).toContainText("Thêm email");
  await row(page, /^Cách đăng nhập/).click();
  const method = top(page).getByRole("switch", { name: "Email" });
  await method.click();
  await field(page).fill("lan3@example.com");
  await press(page, "Tiếp tục");
  await expect(top(page)).toContainText("gồm 6 chữ số");
  await field(page).fill(sentCode(world));
  await top(page).getByPlaceholder("Mật khẩu").fill("banlang2024");
  loseAnswer("account/email/link");
  await press(page, "Hoàn tất");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await page.goBack();
  await tell(page, "Rời khỏi trang này?", "Thoát");
  world.switches.faults = [];
  await press(page, "Tiếp tục");
  await expect(page.getByText("Từ giờ bạn có thể đăng nhập bằng lan3@example.com")).toBeVisible();
  await expect(method).toBeChecked();
});
