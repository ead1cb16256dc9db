import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { drag } from "./touch.ts";

const open = (page: Page, query = "") => page.goto(`/e2e/gallery.html?feedCards${query}`);
const card = (page: Page, text: string | RegExp) => page.getByRole("article").filter({ hasText: text }).first();

test("photos are swiped through round and round, or chosen by their dots", async ({ page }) => {
  await open(page);
  const post = card(page, "1/5");
  const photos = post.getByRole("button", { name: "Xem ảnh" });
  const box = (await photos.boundingBox())!;
  const y = box.y + box.height / 2;
  const current = post.getByRole("button", { name: /^Ảnh . trên 5$/ }).and(page.locator("[aria-current=true]"));

  await drag(page, [300, y], [60, y]);
  await expect(current).toHaveAccessibleName("Ảnh 2 trên 5");
  await drag(page, [60, y], [300, y]);
  await drag(page, [60, y], [300, y]);
  await expect(current).toHaveAccessibleName("Ảnh 5 trên 5");
  await drag(page, [300, y], [60, y]);
  await expect(current).toHaveAccessibleName("Ảnh 1 trên 5");
  await post.getByRole("button", { name: "Ảnh 4 trên 5" }).click();
  await expect(post.getByText("4/5")).toBeInViewport();

  // Swiping opens nothing; a tap does.
  await expect(page.locator("[data-route='/media_view']")).toBeHidden();
  await photos.click();
  await expect(page.locator("[data-route='/media_view']").getByText("4/5")).toBeVisible();
});

test("each part of a card leads where it should", async ({ page }) => {
  await open(page);
  const post = card(page, "800 chiếc áo phao");
  const leadsTo = async (route: string) => {
    await expect(page.locator(`[data-route='${route}']`)).toBeVisible();
    await page.goBack();
    await expect(page.locator(`[data-route='${route}']`)).toBeHidden();
  };
  await post.getByRole("link", { name: "Quỹ Áo Ấm Hà Giang" }).click();
  await leadsTo("/user_page");
  await post.locator("header").click({ position: { x: 20, y: 20 } });
  await leadsTo("/user_page");
  await post.getByRole("link", { name: "800 chiếc áo phao" }).click();
  await leadsTo("/donate_target_detail");
  await post.getByRole("button", { name: "Bình luận", exact: true }).click();
  await leadsTo("/comment_screen");

  // The card's own button lies over its texts.
  const campaign = card(page, "đang kêu gọi ủng hộ");
  await campaign.getByText("Đã nhận").click({ force: true });
  await leadsTo("/donate_target_detail");
  await campaign.getByRole("button", { name: "Ủng hộ" }).click();
  await leadsTo("/donate_companion_screen");
  await campaign.getByText("bình luận khác").click({ force: true });
  await leadsTo("/comment_screen");
});

test("a like shows at once, counts once, and goes back when the server refuses", async ({ page, world }) => {
  await open(page);
  const like = card(page, "1/5").getByRole("button", { name: "Thích" });
  await like.click();
  await expect(page.getByText("Bạn cần đăng nhập")).toBeVisible();

  await open(page, "&as=lan");
  await expect(like).toHaveAttribute("aria-pressed", "false");
  world.switches.faults.push({ path: "post/", status: 400, body: { code: 1, error_code: "x" }, delay: 300, times: 1 });
  await like.dblclick();
  await expect(like).toHaveAttribute("aria-pressed", "true");
  await expect(page.getByText("Đã có lỗi xảy ra")).toBeVisible();
  await expect(like).toHaveAttribute("aria-pressed", "false");
});

test("an event is followed, and answered otherwise", async ({ page }) => {
  await open(page, "&as=lan");
  const event = card(page, "Đạp xe");
  await event.getByRole("button", { name: "Theo dõi", exact: true }).click();
  await event.getByRole("button", { name: "Đang theo dõi" }).click();
  await page.getByRole("button", { name: "Không tham gia" }).click();
  await expect(event.getByRole("button", { name: "Theo dõi", exact: true })).toBeVisible();
});

test("cards keep their height when their pictures arrive", async ({ page }) => {
  let showPictures = () => {};
  const asked = new Promise<void>((resolve) => (showPictures = resolve));
  await page.route("**/server/pictures/**", async (route) => {
    await asked;
    await route.continue();
  });
  for (const query of ["", "&odd"]) {
    await open(page, query);
    await expect(page.getByRole("article")).toHaveCount(query ? 12 : 11);
    await page.evaluate(() => document.fonts.ready);
    const heights = () => page.getByRole("article").evaluateAll((all) => all.map((each) => each.clientHeight));
    const before = await heights();
    showPictures();
    await page.getByRole("article").last().scrollIntoViewIfNeeded();
    await expect(page.locator("article:last-child img").first()).toHaveJSProperty("complete", true);
    expect(await heights()).toEqual(before);
  }
});
