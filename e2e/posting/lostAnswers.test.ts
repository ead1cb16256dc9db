import { reportOn } from "../../backend/data/spendings.ts";
import { expect, giveLogin, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const UNSURE = "Có thể đã gửi được rồi";

test("who publishes while the connection breaks sees where it may be, and finds it once they leave", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await press(page, "Tạo mới");
  await press(page, "Viết trên ảnh nền");
  await top(page).getByRole("textbox").fill("Sáng nay bà con vui lắm");
  world.switches.faults = [
    { path: "post", method: "POST", losesAnswer: true, times: 1 },
    { path: "feed/user", method: "GET", status: 504, times: 1 },
  ];
  await press(page, "Đăng");
  await tell(page, UNSURE, "Xem thử");
  await expect(top(page).getByRole("article").filter({ hasText: "Sáng nay bà con vui lắm" })).toBeInViewport();
  await page.goBack();
  await press(page, "Đóng");
  await tell(page, "Rời khỏi trang này?", "Thoát");
  await expect(top(page).getByRole("article").first()).toContainText("Sáng nay bà con vui lắm");
});

test("who corrects what may have been sent decides whether that one changes", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await press(page, "Tạo mới");
  await press(page, "Viết trên ảnh nền");
  world.switches.faults = [
    { path: "post", method: "POST", losesAnswer: true, times: 1 },
    { path: "feed/user", method: "GET", status: 504, times: 1 },
  ];
  for (const [words, title, answer] of [
    ["Sáng nay vui lắm", UNSURE, "Đóng"],
    ["Sáng nay bà con vui lắm", "Sửa bản đã gửi?", "Sửa bản đó"],
  ] as const) {
    await top(page).getByRole("textbox").fill(words);
    await press(page, "Đăng");
    await tell(page, title, answer);
  }
  await expect(top(page).getByRole("article").first()).toContainText("Sáng nay bà con vui lắm");
  await expect(page.getByText("Sáng nay vui lắm")).toHaveCount(0);
});

test("who isn't signed in any more signs in before they see whether it is there", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await press(page, "Tạo mới");
  await press(page, "Viết trên ảnh nền");
  await top(page).getByRole("textbox").fill("Sáng nay bà con vui lắm");
  world.switches.faults = [
    { path: "post", method: "POST", losesAnswer: true, times: 1 },
    { path: "feed/user", method: "GET", status: 504, times: 1 },
  ];
  await press(page, "Đăng");
  await tell(page, UNSURE, "Đóng");
  world.sessions.forgetAll();
  await press(page, "Đăng");
  await tell(page, "Bạn cần đăng nhập lại", "Để sau");
  await tell(page, UNSURE, "Xem thử");
  await tell(page, "Bạn cần đăng nhập", "Đăng nhập hoặc đăng ký");
  await giveLogin(page, "nangam");
  await expect(top(page).getByRole("textbox")).toHaveValue("Sáng nay bà con vui lắm");
});

test("a spending whose answer got lost comes into the open page by itself", async ({ page, world }) => {
  const { campaigns, spendingReports } = world.content;
  spendingReports.push({ ...reportOn(campaigns[6]!), spendings: [] });
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/donate-target/c7");
  await press(page, "Thêm khoản chi");
  await top(page)
    .getByRole("radio", { name: /^Chi phí/ })
    .check();
  await press(page, "Tiếp tục");
  await top(page).getByLabel("Ngày chi").click();
  await press(page, "OK");
  await top(page).getByLabel("Nội dung chi").fill("Thuê xe tải");
  await top(page).getByLabel("Số tiền chi").fill("900000");
  world.switches.faults = [
    { path: "expenditure", method: "POST", losesAnswer: true, times: 1 },
    { path: "expenditure/search", method: "GET", status: 504, times: 2 }, // also when the open page first looks again
  ];
  await press(page, "Lưu");
  await tell(page, UNSURE, "Đóng");
  await page.goBack();
  await page.goBack();
  await tell(page, "Rời khỏi trang này?", "Thoát");
  await expect(top(page).getByText("900.000 VND")).toBeVisible();
});

test("a photo that a spending may have already is there once after the next sign-in, too", async ({ page, world }) => {
  const { spendings } = world.content.spendingReports.find(({ id }) => id === "report-u2")!;
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/user/quan");
  await top(page)
    .getByRole("button", { name: /Quà Tết/ })
    .click();
  await top(page)
    .getByRole("button", { name: /Chi tiết/ })
    .first()
    .click();
  await press(page, "Sửa");
  await press(page, "Thêm ảnh");
  await top(page)
    .getByRole("button", { name: /^Ảnh 1 trên / })
    .click();
  await press(page, "Thêm 1 ảnh");
  const count = () => spendings.reduce((sum, { medias }) => sum + medias.length, 0);
  const before = count();
  const isOnItsWay = page.waitForRequest((request) => request.method() === "PUT");
  const cut = isOnItsWay.then(() => {
    world.switches.faults.push({ path: "expenditure", method: "GET", status: 504 });
  });
  world.switches.faults = [{ path: "expenditure", method: "PUT", losesAnswer: true, times: 1, until: cut }];
  await press(page, "Lưu");
  await tell(page, "Không có kết nối mạng", "Đóng");
  expect(count()).toBe(before + 1);

  world.switches.faults = [];
  world.sessions.forgetAll();
  await press(page, "Lưu");
  await tell(page, "Bạn cần đăng nhập lại", "Đăng nhập");
  await giveLogin(page, "quan");
  await press(page, "Lưu");
  await expect(page.getByText("Đã cập nhật khoản chi.")).toBeVisible();
  expect(count()).toBe(before + 1);
});

test("who gives up a video that a slow server may still be at isn't told that it won't be saved", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await press(page, "Tạo mới");
  await press(page, "Đăng video");
  await press(page, "Chọn video");
  const picker = page.waitForEvent("filechooser");
  await press(page, "Chọn tệp");
  await (await picker).setFiles("backend/data/videos/bien.webm");
  await press(page, "Chọn");
  world.switches.faults = [{ path: "post", method: "POST", status: 504 }];
  await press(page, "Đăng");
  await tell(page, UNSURE, "Đóng");

  // It waits in its editor.
  await press(page, "Tạo mới");
  await press(page, "Đăng video");
  await press(page, "Đóng");
  await expect(page.getByRole("dialog", { name: "Rời khỏi trang này?" })).toContainText(UNSURE);
});

test("what tells why there is nothing to see stays under the finger while the app looks again", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  const article = top(page).getByRole("article").first();
  await expect(article).toBeVisible();
  world.switches.faults = [{ path: "", status: 504 }];
  await article.getByRole("button", { name: "Thích", exact: true }).click();
  await tell(page, "Không có kết nối mạng", "Đóng");
  const author = article.getByRole("link").first();
  const notifications = page.getByRole("navigation").getByRole("button", { name: "Thông báo" });
  for (const opener of [author, notifications]) {
    await opener.click();
    const reload = top(page).getByRole("button", { name: "Tải lại trang" });
    await expect(reload).toBeVisible();
    const button = await reload.elementHandle();
    for (let look = 0; look < 2; look++) {
      const request = page.waitForRequest(/feed/);
      await page.evaluate(() => dispatchEvent(new Event("online")));
      await request;
    }
    expect(await button.evaluate((each) => each.isConnected)).toBe(true);
    await page.goBack();
  }
});
