import type { Page } from "@playwright/test";
import { expect, openApp, openSettings, signIn, signOut, test } from "../app.ts";
import { top } from "../steps.ts";

const press = (page: Page, name: string | RegExp) => top(page).getByRole("button", { name }).click();
const answer = (page: Page, name: string) => page.getByRole("dialog").getByRole("button", { name }).click();

/** Reads a message and taps it away from what it covers. */
async function read(page: Page, message: string): Promise<void> {
  await expect(page.getByText(message)).toBeVisible();
  await page.getByRole("button", { name: "Đóng" }).click();
}

async function start(page: Page, username: string): Promise<void> {
  await openApp(page);
  await signIn(page, username);
  await openSettings(page);
}

test("a wrong old password is told, keeps what was typed, and the right one leads to signing in anew", async ({
  page,
  world,
}) => {
  await start(page, "lan");
  await press(page, /^Mật khẩu/);
  const old = page.getByLabel("Mật khẩu hiện tại");
  const change = () => press(page, "Đổi mật khẩu");

  await old.fill("quen mat roi"); // spaces can't be typed
  await page.getByLabel("Mật khẩu mới", { exact: true }).fill("banlang2024");
  await page.getByLabel("Nhập lại mật khẩu mới").fill("banlang2024");
  await change();
  await expect(old).toHaveAccessibleDescription("Mật khẩu hiện tại chưa đúng");
  await expect(old).toBeFocused();
  await expect(old).toHaveValue("quenmatroi");
  await page.goBack();
  await answer(page, "Ở lại");

  await old.fill("matkhau123");
  await change();
  await answer(page, "Đăng nhập lại");
  await expect(page.getByRole("navigation")).toHaveCount(0);
  expect(world.person("lan")!.password).toBe("banlang2024");
});

const method = (page: Page, name: string) => page.getByRole("switch", { name });

test("ways to sign in can be taken away, but not the last one", async ({ page, world }) => {
  const last = "Bạn cần giữ lại ít nhất một cách đăng nhập.";
  const quan = world.person("quan")!;
  quan.logins = { ZALO: "quan", FACEBOOK: "quan" };
  await start(page, "quan");
  await press(page, /^Cách đăng nhập/);

  await method(page, "Zalo").click();
  await answer(page, "Gỡ liên kết");
  await expect(method(page, "Zalo")).not.toBeChecked();

  await method(page, "Email").click();
  delete quan.logins.FACEBOOK; // meanwhile, elsewhere
  await answer(page, "Gỡ liên kết");
  await read(page, last);
  await expect(method(page, "Facebook")).not.toBeChecked();
  await expect(method(page, "Email")).toBeChecked();
  await method(page, "Email").click();
  await read(page, last);
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("a service is linked unless its account belongs to somebody else, and then asks for another one", async ({
  page,
}) => {
  await start(page, "lan");
  await press(page, /^Cách đăng nhập/);
  for (const [account, message, isLinked] of [
    ["Lê Đăng Khoa", "Tài khoản Facebook này đã được liên kết với một tài khoản khác.", false],
    ["Vũ Minh Châu", "Từ giờ bạn có thể đăng nhập bằng Facebook", true],
  ] as const) {
    const popup = page.waitForEvent("popup");
    await method(page, "Facebook").dblclick();
    const service = await popup;
    expect(page.context().pages()).toHaveLength(2); // not one for each click
    await service.getByRole("button", { name: account }).click();
    await read(page, message);
    await expect(method(page, "Facebook")).toBeChecked({ checked: isLinked });
  }
  await page.goBack();
  await expect(page.getByRole("button", { name: /^Cách đăng nhập/ })).toHaveText(/2$/);
});

test("ways to sign in show as another phone has changed them since", async ({ page, world }) => {
  await start(page, "lan");
  await expect(page.getByRole("button", { name: /^Cách đăng nhập/ })).toHaveText(/1$/);
  world.person("lan")!.logins = { FACEBOOK: "lan" };
  await press(page, /^Cách đăng nhập/);
  await expect(method(page, "Facebook")).toBeChecked();
});

test("a service is linked although the answer got lost", async ({ page, world }) => {
  await start(page, "lan");
  await press(page, /^Cách đăng nhập/);
  world.switches.faults = [{ path: "account/social/link", losesAnswer: true, times: 1 }];
  const popup = page.waitForEvent("popup");
  await method(page, "Facebook").click();
  await (await popup).getByRole("button", { name: "Vũ Minh Châu" }).click();
  await read(page, "Từ giờ bạn có thể đăng nhập bằng Facebook");
  await expect(method(page, "Facebook")).toBeChecked();
});

test("a user name that somebody has is refused, and a free one shows everywhere", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  for (const way of ["Trang cá nhân", "Menu", "Cài đặt tài khoản"]) await press(page, way);
  await press(page, /^Tên người dùng/);
  const name = page.getByRole("textbox", { name: "Tên người dùng" });
  await expect(name).toHaveValue("lan");
  for (const [username, error] of [
    ["lan.nguyen", "Tên người dùng chưa đúng quy định bên dưới"],
    ["nangam", "Tên này đã có người dùng"],
  ] as const) {
    await name.fill(username);
    await press(page, "Tiếp tục");
    await expect(name).toHaveAccessibleDescription(error);
  }
  await name.fill("lannguyen");
  await press(page, "Tiếp tục");
  await answer(page, "Tiếp tục");

  const password = page.getByRole("textbox", { name: "Mật khẩu" });
  await password.fill("saimatkhau");
  await password.press("Enter");
  await expect(password).toHaveAccessibleDescription("Mật khẩu chưa đúng");
  await password.fill("matkhau123");
  const lan = world.person("lan")!;
  lan.renamed = Date.now(); // on another phone
  await password.press("Enter");
  await expect(page.getByRole("dialog")).toContainText("chưa thể đổi lại");
  await answer(page, "Đồng ý");
  delete lan.renamed;
  await password.press("Enter");
  await read(page, "Tên người dùng mới của bạn là lannguyen");
  await expect(page.getByText("@lannguyen")).toHaveCount(4); // here, on the user's page beneath, and in both menus

  await press(page, /^Tên người dùng/);
  await expect(page.getByRole("dialog")).toContainText("chưa thể đổi lại");
});

test("a user name whose answer got lost counts when it is chosen again, and no other one can be", async ({
  page,
  world,
}) => {
  await start(page, "lan");
  await press(page, /^Tên người dùng/);
  const name = page.getByRole("textbox", { name: "Tên người dùng" });
  await name.fill("lannguyen");
  await press(page, "Tiếp tục");
  await answer(page, "Tiếp tục");
  world.switches.faults = [
    { path: "account/change-username", losesAnswer: true, times: 1 },
    { path: "account/profile", method: "GET", status: 500 }, // nor can anybody look
  ];
  await page.getByRole("textbox", { name: "Mật khẩu" }).fill("matkhau123");
  await press(page, "Hoàn tất");
  await answer(page, "Đóng");
  await page.goBack();
  world.switches.faults = [];

  await name.fill("lanlan");
  await press(page, "Tiếp tục");
  await expect(page.getByRole("dialog")).toContainText("chưa thể đổi lại");
  await answer(page, "Đồng ý");
  await name.fill("lannguyen");
  await press(page, "Tiếp tục");
  await read(page, "Tên người dùng mới của bạn là lannguyen");
  await expect(page.getByRole("button", { name: /^Tên người dùng/ })).toContainText("lannguyen");
});

test("signing out waits no longer than three seconds for a server that doesn't answer", async ({ page, world }) => {
  await start(page, "quan");
  world.switches.faults.push({ path: "/", delay: 60_000 });
  const begin = Date.now();
  await signOut(page);
  await expect(page.getByRole("dialog")).toHaveCount(0, { timeout: 1000 });
  await expect(page.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
  expect(Date.now() - begin).toBeLessThan(5000);
});

test("links that the server refuses stay in the form, and leaving can still save them", async ({ page, world }) => {
  const { details } = world.person("quan")!;
  await openApp(page);
  await signIn(page, "quan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, "Trang cá nhân");
  await press(page, /^Sửa giới thiệu và liên kết/);
  const link = (name: string) => page.getByRole("textbox", { name: `Liên kết ${name}` });
  const form = page.locator('[data-route="/update_profile_screen"]');

  await page.getByLabel("Chia sẻ vài dòng").fill("Đi và sẻ chia");
  await link("TikTok").fill("quan");
  await link("YouTube").fill("Https://example.org/quan");
  await press(page, "Xong");
  await expect(page.getByText("Có liên kết chưa đúng nên chưa lưu được. Bạn kiểm tra lại nhé.")).toBeVisible();
  await top(page).getByRole("button", { name: "Xong" }).click({ trial: true, timeout: 1000 });
  await expect(link("TikTok")).toHaveValue("https://quan");

  await link("TikTok").fill("example.org/quan");
  await link("Facebook").locator("..").getByRole("button", { name: "Xóa" }).click();
  world.switches.faults.push({ path: "account/update-bio", status: 500, times: 1 });
  await press(page, "Xong");
  await expect(page.getByText("nhưng chưa lưu được phần giới thiệu")).toBeVisible();
  await page.goBack();
  await answer(page, "Lưu thay đổi");
  await expect(page.getByText("Đã lưu thay đổi")).toBeVisible();
  await expect(form).toHaveCount(0);
  expect(world.person("quan")!.biography).toBe("Đi và sẻ chia");
  expect(details).toMatchObject({
    facebook: null,
    tiktok: "https://example.org/quan",
    youtube: "https://example.org/quan",
  });
});
