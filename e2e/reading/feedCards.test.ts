/*
 * Drives the gallery page of feed cards in a real browser and checks what a user sees after touch,
 * mouse and keyboard. A test loads the gallery with a query, picks a card by text it contains,
 * then acts on that card alone. Locators look the card up anew at each use, so one made before a
 * swipe or a reload still serves afterwards. Server behaviour is changed through `world` or by
 * intercepting requests, and that has to happen before the action it is meant for.
 */
import type { Page } from "@playwright/test";
import { expect, openApp, test } from "../app.ts";
import { drag, move } from "../touch.ts";

/**
 * The query is appended as it is, so it has to bring its own "&", as in "&odd&as=lan".
 */
const open = (page: Page, query = "") => page.goto(`/e2e/gallery.html?feedCards${query}`);
/**
 * A string matches any part of the card's text and several cards may match, hence the first one.
 */
const card = (page: Page, text: string | RegExp) => page.getByRole("article").filter({ hasText: text }).first();

test("photos are swiped through round and round, or chosen by their dots", async ({ page }) => {
  await open(page, "&odd");
  const post = card(page, "1/12");
  const photos = post.getByRole("button", { name: "Xem ảnh" });
  // There is no box while the photo isn't shown, and the test then stops here. The middle of the
  // photo serves as the height for all swipes below.
  const box = (await photos.boundingBox())!;
  const y = box.y + box.height / 2;
  // Both conditions must hold for the same element: it is a dot of this card, and it is the one
  // marked as current.
  const current = post.getByRole("button", { name: /^Ảnh .+ trên 12$/ }).and(page.locator("[aria-current=true]"));

  await drag(page, [300, y], [60, y]);
  await expect(current).toHaveAccessibleName("Ảnh 2 trên 12");
  // Two swipes to the right from photo 2 lead to 1 and then past the beginning to 12. The swipe to
  // the left after them goes past the end, back to 1.
  await drag(page, [60, y], [300, y]);
  await drag(page, [60, y], [300, y]);
  await expect(current).toHaveAccessibleName("Ảnh 12 trên 12");
  await drag(page, [300, y], [60, y]);
  await expect(current).toHaveAccessibleName("Ảnh 1 trên 12");
  // A second finger turns no page.
  await move(page, { from: [100, y], to: [100, y] }, { from: [280, y], to: [340, y] });
  // Had the second finger's 60 pixels to the right counted as a swipe, photo 12 would be the
  // current one.
  await expect(current).toHaveAccessibleName("Ảnh 1 trên 12");

  const viewer = page.locator("[data-route='/media_view']");
  await photos.press("Enter"); // no finger has touched it since the swipe
  await expect(viewer.getByText("1/12")).toBeVisible();
  await page.keyboard.press("Escape");
  // Waits until the viewer is gone altogether, so that the one found at the end was opened by the
  // tap there.
  await expect(viewer).toHaveCount(0);

  await post.getByRole("button", { name: "Ảnh 4 trên 12" }).click();
  await expect(post.getByText("4/12")).toBeInViewport();

  // Swiping opens nothing; a tap does.
  await expect(viewer).toBeHidden();
  await photos.click();
  // The viewer opens at the photo chosen by its dot, not at the first one.
  await expect(viewer.getByText("4/12")).toBeVisible();
});

test("scrolling on askew turns no photo", async ({ page }) => {
  await open(page, "&odd");
  // Without `exact`, "11/12" would match too, since it contains "1/12".
  const counter = card(page, "1/12").getByText("1/12", { exact: true });
  const { y } = (await counter.boundingBox())!;
  // The finger goes 200 pixels to the left but 250 up, so the movement is more of a scroll than a
  // swipe. The counter has to rise by over 100 pixels, which shows that the page did scroll.
  await drag(page, [250, 350], [50, 100]);
  expect((await counter.boundingBox())!.y).toBeLessThan(y - 100);
  await expect(card(page, "1/12").locator("[aria-current=true]")).toHaveAccessibleName("Ảnh 1 trên 12");
});

test.describe("at a desk", () => {
  // Holds for this group only: the page gets no touch events, so the swipe has to work with mouse
  // events.
  test.use({ isMobile: false, hasTouch: false });

  test("a mouse swipes through photos as well", async ({ page }) => {
    await open(page, "&odd");
    const post = card(page, "1/12");
    await post.getByRole("button", { name: "Xem ảnh" }).hover();
    await page.mouse.down();
    // The way is split into five moves, so the page sees a drag under way and not a single jump.
    await page.mouse.move(20, 400, { steps: 5 });
    await page.mouse.up();
    // "12/12" contains "2/12", so the match has to be exact here as well.
    await expect(post.getByText("2/12", { exact: true })).toBeInViewport();
  });
});

test("each part of a card leads where it should", async ({ page }) => {
  await open(page);
  const post = card(page, "mới cho chiến dịch");
  // Goes back and waits until the page has left, or the next click could land on it and not on the
  // card.
  const leadsTo = async (route: string) => {
    await expect(page.locator(`[data-route='${route}']`)).toBeVisible();
    await page.goBack();
    await expect(page.locator(`[data-route='${route}']`)).toBeHidden();
  };
  await post.getByRole("link").first().click();
  await leadsTo("/user_page");
  await post.locator("header").click({ position: { x: 20, y: 20 } });
  await leadsTo("/user_page");
  await post.getByRole("link").nth(1).click();
  await leadsTo("/donate_target_detail");
  await post.getByRole("button", { name: "Bình luận", exact: true }).click();
  await leadsTo("/comment_screen");

  // The card's own button lies over its texts.
  const campaign = card(page, "đang kêu gọi ủng hộ");
  // Playwright would otherwise wait for the text itself to be what receives the click. Forced, the
  // click goes to that spot and whatever lies on top takes it.
  await campaign.getByText("Đã nhận").click({ force: true });
  await leadsTo("/donate_target_detail");
  await campaign.getByRole("button", { name: "Ủng hộ" }).click();
  await leadsTo("/donate_companion_screen");
  await campaign.getByText("bình luận khác").click({ force: true });
  await leadsTo("/comment_screen");
});

test("a like shows at once, counts once, and goes back when the server refuses", async ({ page, world }) => {
  await open(page, "&odd");
  const like = card(page, "1/12").getByRole("button", { name: "Thích" });
  await like.click();
  await expect(page.getByText("Bạn cần đăng nhập")).toBeVisible();

  await open(page, "&odd&as=lan");
  // The refusal comes half a second late, which leaves time to see the like before it is taken
  // back.
  world.switches.faults.push({ path: "post/", status: 400, body: { code: 1, error_code: "x" }, delay: 500 });
  // The second click comes while the first is unanswered. If it counted as well, the like would be
  // off again in the next check.
  await like.dblclick();
  await expect(like).toHaveAttribute("aria-pressed", "true");
  await expect(page.getByText("Đã có lỗi xảy ra")).toBeVisible();
  await expect(like).toHaveAttribute("aria-pressed", "false");
});

test("a menu whose code doesn't arrive says so, and comes with the next tap", async ({ page }) => {
  await open(page, "&odd&as=lan");
  const more = card(page, "1/12").getByRole("button", { name: "Tùy chọn khác" });
  // The card has to be there before the network goes; only the menu is to be missing.
  await more.waitFor();
  await page.context().setOffline(true);
  await more.click();
  await page.getByRole("dialog", { name: "Không có kết nối" }).getByRole("button", { name: "Đóng" }).click();
  await page.context().setOffline(false);
  // A failed load must not be remembered, or this tap would fail like the first.
  await more.click();
  await expect(page.getByRole("dialog", { name: "Tùy chọn khác" })).toBeVisible();
});

test("an event is followed, and answered otherwise", async ({ page }) => {
  await open(page, "&odd&as=lan");
  const event = card(page, "Gói bánh chưng");
  // Names match by part and regardless of case, so without `exact` "Đang theo dõi" would be found
  // too.
  await event.getByRole("button", { name: "Theo dõi", exact: true }).click();
  await event.getByRole("button", { name: "Đang theo dõi" }).click();
  await page.getByRole("button", { name: "Không tham gia" }).click();
  await expect(event.getByRole("button", { name: "Theo dõi", exact: true })).toBeVisible();
});

test("a journey is followed, and left after a question", async ({ page }) => {
  await open(page, "&as=lan");
  const journey = card(page, "hành trình");
  const followers = journey.getByText(/người theo dõi$/);
  const before = await followers.innerText();
  await journey.getByRole("button", { name: "Theo dõi", exact: true }).click();
  // The number itself doesn't matter: it has to change on following and to be the former one after
  // leaving.
  await expect(followers).not.toHaveText(before);
  await journey.getByRole("button", { name: "Đang theo dõi" }).click();
  await page.getByRole("button", { name: "Bỏ theo dõi" }).click();
  await expect(followers).toHaveText(before);
});

test("cards keep their height when their pictures arrive", async ({ page }) => {
  let showPictures = () => {};
  // The function given to a promise runs at once, so `showPictures` is the real one before
  // anything can call it. Until it is called, requests for pictures wait in the route below.
  const asked = new Promise<void>((resolve) => (showPictures = resolve));
  await page.route("**/server/pictures/**", async (route) => {
    await asked;
    await route.continue();
  });
  for (const query of ["", "&odd"]) {
    await open(page, query);
    await expect(page.getByRole("article")).toHaveCount(query ? 13 : 11);
    // A font that arrives later could change the height of the texts and spoil the comparison.
    await page.evaluate(() => document.fonts.ready);
    const heights = () => page.getByRole("article").evaluateAll((all) => all.map((each) => each.clientHeight));
    const before = await heights();
    showPictures();
    await page.getByRole("article").last().scrollIntoViewIfNeeded();
    await expect(page.locator("article:last-child img").first()).toHaveJSProperty("complete", true);
    expect(await heights()).toEqual(before);
  }
});

test("a row of emoji over a picture breaks into lines before it gets smaller", async ({ page }) => {
  await open(page, "&odd");
  const hearts = card(page, "❤️👨‍👩‍👧‍👦").getByText("❤️👨‍👩‍👧‍👦");
  await expect(hearts).toHaveCSS("font-size", "24px");
  // More than four times the font size, so the emoji can't all stand on one line.
  expect((await hearts.boundingBox())!.height).toBeGreaterThan(100);
});

test("a picture that doesn't arrive says so in its place, until it comes", async ({ page, context }) => {
  await page.route(/\/server\/(pictures|videos)\//, (route) => route.abort());
  await open(page);
  const words = page.getByText("Không tải được ảnh hoặc video").first();
  await words.scrollIntoViewIfNeeded();
  await expect(words).toBeVisible();
  await page.unroute(/\/server\/(pictures|videos)\//);
  // Nobody taps anything here: going offline and online again is what makes the page ask once
  // more. The route has to be gone by then, or the pictures would fail again.
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(words).toBeHidden();
});

test("how long ago something was is right also in an app that stays open", async ({ page, world }) => {
  const [post] = world.content.posts.filter(({ deleted }) => !deleted);
  Object.assign(post!, { created: Date.now() });
  // Has to come before the app opens, so that the app's timers run on the clock that is put
  // forward below.
  await page.clock.install();
  await openApp(page, `/post/${post!.id}`);
  await expect(page.getByText("Vừa xong")).toBeVisible();
  await page.clock.fastForward("10:00");
  await expect(page.getByText("10 phút trước")).toBeVisible();
});
