import type { Page } from "@playwright/test";
import { reportOn } from "../../backend/data/spendings.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { drag } from "../touch.ts";

const LINK = "/donate-target";
const NAME = "Áo ấm cho em đến trường Sín Chéng";

const detail = (page: Page) => page.locator('[data-route="/donate_target_detail"]');
const heading = (page: Page, name: string | RegExp) => detail(page).getByRole("heading", { name });
const button = (page: Page, name: string) => detail(page).getByRole("button", { name, exact: true });

test("a link opens a campaign, which tells who raises money for what and leads on", async ({ page, world }) => {
  for (const post of world.content.posts.slice(0, 14)) post.campaign = world.content.campaigns[0]!;
  await openApp(page, `${LINK}/c1`);
  await expect(heading(page, NAME)).toBeVisible();
  for (const text of ["480.000.000 VND", "17 ngày", "345.600.000 VND", "72%", "Quỹ Nắng Ấm Vùng Cao"])
    await expect(detail(page).getByText(text).first()).toBeVisible();
  await expect(button(page, "Sửa")).toHaveCount(0);

  await expect(heading(page, "Câu chuyện")).toBeVisible(); // there is something to scroll to
  await page.mouse.move(200, 500);
  const share = button(page, "Chia sẻ").and(page.locator(":not(article *)")); // each post has one, too
  await page.mouse.wheel(0, 600);
  await expect(share).toBeHidden();
  await expect(button(page, "Quay lại")).toBeVisible();
  await drag(page, [200, 400], [200, 500]);
  await expect(share).toBeVisible();

  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(detail(page).getByRole("article")).not.toHaveCount(0, { timeout: 100 });
    await expect(detail(page).getByRole("status")).toHaveCount(0, { timeout: 100 });
  }).toPass();

  await button(page, "Ủng hộ").click();
  await expect(page.locator('[data-route="/donate_companion_screen"]')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(detail(page)).toHaveCount(0);
});

const STATES = [
  { id: "c5", what: "nothing given yet", left: "59 ngày", figure: "0%", donate: true },
  { id: "c3", what: "more than its goal, and no end", left: "Không giới hạn thời gian", figure: "134%", donate: true },
  { id: "c18", what: "ended today", left: "Đã kết thúc", figure: "79%", donate: true },
  { id: "c9", what: "paused", left: "Tạm dừng", figure: "37%", donate: false },
  { id: "c4", what: "completed", left: "Đã kết thúc", figure: "100%", donate: false },
  { id: "c11", what: "no goal", left: "Không giới hạn thời gian", figure: "3.200.000 VND", donate: true },
];

test("each state of a campaign shows in its figures, and in whether it takes money", async ({ page }) => {
  await openApp(page);
  for (const { id, what, left, figure, donate } of STATES) {
    await test.step(what, async () => {
      await page.goto(`${LINK}/${id}`);
      await expect(detail(page).getByText(left, { exact: true })).toBeVisible();
      await expect(detail(page).getByText(figure, { exact: true })).toBeVisible();
      await expect(button(page, "Ủng hộ")).toHaveCount(donate ? 1 : 0);
    });
  }
});

test("its owner edits a campaign and tells how the money is spent, once", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto(`${LINK}/c5`);
  await button(page, "Viết báo cáo thu chi").click();
  await expect(page.locator('[data-route="/create_distribution_report"]')).toBeVisible();
  await page.goBack();

  await button(page, "Sửa").first().click();
  world.content.campaigns[4]!.name = "Thư viện Nậm Chà";
  world.content.spendingReports.push(reportOn(world.content.campaigns[4]!));
  await page.goBack();
  await expect(heading(page, "Thư viện Nậm Chà")).toBeVisible();
  await expect(button(page, "Viết báo cáo thu chi")).toHaveCount(0);
  await expect(button(page, "Ủng hộ")).toHaveCount(0);
});

/** Opens a campaign with two pages of posts, and reads on to one of the second. */
async function readOn(page: Page, { content }: World) {
  const [campaign] = content.campaigns;
  const posts = content.posts.slice(0, 14);
  for (const post of posts) post.campaign = campaign!;
  Object.assign(posts[11]!, { content: "Đọc đến đây", owner: campaign!.owner });
  await page.goto(`${LINK}/c1`);
  await expect(heading(page, NAME)).toBeVisible();
  const post = detail(page).getByRole("article").filter({ hasText: "Đọc đến đây" });
  await scrollTo(page, post);
  return { post, place: await post.boundingBox() };
}

test("who comes across a campaign once more goes back to where they were reading", async ({ page, world }) => {
  await openApp(page);
  const { post, place } = await readOn(page, world);
  await post.getByRole("link", { name: "Quỹ Nắng Ấm Vùng Cao" }).click();
  const campaigns = page.locator("section", { has: page.getByRole("heading", { name: "Chiến dịch", exact: true }) });
  await campaigns.getByRole("button", { name: "Xem tất cả" }).click();
  await page.locator('[data-route="/list_donate_target"]').getByRole("button", { name: NAME }).click();
  await expect(detail(page).nth(1).getByRole("heading", { name: "Câu chuyện" })).toBeVisible();
  for (const left of [3, 2, 1]) {
    await page.goBack();
    await expect(page.locator("[data-kind='page']")).toHaveCount(left);
  }
  await expect.poll(() => post.boundingBox()).toEqual(place);
});

test("who comes back from what the bottom bar opens is where they were reading", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  const { post, place } = await readOn(page, world);
  await button(page, "Đồng hành").click();
  const renewal = page.waitForResponse(/donate-target\/feed/);
  await page.goBack();
  await (await renewal).finished();
  await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))));
  expect(await post.boundingBox()).toEqual(place);
});

test("a name without a blank makes the page no wider", async ({ page, world }) => {
  world.content.campaigns[0]!.name = "Haha".repeat(30);
  await openApp(page, `${LINK}/c1`);
  const name = heading(page, /^Haha/);
  await expect(name).toBeVisible();
  expect((await name.boundingBox())!.width).toBeLessThan(390);
});

test("a campaign that is gone leads home", async ({ page, world }) => {
  world.content.campaigns[1]!.deleted = true;
  await openApp(page, `${LINK}/c2`);
  await expect(page.getByText("Không tìm thấy nội dung")).toBeVisible();
  await page.getByRole("button", { name: "Về trang chủ" }).click();
  await expect(detail(page)).toHaveCount(0);
});

for (const [why, title] of [
  ["connection", "Không có kết nối Internet"],
  ["server", "Trang này đang gặp sự cố"],
] as const) {
  test(`without a known campaign, a failing ${why} shows, and the page can be loaded anew`, async ({ page }) => {
    // The home feed beneath may know the campaign.
    const spoil = /\/api\/frontend\/(feed|donate-target)\//;
    await page.route(spoil, (route) => (why === "server" ? route.fulfill({ status: 500 }) : route.abort()));
    await openApp(page, `${LINK}/c1`);
    await expect(detail(page).getByRole("heading", { name: title })).toBeVisible();
    await page.unroute(spoil);
    await button(page, "Tải lại trang").click();
    await expect(heading(page, NAME)).toBeVisible();
  });
}

test("a section that fails leaves the rest of the page useful, and can be asked for again", async ({ page, world }) => {
  world.switches.faults.push({ path: "companion/c1", status: 500 });
  await openApp(page, `${LINK}/c1`);
  await expect(heading(page, /^Hành trình/)).toBeVisible();
  await expect(page.getByRole("alert")).toHaveCount(0);
  world.switches.faults = [];
  await button(page, "Thử lại").click();
  await expect(heading(page, "Đồng hành gây quỹ (12)")).toBeVisible();
});

test("where only a card has told of a campaign, its page says that the rest didn't come, and asks for it again", async ({
  page,
  world,
}) => {
  world.switches.faults.push({ path: "donate-target/c14", status: 500 });
  await openApp(page);
  await page.getByRole("button", { name: "Chung tay sau trận sạt lở ở Trà Leng" }).click();
  const story = detail(page).locator("section").filter({ hasText: "Câu chuyện" });
  await expect(story).toContainText("Không tải được");
  world.switches.faults = [];
  await story.getByRole("button", { name: "Thử lại" }).click();
  await expect(story).not.toContainText("Không tải được");
  await expect(detail(page).getByRole("button", { name: /người khác đã ủng hộ/ })).toBeVisible();
});

test("the story shows once nothing above it can push it away", async ({ page, world }) => {
  world.switches.faults.push({ path: "companion/c3", delay: 800 });
  await openApp(page, `${LINK}/c3`);
  await expect(heading(page, "Câu chuyện")).toBeVisible();
  expect(await heading(page, "Đồng hành gây quỹ (2)").count()).toBe(1);
});

test("a section that doesn't answer holds up no other", async ({ page, world }) => {
  world.switches.faults.push({ path: "companion/c3", delay: 40_000 });
  await openApp(page, `${LINK}/c3`);
  await expect(heading(page, "Câu chuyện")).toBeVisible();
  await expect(detail(page).getByText("Đang tải…", { exact: true })).toBeVisible();
  await expect(heading(page, /^Đồng hành/)).toHaveCount(0); // there may be none
});

test("a section that comes late pushes nothing away that somebody reads", async ({ page, world }) => {
  world.switches.faults.push({ path: "companion/c3", delay: 6000 });
  await openApp(page, `${LINK}/c3`);
  const story = heading(page, "Câu chuyện");
  await story.scrollIntoViewIfNeeded();
  const place = await story.boundingBox();
  await button(page, "Xem chi tiết").waitFor();
  expect(await story.boundingBox()).toEqual(place);
  await button(page, "Xem chi tiết").click();
  await expect(heading(page, "Đồng hành gây quỹ (2)")).toBeVisible();
});

test("a section that comes while another page covers it stands there when one is back", async ({ page, world }) => {
  let letGo = () => {};
  world.switches.faults.push({ path: "expenditure/", until: new Promise<void>((resolve) => (letGo = resolve)) });
  await openApp(page, `${LINK}/c1`);
  await expect(detail(page).getByText("Đang tải…", { exact: true })).toBeAttached(); // the others no longer wait for it
  await button(page, "Tạo bởi Quỹ Nắng Ấm Vùng Cao").click();
  await expect(detail(page)).toHaveCSS("content-visibility", "hidden");
  letGo();
  await expect(detail(page).getByText("Đang tải…", { exact: true })).toHaveCount(0);
  await page.goBack();
  await expect(heading(page, "Báo cáo thu chi")).toBeVisible();
  await expect(button(page, "Xem chi tiết")).toHaveCount(0);
});

test("a card's campaign shows at once, also without a connection", async ({ page }) => {
  await page.goto("/e2e/gallery.html?feedCards");
  const card = page.getByRole("button", { name: NAME, exact: true });
  await card.waitFor();
  await page.route("**/api/**", (route) => route.abort());
  await card.click();
  await expect(heading(page, NAME)).toBeVisible();
  await expect(detail(page).getByText("345.600.000 VND")).toBeVisible();
  await expect(button(page, "Thử lại").first()).toBeVisible();
  await page.unroute("**/api/**");
  await button(page, "Thử lại").first().click();
  await expect(heading(page, "Đồng hành gây quỹ (12)")).toBeVisible();
  await expect(heading(page, "Hình ảnh và video")).toBeVisible();
});

test("a campaign that was read before has all its sections, also without a connection", async ({ page }) => {
  await page.goto("/e2e/gallery.html?feedCards");
  const card = page.getByRole("button", { name: NAME, exact: true });
  const sections = [/^Đồng hành gây quỹ \(12\)/, /^Hành trình thiện nguyện \(7\)/, "Báo cáo thu chi", "Bài viết"];
  await card.click();
  for (const name of sections) await expect(heading(page, name)).toBeVisible();
  await page.goBack();
  await page.route("**/api/**", (route) => route.abort());
  await card.click();
  for (const name of sections) await expect(heading(page, name)).toBeVisible();
  await expect(button(page, "Thử lại")).toHaveCount(0);
});

test("pictures that were missed without a connection arrive with the next one", async ({ page, context }) => {
  await page.route("**/server/pictures/**", (route) => route.abort());
  await openApp(page, `${LINK}/c1`);
  const banner = button(page, "Xem ảnh").locator("img");
  await expect(banner).toHaveAttribute("data-missed");
  await context.setOffline(true);
  await page.unroute("**/server/pictures/**");
  await context.setOffline(false);
  await expect.poll(() => banner.evaluate((image: HTMLImageElement) => image.currentSrc)).toContain("/server/");
});

test("who has just created a campaign is asked to share it, once its address is known", async ({ page, context }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.goto("/e2e/gallery.html?newCampaign");
  await page.getByRole("button", { name: "created" }).click();
  const popUp = page.getByRole("dialog", { name: "Chia sẻ chiến dịch của bạn" });
  await popUp.getByRole("button", { name: "Sao chép liên kết" }).click();
  await expect(popUp).toHaveCount(0);
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/\/donate-target\/c1$/);
});
