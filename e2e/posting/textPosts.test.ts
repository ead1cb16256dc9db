import type { Locator, Page } from "@playwright/test";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { press, tell, top } from "../steps.ts";

const write = (page: Page, kind: string) => press(page, "Tạo mới").then(() => press(page, kind));

/** The card that stands first in the feed. */
const first = (page: Page): Locator => top(page).getByRole("article").first();

/** Two campaigns of the same person that still run. */
const running = ({ content }: World) => content.campaigns.filter(({ id }) => id === "c1" || id === "c2");

async function choose(page: Page, entry: string | RegExp): Promise<void> {
  await first(page).getByRole("button", { name: "Tùy chọn khác" }).click();
  await top(page).getByRole("button", { name: entry }).click();
}

async function attachCampaign(page: Page, name: string): Promise<void> {
  await press(page, "Gắn chiến dịch");
  await top(page).getByRole("textbox").fill(name);
  await top(page).getByRole("button", { name }).last().click();
  await press(page, "Xong");
}

test("a link is asked for first, published with a few words, and changed from its card", async ({ page, world }) => {
  const [, campaign] = running(world);
  await openApp(page);
  await signIn(page, "nangam");
  const dialog = page.getByRole("dialog", { name: "Chia sẻ liên kết" });
  const address = dialog.getByRole("textbox");

  await write(page, "Chia sẻ liên kết");
  await expect(address).toBeFocused();
  await page.touchscreen.tap(195, 700);
  await dialog.getByRole("button", { name: "Hủy" }).click();
  await expect(top(page).getByRole("navigation")).toBeVisible();

  await write(page, "Chia sẻ liên kết");
  await dialog.getByRole("button", { name: "Đồng ý" }).click();
  await expect(dialog.getByText("Bạn chưa nhập liên kết")).toBeVisible();
  await address.fill("example.org/khac");
  await dialog.getByRole("button", { name: "Đồng ý" }).click();
  await expect(dialog.getByText(/^Không xem trước được/)).toBeVisible();
  await page.goBack();
  await tell(page, "Bỏ bài viết này?", "Ở lại");
  await expect(address).toHaveValue("example.org/khac");
  await address.fill(" Https://example.org/bao/giu-rung ");
  await dialog.getByRole("button", { name: "Đồng ý" }).click();

  const text = top(page).getByRole("textbox");
  await expect(text).toBeFocused();
  await page.keyboard.type("Đọc đi cả nhà");
  await attachCampaign(page, campaign!.name);
  await expect(top(page).getByText(`- Cho chiến dịch ${campaign!.name}`)).toBeVisible();

  await page.route("**/api/frontend/post", (route) => route.abort());
  await press(page, "Đăng");
  await tell(page, "Có thể đã gửi được rồi", "Đóng");
  await page.unroute("**/api/frontend/post");
  await expect(text).toHaveValue("Đọc đi cả nhà");
  await press(page, "Đăng");
  await expect(first(page)).toContainText("Những người giữ rừng không lương");
  await expect(first(page)).toContainText("Đọc đi cả nhà");

  await choose(page, "Sửa bài viết");
  await press(page, "Sửa liên kết");
  await address.fill("example.org/bao/du-bao-mua-lon");
  await dialog.getByRole("button", { name: "Đồng ý" }).click();
  await press(page, "Đóng");
  await tell(page, "Dừng chỉnh sửa?", "Ở lại");
  await press(page, "Đăng");
  await expect(first(page)).toContainText("Mưa lớn diện rộng");
  await expect(first(page)).toContainText(campaign!.name);
});

test("words stand on a background that is tried behind an open sheet; others read and like them until they are deleted", async ({
  page,
  world,
  browser,
  baseURL,
}) => {
  await openApp(page);
  await signIn(page, "ha");
  await write(page, "Viết trên ảnh nền");
  const text = top(page).getByRole("textbox");
  await expect(text).toBeFocused();
  const background = top(page).locator("label").locator("..");
  expect(await background.boundingBox()).toMatchObject({ x: 0, width: 390, height: 273 });
  await page.keyboard.type("   ");
  await press(page, "Đăng");
  await expect(page.getByText("Bạn chưa viết gì cho bài này.")).toBeVisible();
  const size = () => text.evaluate((field) => getComputedStyle(field).fontSize);
  expect(await size()).toBe("32px");
  await text.fill("Một ngày thật dài ở Tà Tổng. ".repeat(20));
  expect((await text.inputValue()).length).toBe(250);
  expect(Number.parseInt(await size())).toBeLessThan(32);
  expect(await text.evaluate((field) => field.scrollHeight - field.clientHeight)).toBe(0);
  await text.fill("Cảm ơn cả nhà!");

  await page.getByRole("button", { name: "Ảnh nền 3 trên 8" }).click();
  await expect(text).toBeFocused();
  await press(page, "Chọn ảnh nền");
  const sheet = page.getByRole("dialog", { name: "Chọn ảnh nền" });
  await sheet.getByRole("button", { name: "Ảnh nền 2 trên 8" }).click();
  await sheet.getByRole("button", { name: "Ảnh nền 5 trên 8" }).click();
  const color = () => page.getByPlaceholder("Viết vài lời").evaluate((field) => getComputedStyle(field).color);
  expect(await color()).toBe("rgb(31, 59, 77)");
  await sheet.getByRole("button", { name: "Đóng" }).click();
  await press(page, "Đăng");
  await expect(first(page)).toContainText("Cảm ơn cả nhà!");
  expect(world.content.posts[0]).toMatchObject({ backgroundId: "sương-sớm" });

  await choose(page, "Sửa bài viết");
  await expect(text).toHaveValue("Cảm ơn cả nhà!");
  await expect(page.getByRole("button", { name: "Ảnh nền 5 trên 8" })).toHaveAttribute("aria-pressed", "true");
  await text.fill("Cảm ơn cả làng!");
  await press(page, "Đăng");
  await expect(first(page)).toContainText("Cảm ơn cả làng!");

  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 }, locale: "vi-VN" });
  const reader = await context.newPage();
  await openApp(reader);
  await signIn(reader, "quan");
  const link = `/post/${world.content.posts[0]!.id}`;
  await reader.goto(link);
  await expect(top(reader).getByText("Cảm ơn cả làng!")).toBeVisible();
  await top(reader).getByRole("button", { name: "Thích", exact: true }).click();
  await expect(top(reader).getByRole("button", { name: "Thích", exact: true })).toHaveAttribute("aria-pressed", "true");

  // Its own page is where one reads all of it, however many lines there are.
  const verses = Array.from({ length: 30 }, (_, at) => `Câu ${at + 1}`).join("\n");
  world.content.posts[0]!.content = verses;
  await reader.goto(link);
  const poem = top(reader).getByText("Câu 30");
  await expect(poem).toHaveText(verses);
  expect(
    await poem.evaluate((words) => {
      const [frame, box] = [words.parentElement!.getBoundingClientRect(), words.getBoundingClientRect()];
      const isInside = box.top > frame.top && box.bottom < frame.bottom;
      return { hidden: words.scrollHeight - words.clientHeight, isInside };
    }),
  ).toEqual({ hidden: 0, isInside: true });

  await choose(page, /^Xóa bài viết/);
  await press(page, "Xóa");
  await expect(first(page)).not.toContainText("Cảm ơn cả làng!");
  await reader.goto(link);
  await expect(reader.getByRole("heading", { name: "Không tìm thấy" })).toBeVisible();
  await context.close();
});

test("a milestone is recorded for a campaign, leaves its posts with the next one, and is deleted from its card", async ({
  page,
  world,
}) => {
  const [one, other] = running(world);
  await openApp(page);
  await signIn(page, "nangam");
  await write(page, "Cột mốc đáng nhớ");
  await press(page, "Đăng");
  await expect(top(page).getByText(/^Bạn chưa/)).toHaveCount(4);
  await press(page, "Chọn ảnh bìa");
  await press(page, "Chọn");
  await expect(top(page).getByRole("button", { name: "Đổi ảnh" })).toBeVisible();
  await top(page).getByLabel("Tiêu đề").fill("Đổ xong mái");
  await top(page).getByLabel("Ngày", { exact: true }).click();
  await press(page, "OK");
  await top(page).getByLabel("Câu chuyện").fill("Sớm hơn chín ngày.");
  await expect(top(page).getByText(/^Bạn chưa/)).toHaveCount(0);
  await attachCampaign(page, one!.name);
  await press(page, "Đăng");
  await expect(first(page)).toContainText("Đổ xong mái");

  await first(page).getByRole("link", { name: one!.name }).click();
  const campaignPage = top(page);
  const milestone = campaignPage.locator("article").filter({ hasText: "Đổ xong mái" });
  await scrollTo(page, milestone);
  await milestone.getByRole("button", { name: "Tùy chọn khác" }).click();
  await press(page, "Sửa cột mốc");
  await attachCampaign(page, other!.name);
  await press(page, "Cập nhật");
  await expect(page.locator('[data-route="/create_milestone_screen"]')).toHaveCount(0);
  await expect(milestone).toHaveCount(0);
  await page.goBack();
  await expect(first(page)).toContainText(other!.name);
  await choose(page, /^Xóa cột mốc/);
  await press(page, "Xóa");
  await expect(first(page)).not.toContainText("Đổ xong mái");
});
