/*
 * Reads the home feed as a user would, and checks above all that nothing moves under the reader's
 * eyes. Many tests follow one path: scroll to something, note its place, change `world`, let
 * `leaveFor` make the app renew the feed, and compare the place again. The wait made by `takenIn`
 * has to be started before whatever causes the load and awaited after it, or a quick answer could
 * be missed. Errors and slow answers come from `world.switches.faults` or from intercepted
 * requests. The remaining tests cover what surrounds the feed: strips, suggestions, the visitor's
 * limits, the chat button and the shop.
 */
import type { Page } from "@playwright/test";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { drawn, scrollTo, takenIn } from "../scroll.ts";
import { drag } from "../touch.ts";

/**
 * The star at the end takes in the query as well, so the pages after the first match too.
 */
const FEED = "**/api/frontend/feed/v2*";

const tab = (page: Page, name: string) => page.getByRole("navigation").getByRole("button", { name });

/** The posts that are drawn just now; the list leaves out those that are far away. */
const posts = (page: Page) => page.locator('[data-route="/main_menu"]').getByRole("article");

/** The user goes to another app, and comes back after so many seconds. */
async function leaveFor(page: Page, seconds: number): Promise<void> {
  // The function runs inside the page, where `seconds` doesn't exist; it has to be handed over as
  // an argument.
  await page.evaluate((away) => {
    // The real clock is kept in order to build the later time upon it and to put it back at the
    // end.
    const { now } = Date;
    const turn = (hidden: boolean) => {
      // Lays a property of the document's own over the browser's. It has to stay configurable,
      // since each turn defines it anew.
      Object.defineProperty(document, "hidden", { value: hidden, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    };
    // The app is hidden at the real time and shown again with the clock put ahead, by 31000
    // milliseconds for 31 seconds. Listeners run during the dispatch, so they see the later time;
    // whatever runs afterwards has the real one again.
    turn(true);
    Date.now = () => now() + away * 1000;
    turn(false);
    Date.now = now;
  }, seconds);
}

/**
 * Newest first, without the deleted ones. The array is new but the posts in it are the world's
 * own, so setting `deleted` on one deletes it for the server too.
 */
const newest = (world: World) =>
  world.content.posts.filter(({ deleted }) => !deleted).toSorted((a, b) => b.created - a.created);

/** Somebody posts a moment ago what an older post says. */
function publish(world: World, content: string): void {
  // Everything but the id, the text and the time is taken from the newest post, its photos
  // included. The text serves as the id too, so it should differ from post to post. One second
  // ahead of now puts it before what was there.
  world.content.posts.push({ ...newest(world)[0]!, id: content, content, created: Date.now() + 1000 });
}

/** Something on the second page. */
const farAway = (world: World): string => newest(world).filter(({ content }) => content)[15]!.content!;

test("the feed goes on as one reads, and keeps its place under other tabs and apps", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  // Two posts may have the same text, hence the first.
  const seen = posts(page)
    .filter({ hasText: farAway(world) })
    .first();
  await scrollTo(page, seen);
  await expect(page.getByRole("img", { name: "quenara2" })).not.toBeInViewport();

  const place = await seen.boundingBox();
  await tab(page, "Thông báo").click();
  await expect(seen).not.toBeInViewport();
  await tab(page, "Trang chủ").click();
  expect(await seen.boundingBox()).toEqual(place);

  // Counts only answers for the first page. Those for later pages carry `nextPageId` and come from
  // reading on, not from a renewal.
  let loads = 0;
  page.on("response", (response) => {
    if (/feed.v2/.test(response.url()) && !response.url().includes("nextPageId")) loads++;
  });
  publish(world, "Tin nóng buổi trưa");
  const renewed = takenIn(page, FEED);
  // After 29 seconds nothing may be loaded, after 31 the feed is. The count of one below shows
  // that the first absence brought no load.
  await leaveFor(page, 29);
  await leaveFor(page, 31);
  await renewed;
  expect(loads).toBe(1);
  // The new post has come in above, and yet what is being read stands where it stood.
  expect(await seen.boundingBox()).toEqual(place);

  // A tap on the tab one is already on leads to the top, where the post that came in meanwhile is
  // waiting.
  await tab(page, "Trang chủ").click();
  await expect(page.getByRole("img", { name: "quenara2" })).toBeInViewport();
  await expect(page.getByText("Tin nóng buổi trưa")).toBeVisible();
  publish(world, "Tin nóng buổi chiều");
  // While the feed is still on its way up, a tap only sends it there.
  await expect(async () => {
    // Gives each tap three seconds to bring the post before the next one is tried.
    await tab(page, "Trang chủ").click();
    await expect(page.getByText("Tin nóng buổi chiều")).toBeVisible({ timeout: 3000 });
  }).toPass();
});

test("what comes and goes above moves nothing away that somebody reads, nor the strips between the posts", async ({
  page,
  world,
}) => {
  await openApp(page);
  const strip = page.getByRole("heading", { name: "Vừa được ủng hộ" });
  await scrollTo(page, strip, 300);
  const place = await strip.boundingBox();
  // Kept as functions because each has to run against the world as the one before left it. The
  // first adds a post; the second deletes that one and adds two; the third deletes the second from
  // the top. So the number of posts above the strip goes up, up and down.
  const changes = [
    () => publish(world, "Tin nóng buổi trưa"),
    () => {
      newest(world)[0]!.deleted = true;
      publish(world, "Tin nóng buổi chiều");
      publish(world, "Tin nóng buổi tối");
    },
    () => (newest(world)[1]!.deleted = true),
  ];
  for (const change of changes) {
    change();
    // Started after the change, so that it waits for a load that contains it, and before the app
    // is left, so that the load isn't missed.
    const renewed = takenIn(page, FEED);
    await leaveFor(page, 31);
    await renewed;
    expect(await strip.boundingBox()).toEqual(place);
  }
});

test("what has come above somebody who reads on isn't drawn before they go there", async ({ page, world }) => {
  await openApp(page);
  await expect(posts(page)).toHaveCount(4); // all but the first below the screen, for whoever scrolls on
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 1150);
  await drawn(page);
  for (const count of [1, 2, 3, 4]) publish(world, `Tin mới ${count}`);
  // Also for a moment: their heights, once known, would move what is read.
  const wasDrawn = await page.evaluateHandle(() => {
    const found = { news: false };
    // Once true it stays true, so news that were drawn and taken away again are still caught.
    const look = () => (found.news ||= document.body.textContent.includes("Tin mới"));
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true });
    return found;
  });
  const renewed = takenIn(page, FEED);
  await leaveFor(page, 31);
  await renewed;
  expect(await wasDrawn.jsonValue()).toEqual({ news: false });
  // Far more than the way down, so that it ends at the top whatever has been added there.
  await page.mouse.wheel(0, -9000);
  await expect(posts(page).filter({ hasText: "Tin mới" }).first()).toBeInViewport();
});

test("at the first start, what belongs above the posts has its place before it comes, and pushes none away", async ({
  page,
  world,
}) => {
  // Both answers take a second and a half, which leaves time to measure the page without them.
  for (const path of ["user/popular", "donate-target/top"]) world.switches.faults.push({ path, delay: 1500 });
  await openApp(page);
  const heading = page.getByRole("heading", { name: "Chiến dịch nổi bật" });
  const places = async () => [(await heading.boundingBox())!.y, (await posts(page).first().boundingBox())!.y];
  await expect(posts(page).first()).toBeInViewport();
  await drawn(page); // until then a post may stand where one of the usual height would end
  const before = await places();
  // Sorting must change nothing, which means that the heading stands above the first post.
  expect(before).toEqual(before.toSorted((one, other) => one - other));
  await Promise.all(["popular", "top"].map((path) => takenIn(page, `**/${path}`)));
  // Only once the strip has its content does the comparison say anything about being pushed away.
  await expect(page.getByRole("region", { name: "Chiến dịch nổi bật" })).toContainText("đã ủng hộ");
  expect(await places()).toEqual(before);
});

test("a strip at its beginning shows who has become the first", async ({ page, world }) => {
  const first = takenIn(page, "**/user/popular");
  await openApp(page);
  await first; // it would come above whoever has scrolled on by then
  const strip = page.locator("section", { has: page.getByRole("heading", { name: "Tài khoản nổi bật" }) });
  // Scrolls the strip into view without moving it sideways, so it is still at its beginning when
  // the new order comes.
  await scrollTo(page, strip.getByRole("button", { name: "Quỹ Nắng Ấm Vùng Cao" }), 300);
  const people = await (await page.request.get("/api/frontend/user/popular")).json();
  // Puts the last one first and keeps the order of the others: a, b, c becomes c, a, b.
  const body = [people.at(-1), ...people.slice(0, -1)];
  // With status 200 this is no error but simply another answer, used for the renewal below.
  world.switches.faults.push({ path: "user/popular", status: 200, body });
  const renewed = takenIn(page, "**/user/popular");
  await leaveFor(page, 31);
  await renewed;
  // The whole button has to be in view. A strip that kept hold of the former first one would leave
  // the new one outside, to the left.
  await expect(strip.getByRole("button", { name: body[0].fullname, exact: true })).toBeInViewport({ ratio: 1 });
});

test("what was just edited stands first, and is what one comes back to", async ({ page }) => {
  await page.goto("/e2e/gallery.html?homeFeed");
  // The page may keep articles it doesn't show, so only the visible ones are looked at.
  const seen = page.getByRole("article").filter({ visible: true });
  await expect(seen).not.toHaveCount(0);
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 3000);
  await page.getByRole("button", { name: "edit" }).click();
  await expect(seen).toHaveCount(0); // they are no longer drawn
  await page.getByRole("button", { name: "save" }).click();
  await expect(page.getByRole("article").first()).toContainText("Đã sửa");
  // The feed had been scrolled by 3000 pixels before the edit, so it has to return to the top by
  // itself.
  await expect(page.getByText("Đã sửa")).toBeInViewport();
});

test("who reads the last feed while the new one is on its way stays where they are", async ({ page, world }) => {
  await openApp(page);
  // This first visit leaves behind the feed that the second one shows while its own is held back.
  await expect(posts(page).first()).toBeVisible();
  publish(world, "Tin nóng buổi trưa");
  // The promise's function runs at once and puts the real `resolve` here, long before `answer` is
  // called.
  let answer = () => {};
  const mayCome = new Promise<void>((resolve) => (answer = resolve));
  await page.route(FEED, async (route) => {
    await mayCome;
    await route.continue();
  });
  await page.goto("/home");
  // The new post is already counted in the world, so number 6 there, counted from zero, is the
  // sixth post of the old feed that is on the screen.
  const read = posts(page)
    .filter({ hasText: newest(world)[6]!.content! })
    .first();
  await scrollTo(page, read, 300);
  const place = await read.boundingBox();
  const renewed = takenIn(page, FEED);
  // Lets the held answer go only after the place was noted and the wait for it has begun.
  answer();
  await renewed;
  expect(await read.boundingBox()).toEqual(place);
});

test("a text that was opened and a photo that was swiped to are still there when one scrolls back", async ({
  page,
  world,
}) => {
  // Sixty times twelve characters make 720, long enough for the card to fold the text and offer
  // "Xem thêm".
  publish(world, "Chuyện dài. ".repeat(60));
  await openApp(page);
  const post = posts(page).filter({ hasText: "Chuyện dài." });
  const photo = post.getByRole("button", { name: /^Ảnh 2 trên/ });
  await post.getByRole("button", { name: "Xem thêm" }).click();
  await photo.click();
  await scrollTo(
    page,
    posts(page)
      .filter({ hasText: farAway(world) })
      .first(),
  );
  // The card has left the page altogether, so its open text and its chosen photo can't have
  // survived in its elements.
  await expect(post).toHaveCount(0);
  await scrollTo(page, photo, -500);
  await expect(photo).toHaveAttribute("aria-current", "true");
  await expect(post.getByRole("button", { name: "Thu gọn" })).toHaveCount(1);
});

test("photos that one has seen don't come anew when one scrolls back", async ({ page, world }) => {
  await openApp(page);
  const first = posts(page).locator('img[src*="/pictures/"][width="390"]').first();
  // Bound to the address of this one picture. `first` is looked up anew at each use and would mean
  // another photo after scrolling.
  const photo = posts(page).locator(`img[src="${await first.getAttribute("src")}"]`);
  await expect(photo).toHaveJSProperty("complete", true);
  await scrollTo(
    page,
    posts(page)
      .filter({ hasText: farAway(world) })
      .first(),
  );
  await expect(photo).toHaveCount(0);
  const browser = await page.context().newCDPSession(page);
  // Clears away what nothing refers to any longer, so that a picture isn't there at once merely
  // because the browser hadn't tidied up yet.
  await browser.send("HeapProfiler.collectGarbage");
  await page.evaluate(() => {
    new MutationObserver(() => {
      // Runs right after elements were added, before a picture that has to be loaded could be
      // complete. `??=` keeps this first verdict when the picture finishes later.
      for (const image of document.images) image.dataset.came ??= image.complete ? "at once" : "late";
    }).observe(document, { childList: true, subtree: true });
  });
  await scrollTo(page, photo, -500);
  await expect(photo).toHaveAttribute("data-came", "at once");
});

test("without a connection the app opens with the last feed; the next page waits for one", async ({ page, world }) => {
  await openApp(page);
  // Scrolled to this point, the strips and the first post are all in the page, and the loop below
  // waits until they have come before the network goes.
  await scrollTo(page, page.getByRole("heading", { name: "Chiến dịch nổi bật" }), 300);
  const lastFeed = ["Tài khoản nổi bật", "Chiến dịch nổi bật", newest(world)[0]!.content!];
  for (const part of lastFeed) await expect(page.getByText(part)).toBeAttached();
  // Only the API fails. The page itself still loads, and what it shows must come from what was
  // kept.
  await page.route("**/api/**", (route) => route.abort());
  await page.reload();
  for (const part of lastFeed) await expect(page.getByText(part)).toBeVisible();

  const alert = page.getByRole("alert");
  await scrollTo(page, alert.getByRole("heading", { name: "Không có kết nối Internet" }));
  const again = alert.getByRole("button", { name: "Tải lại trang" });
  const place = await again.boundingBox();
  await again.click(); // in vain, and it doesn't run away from the finger
  // Polled, because the button may give way for a moment while the attempt is running; in the end
  // it has to be back in the same place.
  await expect.poll(() => again.boundingBox()).toEqual(place);
  await page.unroute("**/api/**");
  await again.click();
  await expect(alert).toHaveCount(0);
  // This post is on the second page, so reaching it shows that reading goes on after the failure.
  await scrollTo(page, page.getByText(farAway(world)).first());
});

test("a first page that doesn't come says why and can be asked for again; after the last one is nothing more", async ({
  page,
  world,
}) => {
  await page.route(FEED, (route) => route.abort());
  await openApp(page);
  await expect(page.getByRole("heading", { name: "Không có kết nối Internet" })).toBeVisible();
  // A trial does all the checks of a click but doesn't click: the buttons must be within reach
  // although the feed has failed.
  for (const name of ["Tìm kiếm", "Đăng nhập"]) await page.getByRole("button", { name }).click({ trial: true });
  await page.unroute(FEED);
  // An answer with an error is told apart from no answer at all, and gets words of its own.
  world.switches.faults.push({ path: "feed/v2", status: 500, times: 1 });
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  await expect(page.getByRole("heading", { name: "Trang này đang gặp sự cố" })).toBeVisible();

  // Twelve posts stay and the other kinds go, so that the end of the feed is soon reached.
  world.content.posts.splice(12);
  for (const kind of ["campaigns", "events", "milestones"] as const) world.content[kind].splice(0);
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  const refresh = page.getByRole("button", { name: "Làm mới" });
  await scrollTo(page, refresh);
  publish(world, "Tin nóng buổi trưa");
  await refresh.click();
  // The refresh was asked for at the very bottom, yet the new post is in view, so the feed has
  // gone up to its beginning.
  await expect(page.getByText("Tin nóng buổi trưa")).toBeInViewport();

  world.switches.faults.push({ path: "feed/v2", status: 500, times: 1 });
  // Pulling down at the top asks for the feed anew. When that fails, a message comes but the posts
  // already shown stay.
  await drag(page, [200, 300], [200, 700]);
  await expect(page.getByText("Không tải được.")).toBeVisible();
  await expect(page.getByText("Tin nóng buổi trưa")).toBeVisible();
});

test("a like given on a post's own page shows in the feed, and a refused one goes back", async ({ page, world }) => {
  // Neither lan's own post nor one without media will do for this test.
  const post = newest(world).find(({ type, owner }) => type === "MEDIA" && owner.username !== "lan")!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto(`/post/${post.id}`);
  const detail = page.locator('[data-route="/post_detail"]');
  await detail.getByRole("button", { name: "Thích", exact: true }).click();
  // The post's page was opened by its address, so there is no feed to go back to in the history;
  // the button still has to lead there.
  await detail.getByRole("button", { name: "Quay lại" }).click();
  const inFeed = posts(page).filter({ hasText: post.content! }).first().getByRole("button", { name: "Thích" });
  await expect(inFeed).toHaveAttribute("aria-pressed", "true");

  // The refusal takes a second and a half. Until then the like shows as withdrawn, and afterwards
  // it has to be back.
  world.switches.faults.push({ path: `post/${post.id}/unlike`, status: 500, delay: 1500 });
  await inFeed.click();
  await expect(inFeed).toHaveAttribute("aria-pressed", "false");
  await expect(inFeed).toHaveAttribute("aria-pressed", "true");
});

test("a visitor reads, and is asked to sign in for what needs an account", async ({ page }) => {
  await openApp(page);
  const dialog = page.getByRole("dialog");
  await expect(page.getByRole("button", { name: "Nhắn tin cho ban quản trị" })).toHaveCount(0);
  // Each of the three has to bring up a dialog that can be put off with "Để sau"; if it stayed
  // open, the next button couldn't be clicked.
  for (const name of [/^Mua sắm gây quỹ/, "Đăng nhập", "Thích"]) {
    await page.getByRole("button", { name }).first().click();
    await dialog.getByRole("button", { name: "Để sau" }).click();
  }
  await drag(page, [200, 300], [200, 400]); // brings the bar back
  await page.getByRole("button", { name: "Tìm kiếm" }).click();
  await expect(page.locator('[data-route="/search_home_screen"]')).toBeVisible();
});

test("who comes by a link gets what surrounds the feed once they go on to it", async ({ page }) => {
  // Counted from before the app opens, so that a request made right at the start isn't overlooked.
  let asked = 0;
  page.on("request", (request) => {
    if (request.url().includes("/donate-target/top")) asked++;
  });
  await openApp(page, "/donate-target/c1");
  const campaign = page.locator('[data-route="/donate_target_detail"]');
  await expect(campaign.getByText("Báo cáo thu chi")).toBeVisible(); // comes after what it has to wait for
  expect(asked).toBe(0);
  await campaign.getByRole("button", { name: "Quay lại" }).click();
  // The request follows some time after the feed appears, so the count is polled.
  await expect.poll(() => asked).toBeGreaterThan(0);
});

test("one suggestion at a time: to post, then to share one's page, for good only once it was shared", async ({
  page,
  world,
}) => {
  // Both questions are answered with false, which makes both suggestions due, whatever the world
  // holds for quan.
  const answers = { "suggest-created-posts": false, "check-suggest-share-feed-user": false };
  for (const [path, check] of Object.entries(answers))
    world.switches.faults.push({ path: `user/${path}`, status: 200, body: { check } });
  await openApp(page);
  await signIn(page, "quan");
  const post = page.getByRole("region", { name: "Hôm nay bạn có gì mới?" });
  const share = page.getByRole("region", { name: "Bạn có biết?" });
  await post.getByRole("button", { name: "Tạo bài viết" }).click();
  await expect(page.getByRole("dialog", { name: "Tạo mới" })).toBeVisible();
  await page.keyboard.press("Escape");
  // Looking at the dialog and leaving it doesn't settle the first suggestion, so the second still
  // has to wait.
  await expect(share).toHaveCount(0);
  await post.getByRole("button", { name: "Đóng" }).click();
  await share.getByRole("button", { name: "Đóng" }).click();
  await expect(share).toHaveCount(0);

  // Closing holds only until the feed is renewed: after pulling down, the suggestions come again
  // in the same order.
  await drag(page, [200, 300], [200, 700]);
  await post.getByRole("button", { name: "Đóng" }).click();
  // The server is told only when the page is shared. The wait has to start before the click, or
  // the request could be gone already.
  const told = page.waitForRequest("**/user/update-suggest-share-feed-user");
  await share.getByRole("button", { name: "Chia sẻ trang cá nhân" }).click();
  await told;
  await expect(share).toHaveCount(0);
});

test("the way to the operator dims, follows the finger to an edge and can be put away", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  const chat = page.getByRole("button", { name: "Nhắn tin cho ban quản trị" });
  // Taken from the button's own parent, since other parts of the page have a "Đóng" as well.
  const close = chat.locator("xpath=..").getByRole("button", { name: "Đóng" });
  await expect(close).toBeVisible();
  await expect(close).toHaveCount(0, { timeout: 6000 });

  // The finger ends far below the screen. The button must stop at 844 - 88 - 56 = 700 and, let go
  // at 120 from the left, move on to the edge at 0.
  await drag(page, [350, 300], [120, 2000]);
  await expect.poll(() => chat.boundingBox()).toMatchObject({ x: 0, y: expect.closeTo(844 - 88 - 56) });
  // Letting go after a drag must not count as a tap, which would open the conversation.
  await expect(page.locator('[data-route="/DetailMessageScreen"]')).toHaveCount(0);

  // Fails a single time, so the key press ends in a dialog and the click after it gets through.
  world.switches.faults.push({ path: "user/get-user-admin-chat", status: 500, times: 1 });
  await chat.press("Enter"); // as well as a tap, also after it was moved
  await page.getByRole("dialog").getByRole("button", { name: "Để sau" }).click();
  await chat.click();
  await expect(page.locator('[data-route="/DetailMessageScreen"]')).toBeVisible();
  await page.goBack();
  // The closing button had disappeared before; after coming back from the conversation it has to
  // be there again.
  await close.click();
  await expect(chat).toHaveCount(0);
});

test("a message that arrives marks the way to the conversations; the shop opens in a frame of its own", async ({
  page,
  world,
}) => {
  // Says that nothing is unread, so that there is no dot to begin with, whatever messages the
  // world holds.
  const count = { path: "message/count-unread-message", status: 200, body: { nbUnread: 0 } };
  world.switches.faults.push(count);
  await openApp(page);
  await signIn(page, "lan");
  const messages = page.getByRole("button", { name: "Tin nhắn" });
  const dot = messages.getByRole("img", { name: "Có tin nhắn chưa đọc" });
  await expect(messages).toBeVisible();
  // A message sent before the app listens would reach nobody. No entry and an entry of size 0 both
  // count as not yet.
  await expect.poll(() => world.listeners.get(world.person("lan")!.id)?.size).toBeTruthy();
  await expect(dot).toHaveCount(0);
  // Has to go before the message is sent: a count asked for after that must not be answered with 0
  // again.
  world.switches.faults = [];
  world.notify(world.person("lan")!.id, { type: "MESSAGE" });
  await expect(dot).toBeVisible();

  await page
    .getByRole("button", { name: /^Mua sắm gây quỹ/ })
    .first()
    .click();
  await expect(page.frameLocator("iframe").getByRole("heading", { name: "Mua sắm gây quỹ" })).toBeVisible();
});
