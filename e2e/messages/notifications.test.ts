import type { Page } from "@playwright/test";
import { announcements } from "../../backend/announcements.ts";
import { exampleOf } from "../../backend/notices/noticeExamples.ts";
import { GENERICS } from "../../backend/records/notice.ts";
import type { World } from "../../backend/world.ts";
import { expect, giveLogin, openApp, openLogin, openSettings, signIn, signOut, test } from "../app.ts";
import { press, top } from "../steps.ts";

const HOUR = 3_600_000;

const openTab = (page: Page) => page.getByRole("navigation").getByRole("button", { name: "Thông báo" }).click();

/** Leaves only what the test tells somebody. */
function clear(world: World, name: string): void {
  world.noticesOf(world.person(name)!).length = 0;
}

function tell(world: World, name: string, type: string, more: Record<string, string> = {}, age = 0): void {
  const person = world.person(name)!;
  world.notify(person.id, { ...exampleOf(world, person, type), ...more });
  const notices = world.noticesOf(person);
  notices[0]!.created -= age;
  notices.sort((a, b) => b.created - a.created);
}

const isListening = (world: World, name: string) =>
  expect.poll(() => world.listeners.get(world.person(name)!.id)?.size).toBeTruthy();

test("what others do shows at once, above whom to follow and what is older; a tap leads there and marks it read", async ({
  page,
  world,
}) => {
  clear(world, "lan");
  tell(world, "lan", "USER_FOLLOW_ADD_LINK", {}, 3 * HOUR);
  tell(world, "lan", "SOMETHING_NEW", {}, 2.5 * HOUR);
  await openApp(page);
  await signIn(page, "lan");
  await openTab(page);
  const headings = page.getByRole("heading", { level: 2 }).filter({ visible: true });
  await expect(headings).toHaveText(["Có thể bạn quan tâm", "Trước đó"]);
  const old = page.getByRole("button", { name: /đã chia sẻ một liên kết/ });
  await expect(old).toBeVisible();

  await isListening(world, "lan");
  tell(world, "lan", "USER_FOLLOW_ADD_DONATE_TARGET", { body: "có chiến dịch mới" });
  await expect(headings).toHaveText(["Mới nhất", "Có thể bạn quan tâm", "Trước đó"]);
  await expect(old).toBeVisible();
  tell(world, "lan", "ACTIVITY_FOR_NOTIFICATION_MESSAGE", { body: "nhắn cho bạn" });
  await expect(page.getByRole("button", { name: /nhắn cho bạn/ })).toBeVisible();

  const row = page.getByRole("button", { name: /đã mở một chiến dịch mới/ });
  await row.click();
  await page.locator('[data-route="/donate_target_detail"]').waitFor();
  await expect.poll(() => world.noticesOf(world.person("lan")!)[0]!.read).toBe(true);
  await page.goBack();

  const home = page.getByRole("navigation").getByRole("button", { name: "Trang chủ" });
  await home.click();
  tell(world, "lan", "USER_FOLLOW_UPDATE_BANNER", { body: "có ảnh bìa mới" });
  await expect(page.getByRole("button", { name: /có ảnh bìa mới/ })).toBeVisible();
  await openTab(page);
  await expect(page.getByRole("button", { name: /có ảnh bìa mới/ })).toHaveCount(0, { timeout: 3000 });
  await expect(page.getByRole("button", { name: /đã đổi ảnh bìa/ })).toBeVisible();

  const markAll = page.getByRole("button", { name: "Đánh dấu đã đọc" });
  world.switches.faults.push({ path: "notification/mark-as-read-all", status: 500, times: 1 });
  await markAll.click();
  await page.getByRole("dialog").getByRole("button").first().click();
  await markAll.click();
  await expect(markAll).toHaveCount(0);
  expect(world.noticesOf(world.person("lan")!).every(({ read }) => read)).toBe(true);
});

test("a list that doesn't load says so and can be loaded again; an empty one says that there is nothing", async ({
  page,
  world,
}) => {
  clear(world, "lan");
  const people = { path: "user/interested", status: 200, body: { list: [], count: 0 } };
  world.switches.faults.push({ path: "notification/v5", status: 500 }, people);
  await openApp(page);
  await signIn(page, "lan");
  await openTab(page);
  await expect(page.getByRole("alert")).toContainText("sự cố");
  world.switches.faults = [people];
  await page.getByRole("alert").getByRole("button").click();
  await expect(page.getByText("Chưa có thông báo nào")).toBeVisible();
});

test("what tells of something that was deleted since says so", async ({ page, world }) => {
  clear(world, "lan");
  tell(world, "lan", "ACTIVITY_LIKE_POST");
  tell(world, "lan", "ACTIVITY_COMMENT_POST_NOTIFICATION");
  for (const { data } of world.noticesOf(world.person("lan")!))
    world.content.posts.find(({ id }) => id === data.postId)!.deleted = true;
  await openApp(page);
  await signIn(page, "lan");
  await openTab(page);
  for (const told of [/đã thích bài viết/, /đã bình luận/]) {
    await page.getByRole("button", { name: told }).click();
    const message = page.getByText("Nội dung này có thể đã bị xóa");
    await expect(message).toBeVisible();
    await expect(message).toHaveCount(0);
  }
});

test("with somebody who is blocked goes what they did, and its heading", async ({ page, world }) => {
  clear(world, "lan");
  tell(world, "lan", "USER_FOLLOW_UPDATE_BANNER");
  await openApp(page);
  await signIn(page, "lan");
  await openTab(page);
  const heading = page.getByRole("heading", { name: "Mới nhất" });
  await expect(heading).toBeVisible();
  await page.getByRole("button", { name: /đã đổi ảnh bìa/ }).click();
  await press(page, "Tùy chọn khác");
  await top(page).getByRole("button", { name: /^Chặn/ }).click();
  await top(page).getByRole("button", { name: "Chặn", exact: true }).click();
  await expect(top(page)).toContainText("Nội dung này không hiển thị");
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Có thể bạn quan tâm" })).toBeVisible();
  await expect(heading).toHaveCount(0);
});

test("a message of the operator shows without what could do harm, and its links open", async ({ page, world }) => {
  const generic = GENERICS[0]!;
  const content = `<p>Xin chào</p><script>harmed = true</script><img src="x" onerror="harmed = true"><a href="javascript:harmed=true">Lừa</a> <a href="/server/web/faq">Hỏi đáp</a> <a href="tel:19001234">Gọi</a>`;
  clear(world, "lan");
  tell(world, "lan", "GENERIC");
  await openApp(page);
  await signIn(page, "lan");
  const link = new URL("/server/web/faq", page.url()).href;
  const body = { ...generic, content: content.replace("/server/web/faq", link) };
  world.switches.faults.push({ path: "notification/generic", status: 500, times: 1 });
  await openTab(page);
  await page.getByRole("button", { name: generic.message }).click();
  const screen = page.locator('[data-route="/generic_detail_screen"]');
  await screen.getByRole("alert").getByRole("button").click();
  await expect(screen.getByText("Tải về để đối chiếu")).toBeVisible();
  await page.goBack();

  world.switches.faults.push({ path: "notification/generic", status: 200, body });
  await page.getByRole("button", { name: generic.message }).click();
  await expect(screen.getByText("Xin chào")).toBeVisible();
  const called = page.evaluate(
    () =>
      new Promise((call) => {
        HTMLAnchorElement.prototype.click = function () {
          call(this.href);
        };
      }),
  );
  await screen.getByText("Gọi").click();
  expect(await called).toBe("tel:19001234");
  await screen.getByText("Lừa").click();
  await screen.getByText("Hỏi đáp").click();
  await expect(page.frameLocator("iframe").getByRole("heading", { name: "Câu hỏi thường gặp" })).toBeVisible();
  expect(await page.evaluate(() => "harmed" in window)).toBe(false);
});

test("who is refused as a companion, or no longer wanted as one, is told which of both and why", async ({
  page,
  world,
}) => {
  clear(world, "lan");
  tell(world, "lan", "COMPANION_DELETED");
  tell(world, "lan", "COMPANION_CANCELED");
  await openApp(page);
  await signIn(page, "lan");
  await openTab(page);
  for (const [told, title, reason] of [
    [/đã từ chối để bạn đồng hành/, "Lý do từ chối đồng hành", "đã đủ người"],
    [/đã dừng việc đồng hành của bạn/, "Lý do dừng đồng hành", "không có thêm khoản ủng hộ"],
  ] as const) {
    await page.getByRole("button", { name: told }).click();
    const screen = page.locator('[data-route="/detail_request_notification_sc"]');
    await expect(screen.getByRole("heading", { name: title })).toBeVisible();
    await expect(screen.getByText(told)).toContainText(reason);
    await page.goBack();
    await expect(screen).toHaveCount(0);
  }
});

test("a message that starts the app leads to its page, with the main frame beneath; not before an update", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  const message = JSON.stringify(exampleOf(world, world.person("lan")!, "NEW_TRANSACTION_AT"));
  const start = () => page.goto(`/?message=${encodeURIComponent(message)}`);
  world.switches.faults.push({ path: "s2s/orders", status: 500, times: 1 });
  await start();
  const order = page.locator('[data-route="/info_cart_screen"]');
  await order.getByRole("alert").getByRole("button").click();
  await expect(order).toContainText("150.000VNĐ");
  await expect(order).toContainText("Chờ hoàn tiền");
  await order.getByRole("button", { name: "Quay lại" }).click();
  await expect(page.getByRole("navigation")).toBeVisible();

  const { version } = announcements["forced-update"]();
  world.switches.config = { version };
  await start();
  await expect(page.getByRole("dialog")).toBeVisible();
  await expect(order).toHaveCount(0);
});

const AGAIN = '[data-route="dialog"]:has-text("Bạn cần đăng nhập lại")';
const FOLLOWERS = '[data-route="/follow_list_screen"]';
for (const [when, path, first] of [
  ["before its page opens", "common/config", AGAIN],
  ["once its page shows", "/authentication/refresh-token", FOLLOWERS],
] as const)
  test(`whose sign-in turns out to have run out ${when} is asked once, and finds what the message tells`, async ({
    page,
    world,
  }) => {
    await openApp(page);
    await signIn(page, "lan");
    await page.goto("about:blank");
    const message = JSON.stringify(exampleOf(world, world.person("lan")!, "ACTIVITY_FOLLOW_USER"));
    world.sessions.forgetAll();
    let answer = () => {};
    const until = new Promise<void>((resolve) => (answer = resolve));
    world.switches.faults = [{ path, until }];
    const answered = page.waitForResponse((response) => response.url().includes(path));
    await page.goto(`/?message=${encodeURIComponent(message)}`);
    await page.locator(first).waitFor();
    answer();
    await answered;
    await page.locator(AGAIN).getByRole("button", { name: "Đăng nhập" }).click();
    await expect(page.locator('[data-route="dialog"]')).toHaveCount(0);
    await giveLogin(page, "lan");
    await expect(page.locator(FOLLOWERS)).toBeVisible();
  });

test("the partner's page for an order shows once it could be opened, and can lead to a shop", async ({
  page,
  world,
}) => {
  clear(world, "lan");
  tell(world, "lan", "AT_TRANSACTION_PENDING");
  await openApp(page);
  await signIn(page, "lan");
  await openTab(page);
  world.switches.faults.push({ path: "user/zivu2ziriz/generate-auth-url", status: 500, times: 1 });
  await page.getByRole("button", { name: /Đơn hàng HG240318 tại Tủ sách vùng cao/ }).click();
  await page.getByRole("alert").getByRole("button").click();
  const shop = page.frameLocator("iframe");
  await page.context().route("https://shop.example.org/**", (route) => route.fulfill({ body: "Cửa hàng" }));
  const popup = page.waitForEvent("popup");
  await shop.getByRole("button", { name: "Mở cửa hàng" }).click();
  await (await popup).waitForURL("https://shop.example.org/?from=quenara2");
  await page.getByRole("button", { name: "Đóng" }).click();
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("who puts the question about notifications off is asked after the next sign-in", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan", { allowsNotifications: false });
  const prompt = page.getByRole("dialog", { name: "Đừng bỏ lỡ tin quan trọng" });
  await prompt.getByRole("button", { name: "Để sau" }).click();
  await expect(prompt).toHaveCount(0);
  await openSettings(page);
  await signOut(page);
  await openLogin(page);
  await giveLogin(page, "lan");
  await expect(prompt).toBeVisible();
  expect([...world.devices]).toEqual([]);
});
