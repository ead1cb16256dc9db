import type { Locator } from "@playwright/test";
import { statusOf } from "../../backend/data/campaigns.ts";
import { allGiven } from "../../backend/money/given.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";
import { drag } from "../touch.ts";

const ORGANISATION = "Quỹ Nắng Ấm Vùng Cao";
const CAMPAIGN = "Áo ấm cho em đến trường Sín Chéng";

test("from a post to its author, whom one follows, to their campaigns, and all the way back", async ({
  page,
  world,
}) => {
  // Few enough that one more shows.
  for (const { id } of world.people.slice(500)) world.follows.remove(id, "3");
  world.follows.remove("1", "3");
  const owner = world.person("3")!;
  world.content.posts.push({ ...world.content.posts[0]!, id: "newest", owner, created: Date.now() + 1000 });
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("article").getByRole("link", { name: ORGANISATION }).first().click();
  await expect(top(page).getByRole("heading", { name: ORGANISATION })).toBeVisible();
  const followers = top(page).getByRole("definition").first();
  const before = await followers.textContent();

  await press(page, "Theo dõi");
  await expect.poll(() => world.follows.has("1", "3")).toBe(true);
  await expect(followers).not.toHaveText(before!);
  await press(page, "Bỏ theo dõi");
  const question = page.getByRole("dialog", { name: "Bạn muốn bỏ theo dõi tài khoản này?" });
  await question.getByRole("button", { name: "Hủy", exact: true }).click();
  await expect(top(page).getByRole("button", { name: "Bỏ theo dõi" })).toBeVisible();

  const campaigns = top(page).locator("section", {
    has: page.getByRole("heading", { name: "Chiến dịch", exact: true }),
  });
  await campaigns.getByRole("button", { name: "Xem tất cả" }).click();
  await top(page).getByRole("tab", { name: "Đã kết thúc" }).click();
  await top(page).getByRole("tab", { name: "Đang diễn ra" }).click();
  await top(page).getByText(CAMPAIGN).first().click();
  await expect(top(page).getByRole("heading", { name: CAMPAIGN })).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/user_page");
  await press(page, "Quay lại");
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("a page that doesn't load and that of a blocked account each say so and can be left", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  world.blocks.add("1", "4");
  const cases = [
    { name: "nobody", says: "Không tìm thấy nội dung" },
    { name: "ha", says: "Nội dung này không hiển thị" },
  ];
  for (const { name, says } of cases) {
    await page.goto(`/user/${name}`);
    await expect(top(page)).toContainText(says);
    await expect(top(page).getByRole("button", { name: "Theo dõi" })).toHaveCount(0);
    await press(page, "Quay lại");
    await expect(page.getByRole("navigation")).toBeVisible();
  }

  await page.route("**/user/quan/v1", (request) => request.abort());
  await page.route("**/user/2/v1", (request) => request.abort());
  await page.goto("/user/quan");
  await expect(top(page).getByRole("alert")).toContainText("Không có kết nối");
  await page.unroute("**/user/quan/v1");
  await press(page, "Tải lại trang");
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
});

test("a page that a link has opened by its owner's user name outlives that name", async ({ page, world }) => {
  await openApp(page, "/user/quan");
  await expect(top(page)).toContainText("@quan");
  world.person("quan")!.username = "quantran";
  await drag(page, [195, 300], [195, 600]);
  await expect(top(page)).toContainText("@quantran");
});

test("the page shows what came, and what didn't can be asked for again", async ({ page, world }) => {
  world.switches.faults = [
    { path: "user/3/medias", status: 500, times: 1 },
    { path: "feed/user/v1", status: 500, times: 1 },
    { path: "bank-account/account-3", status: 500 },
  ];
  await openApp(page, "/user/nangam");
  const photos = top(page).locator("section", { hasText: "Hình ảnh và video" });
  const posts = top(page).locator("section", { hasText: "Bài viết" }).last();
  await expect(photos).toContainText("Không tải được");
  await expect(posts).toContainText("Không tải được");
  // Nobody may think that there is no statement.
  const statement = top(page).locator("section", { hasText: "Sao kê tài khoản" });
  await expect(statement).toContainText("Không tải được");
  world.switches.faults = [];
  await statement.getByRole("button", { name: "Thử lại" }).click();
  await expect(statement.getByRole("button", { name: "Số dư" })).toContainText(/\d/);
  await photos.getByRole("button", { name: "Thử lại" }).click();
  await expect(photos.getByRole("button", { name: "Ảnh 1 trên 10" })).toBeVisible();
  await posts.getByRole("button", { name: "Thử lại" }).click();
  await expect(top(page).getByRole("article").first()).toContainText(ORGANISATION);
});

test("giving to somebody asks which campaign it is for, unless that is clear", async ({ page, world }) => {
  const running = world.content.campaigns.filter((each) => each.owner.id === "3" && statusOf(each) === "ON_GOING");
  const give = `Ủng hộ ${ORGANISATION}`;
  // Both lists of campaigns fail with the page, and the first press fails once more.
  world.switches.faults = [{ path: "user/3/donate-target", status: 500 }];
  await openApp(page, "/user/nangam");
  await expect(top(page)).toContainText("Không tải được");
  await press(page, give);
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  world.switches.faults = [];
  await press(page, give);
  await expect(top(page)).toHaveAttribute("data-route", "/choose_donate_target");

  for (const each of running.slice(1)) each.state = "paused";
  await page.goto("/user/nangam");
  await press(page, give);
  await expect(top(page)).toHaveAttribute("data-route", "/donate_companion_screen");
  await expect(top(page).getByRole("heading", { name: running[0]!.name })).toBeVisible();

  running[0]!.state = "paused";
  await page.goto("/user/nangam");
  await press(page, give);
  await expect(top(page).getByRole("heading", { name: ORGANISATION })).toBeVisible();

  // Their page knows at once who has given.
  await top(page).getByRole("button", { name: "5.000", exact: true }).click();
  await top(page).getByLabel("Họ và tên").fill("Cô Ba");
  await press(page, "Ủng hộ 5.000 VND");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_result");
  const { gift } = allGiven(world).find(({ gift: { name } }) => name === "Cô Ba")!;
  await page.request.post(`/server/switches/pay/${gift.id}`);
  await press(page, "Đóng");
  await expect(top(page).getByRole("button", { name: /^Cô Ba.*đã ủng hộ$/ })).toBeVisible();
});

test("applause counts each time, and a deleted account answers every wish with a word about that", async ({
  page,
  world,
}) => {
  const likes = (world.person("3")!.likes = 318);
  await openApp(page);
  await signIn(page, "lan");
  await page.goto("/user/nangam");
  const applaud = top(page).getByRole("button", { name: "Thích trang này" });
  await applaud.click();
  await applaud.click();
  await expect(page.locator("[aria-live]").last()).toContainText("+2");
  await expect.poll(() => world.person("3")!.likes).toBe(likes + 2);
  await expect(top(page).getByRole("definition").nth(1)).toHaveText(String(likes + 2));

  await page.goto("/user/thuy");
  for (const wish of ["Theo dõi", "Thích trang này", "Nhắn tin cho Đỗ Bích Thủy", "Chia sẻ"]) {
    await press(page, wish);
    await tell(page, "Tài khoản không còn tồn tại", "OK");
  }
});

test("larger text on a small phone cuts off no amount and pushes none out of its card", async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openApp(page, "/user/nangam");
  const section = (title: string) =>
    top(page).locator("section", { has: page.getByRole("heading", { name: new RegExp(`^${title}`) }) });
  const right = async (part: Locator) => (await part.evaluate((each) => each.getBoundingClientRect())).right;
  const report = section("Báo cáo thu chi").getByRole("button", { name: /VND/ }).first();
  const week = section("Sao kê tài khoản").locator("dl");
  const campaign = section("Chiến dịch đồng hành").getByRole("button", { name: /%/ });
  await expect(week).toContainText(/\d\.\d{3}\.\d{3}/);
  await page.addStyleTag({ content: "html { text-size-adjust: 130% !important }" });
  const isCut = (amount: Element) => amount.scrollWidth > amount.clientWidth;
  expect(await report.locator("b").evaluate(isCut)).toBe(false);
  const heightOf = async (part: string) => (await week.locator(part).first().boundingBox())!.height;
  expect(await heightOf("dd")).toBeLessThan(2 * (await heightOf("dt")));
  expect(await right(campaign.getByText("%"))).toBeLessThan(await right(campaign));
});
