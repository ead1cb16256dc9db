import type { Locator, Page } from "@playwright/test";
import { fillComments } from "../backend/data/fillComments.ts";
import { expect, openApp, signIn, test } from "./app.ts";
import { top } from "./steps.ts";

/** The page that the user is on has this name, for the window as for those who listen. */
async function expectPage(page: Page, name: string | RegExp): Promise<void> {
  await expect(page).toHaveTitle(name);
  await expect(top(page)).toHaveAccessibleName(name);
}

const button = (page: Page, name: string | RegExp): Locator =>
  top(page).getByRole("button", { name, exact: typeof name === "string" });

/** Goes on to the next thing that the keyboard finds. */
async function expectNext(page: Page, name: string | RegExp): Promise<void> {
  await page.keyboard.press("Tab");
  await expect(button(page, name).and(page.locator(":focus"))).toBeVisible();
}

test("the keyboard comes first to the way back and to what a page is for, and returns to where it was", async ({
  page,
}) => {
  await openApp(page, "/donate-target/c1");
  await expectPage(page, "Áo ấm cho em đến trường Sín Chéng");
  await expect(top(page)).toBeFocused();
  await expectNext(page, "Quay lại");
  await expectNext(page, "Đồng hành");
  await expectNext(page, "Ủng hộ");
  await page.keyboard.press("Enter");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_companion_screen");
  await expectPage(page, /Áo ấm/);
  await page.keyboard.press("Escape");
  await expect(button(page, "Ủng hộ")).toBeFocused();

  await button(page, /^Tạo bởi/).press("Enter");
  await expectPage(page, "Quỹ Nắng Ấm Vùng Cao");
  await expectNext(page, "Quay lại");
  await expectNext(page, "Ủng hộ Quỹ Nắng Ấm Vùng Cao");
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("Enter");
  await expectPage(page, "Áo ấm cho em đến trường Sín Chéng");
  await expect(button(page, /^Tạo bởi/)).toBeFocused();
});

test("nothing that the keyboard finds lies under a bar", async ({ page }) => {
  await openApp(page, "/user/quan");
  const bar = button(page, "Ủng hộ Trần Minh Quân");
  await bar.focus();
  const { y: edge } = (await bar.boundingBox())!;
  const last = button(page, "Cột mốc");
  const lows: number[] = [];
  while (!(await last.and(page.locator(":focus")).count())) {
    await page.keyboard.press("Tab");
    const box = (await page.locator(":focus").boundingBox())!;
    lows.push(box.y + box.height);
  }
  expect(lows.length).toBeGreaterThan(20);
  expect(Math.max(...lows)).toBeLessThanOrEqual(edge);
});

test("a card that only peeks in comes whole into sight once the keyboard reaches it", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await button(page, "Bảng xếp hạng").press("Enter");
  await expectPage(page, "Bảng xếp hạng");
  await page.keyboard.press("Escape");
  const second = button(page, "Dựng lại 30 mái nhà ở Đăk Choong");
  await expect(second).not.toBeInViewport({ ratio: 0.9 });
  await button(page, "Chung tay sau trận sạt lở ở Trà Leng").focus();
  while (!(await second.and(page.locator(":focus")).count())) await page.keyboard.press("Tab");
  await expect(second).toBeInViewport({ ratio: 1 });
});

test("a report of several steps ends where it began", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  const menu = button(page, "Tùy chọn khác").first();
  await menu.press("Enter");
  await button(page, /^Báo cáo nội dung/).press("Enter");
  await button(page, "Nội dung rác").press("Enter");
  await button(page, "Gửi báo cáo").press("Enter");
  await button(page, "Đóng").press("Enter");
  await expect(menu).toBeFocused();
});

test("the keyboard goes on in the next step of an editor", async ({ page }) => {
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/donate-target/c7");
  await button(page, "Viết báo cáo thu chi").press("Enter");
  await button(page, "Thêm khoản chi").press("Enter");
  await expect(button(page, "Tiếp tục")).toBeVisible();
  await expect(page.locator(":focus")).toHaveAccessibleName("Bước 2 trên 3");
  await page.keyboard.press("Tab");
  await expect(top(page).getByRole("radio").first()).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(page.locator(":focus")).toHaveAccessibleName("Bước 1 trên 3");
});

test("each tab of the main menu has its name, and on the map the search comes before the markers", async ({
  page,
  context,
}) => {
  await context.grantPermissions(["geolocation", "notifications"]);
  await context.setGeolocation({ latitude: 21.0278, longitude: 105.8342 });
  await openApp(page);
  await signIn(page, "lan");
  await expectPage(page, "quenara2");
  await expectNext(page, "Trang chủ");
  await expectNext(page, "Bản đồ");
  await page.keyboard.press("Enter");
  await expectPage(page, "Bản đồ");
  await expect(top(page).getByRole("region", { name: "Bản đồ" }).getByRole("button").first()).toBeVisible();
  await expectNext(page, "Thông báo");
  await expectNext(page, "Cá nhân");
  await expectNext(page, "Tìm chiến dịch, địa điểm");
  await button(page, "Chọn lớp bản đồ").press("Enter");
  await button(page, "Hoàn cảnh").press("Enter");
  await expect(button(page, "Chọn lớp bản đồ")).toBeFocused();
  await button(page, "Cá nhân").press("Enter");
  await expectPage(page, "Cá nhân");
  await button(page, "Trang chủ").press("Enter");
  await expectPage(page, "quenara2");
  // Posts come without end.
  await button(page, "Bình luận").nth(1).focus();
  await page.keyboard.press("Escape");
  await expectNext(page, "Trang chủ");
});

test("the keyboard deletes a message and a conversation, and goes on beside them", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await button(page, "Tin nhắn").press("Enter");
  const conversations = top(page).getByRole("button", { name: /^Xóa cuộc trò chuyện/ });
  const [, second] = await Promise.all([0, 1].map((at) => conversations.nth(at).getAttribute("aria-label")));
  await conversations.first().press("Enter");
  await button(page, "Xóa").press("Enter");
  await expect(page.getByText("Đã xóa cuộc trò chuyện.")).toBeVisible();
  await expectNext(page, second!);
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("Enter");

  const menus = button(page, "Tùy chọn khác");
  await expect(menus.last()).toBeVisible();
  await menus.last().press("Shift+Tab");
  await page.keyboard.press("Enter");
  await button(page, "Xóa tin nhắn").press("Enter");
  await button(page, "Xóa").press("Enter");
  await expect(page.getByText("Đã xóa tin nhắn.")).toBeVisible();
  await expect(menus.last()).toBeFocused();
});

test("who asks for more by the keyboard waits there, and goes on with what comes", async ({ page, world }) => {
  const post = world.content.posts.find(({ type, deleted }) => type === "MEDIA" && !deleted)!;
  fillComments(post, 4, 30);
  await openApp(page, `/post/${post.id}`);
  await button(page, "Bình luận").press("Enter");
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  const focused = page.locator(":focus");
  const more = button(page, "Xem thêm 28 bình luận");
  await expect(more).toBeVisible();
  world.switches.faults = [{ path: "comment", until, times: 1 }];
  await more.press("Enter");
  await expect(focused).toHaveAccessibleName("Đang tải…");
  answer();
  await expect(focused).toHaveRole("link");
  await page.keyboard.press("Shift+Tab");
  await expect(focused).toHaveRole("link"); // the last one of those that were there

  await page.goto("/e2e/gallery.html?pickers");
  await button(page, "Địa chỉ").press("Enter");
  await button(page, "Lai Châu").press("Enter");
  await expect(focused).toHaveAccessibleName("Thành phố Lai Châu");
});

test("the keyboard comes from the camera's button to the photos, and back to it", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await button(page, "Tin nhắn").press("Enter");
  await button(page, /^Trần Minh Quân/).press("Enter");
  await button(page, "Gửi ảnh").press("Enter");
  await expectNext(page, "Chụp ảnh");
  await page.keyboard.press("Escape");
  await expect(button(page, "Gửi ảnh")).toBeFocused();
});

test("arrows turn the photos of a post, and the next stop is what one can do with it", async ({ page }) => {
  await openApp(page);
  const photos = top(page).getByRole("button", { name: /^Xem ảnh \d+\/\d+$/ });
  await photos.first().press("ArrowRight");
  await expect(photos.first()).toHaveAccessibleName(/^Xem ảnh 2\//);
  await photos.first().press("ArrowLeft");
  await expect(photos.first()).toHaveAccessibleName(/^Xem ảnh 1\//);
  await expectNext(page, "Thích");
});
