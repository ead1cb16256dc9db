/*
 * Goes through the lists of whom a user follows and who follows them, and through the places where
 * accounts are suggested or ranked. Most tests sign in and reach the list by way of the menu, then
 * act on rows found by a person's full name. What the screen shows is compared with
 * `world.follows`, the server's side of the same data. The screen changes before the server has
 * answered, so the server's side is polled and not read just once.
 */
import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { drag } from "../touch.ts";

const tab = (page: Page, name: string) => page.getByRole("tab", { name });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
/**
 * The name has to match in full, and two people of the same name give two rows.
 */
const row = (page: Page, fullname: string) => page.getByRole("group", { name: fullname, exact: true });

const REFUSAL = { code: 400, error_code: "refused" };

/**
 * `before` runs when the user is signed in and the menu is open, just ahead of the tap that opens
 * the list. A test can change there how requests are answered without touching what the home
 * screen loaded earlier.
 */
async function openFollowList(page: Page, username: string, before?: () => Promise<unknown>): Promise<void> {
  await openApp(page);
  await signIn(page, username);
  await page.getByRole("navigation").getByRole("button").last().click();
  await before?.();
  await button(page, "Danh sách theo dõi").click();
}

test("somebody with thousands of followers pages through them, and a search leaves them where they were", async ({
  page,
  world,
}) => {
  await openFollowList(page, "nangam");
  await tab(page, "Người theo dõi").click();
  const names = world.follows.towards("3").map(({ id }) => world.person(id)!.fullname);
  await expect(row(page, names[0]!)).toBeVisible();
  // Skips the first thirty, so that the list has to be scrolled, and takes a name that occurs only
  // once. With a name borne by two people the locator would find two rows and fail.
  const far = row(
    page,
    names.slice(30).find((name) => names.indexOf(name) === names.lastIndexOf(name))!,
  );
  await scrollTo(page, far, 400);
  const place = await far.boundingBox();

  await button(page, "Tìm kiếm").click();
  await expect(page.getByText("Nhập tên người hoặc tổ chức cần tìm")).toBeVisible();
  // Typed without accents and capitals, it still has to find "Trần Minh Quân".
  await page.getByPlaceholder("Tìm kiếm").fill("tran minh quan");
  await expect(row(page, "Trần Minh Quân").last()).toBeVisible();
  await button(page, "Xóa").click();
  await expect(page.getByText("Nhập tên người hoặc tổ chức cần tìm")).toBeVisible();
  await page.getByPlaceholder("Tìm kiếm").fill("không ai tên này");
  await expect(page.getByText("Không tìm thấy kết quả")).toBeVisible();
  await page.goBack();
  // Compared to the pixel: opening, using and leaving the search must not have scrolled the list
  // behind it.
  expect(await far.boundingBox()).toEqual(place);
});

test("following shows at once, unfollowing asks first, and what the server refuses goes back", async ({
  page,
  world,
}) => {
  await openFollowList(page, "quan");
  const organisation = row(page, "Quỹ Nắng Ấm Vùng Cao");
  const unfollow = organisation.getByRole("button", { name: "Bỏ theo dõi" });
  // Without `exact` this would also find "Bỏ theo dõi", and the two states couldn't be told apart.
  const follow = organisation.getByRole("button", { name: "Theo dõi", exact: true });
  const sheet = page.getByRole("dialog", { name: "Bạn muốn bỏ theo dõi tài khoản này?" });

  // First the question is answered with no, which must leave everything as it was; then with yes.
  await unfollow.click();
  await sheet.getByRole("button", { name: "Hủy", exact: true }).click();
  await expect(unfollow).toBeVisible();
  await unfollow.click();
  await sheet.getByRole("button", { name: "Bỏ theo dõi" }).click();
  await expect(follow).toBeVisible();
  // The button changes before the request is through, hence the polling. "2" is quan, who follows,
  // and "3" the organisation.
  await expect.poll(() => world.follows.has("2", "3")).toBe(false);

  await follow.dblclick(); // means what it said at first
  await expect(unfollow).toBeVisible();
  await expect.poll(() => world.follows.has("2", "3")).toBe(true);
  // The second click falls where the button now offers to unfollow. It must not have brought up
  // the question.
  await expect(sheet).toHaveCount(0);

  // The delay keeps the refusal back for half a second. In that time the row offers to follow;
  // then it has to return to unfollowing, with a message.
  world.switches.faults.push({ path: "user/3/unfollow", status: 400, body: REFUSAL, delay: 500 });
  await unfollow.click();
  await sheet.getByRole("button", { name: "Bỏ theo dõi" }).click();
  await expect(follow).toBeVisible();
  await expect(unfollow).toBeVisible();
  await expect(page.getByText("Chưa thực hiện được. Bạn thử lại nhé.")).toBeVisible();
});

test("who isn't verified sees no followers and, until they follow somebody, a few popular accounts", async ({
  page,
  world,
}) => {
  // Account 1 is lan's own, 4 is blocked and 5 isn't verified. The first button belongs to 3 and
  // the last of the four to 8, so there is no place left for 9.
  const popular = ["1", "3", "4", "5", "6", "7", "8", "9"].map((id) => ({
    id,
    fullname: `Người ${id}`,
    username: id,
    verified: id !== "5",
    blocked: id === "4",
  }));
  // The home screen, which shows them as well, may not have got them yet.
  await page.route("**/user/popular", (route) => route.abort());
  // Of two routes that match, Playwright asks the one added last, so from here on the made-up list
  // is the answer in place of the aborted request.
  await openFollowList(page, "lan", () => page.route("**/user/popular", (route) => route.fulfill({ json: popular })));
  await expect(page.getByText("Hãy theo dõi những tài khoản bạn quan tâm")).toBeVisible();
  await expect(page.getByRole("tab")).toHaveCount(0);
  const suggested = page.getByRole("button", { name: /^Người \d/ });
  await expect(suggested).toHaveCount(4); // of the five, one has no page to open
  await expect(suggested.last()).toHaveAccessibleName("Người 8");
  await suggested.first().click();
  const userPage = page.locator("[data-route='/user_page']");
  await userPage.getByRole("button", { name: "Theo dõi", exact: true }).click();
  await expect(userPage.getByRole("button", { name: "Bỏ theo dõi" })).toBeVisible();
  await page.goBack();
  // One account followed is enough: the list itself takes the place of the suggestions.
  await expect(row(page, world.person("3")!.fullname)).toBeVisible();
  await expect(suggested).toHaveCount(0);
});

test("without a network, the list and each of its pages can be asked for again", async ({ page }) => {
  await page.route("**/follows?*", (route) => route.abort());
  await openFollowList(page, "quan");
  await expect(page.getByRole("alert")).toContainText("Không có kết nối");
  // A list that couldn't be loaded must not pass for an empty one, which would bring the
  // suggestions.
  await expect(page.getByText("Hãy theo dõi những tài khoản bạn quan tâm")).toHaveCount(0);
  await page.unroute("**/follows?*");
  // From now on the first page comes through and only the following ones fail, so the second error
  // has to show at the end of the rows.
  await page.route("**/follows?*nextPageId=*", (route) => route.abort());
  await button(page, "Tải lại trang").click();
  await expect(row(page, "Quỹ Nắng Ấm Vùng Cao")).toBeVisible();
  // The wheel turns what lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 3000);
  await expect(button(page, "Thử lại")).toBeInViewport();
  await page.unroute("**/follows?*nextPageId=*");
  await button(page, "Thử lại").click();
  await expect(button(page, "Thử lại")).toHaveCount(0);
  await expect(async () => {
    await page.mouse.wheel(0, 3000); // the rows may only be on their way
    // The short timeout makes a vain attempt end soon, so that the wheel is turned again for rows
    // that came in the meantime.
    await expect(page.getByRole("group").nth(-1)).toBeInViewport({ timeout: 500 });
  }).toPass();
});

test("popular accounts lead to the ranking, whose two tabs can be searched, and suggested ones can be followed", async ({
  page,
  world,
}) => {
  await openApp(page);
  // Signing in has to come first: the gallery is loaded afterwards and finds the user signed in.
  await signIn(page, "lan");
  await page.goto("/e2e/gallery.html?people");
  await button(page, "Bảng xếp hạng").click();
  const ranking = page.locator("[data-route='/all_popular_user']");
  await expect(ranking.getByRole("button", { name: "Quỹ Nắng Ấm Vùng Cao" })).toBeVisible();
  // A person's name finds nothing among the organisations, though the same person turns up under
  // the other tab.
  await page.getByPlaceholder("Tìm theo tên").fill("tran minh quan");
  await expect(page.getByText("Không tìm thấy kết quả")).toBeVisible();
  await tab(page, "Cá nhân").click();
  await button(page, "Trần Minh Quân").first().click();
  await expect(page.locator("[data-route='/user_page']")).toBeVisible();
  // Once from the user's page to the ranking, and once more to the gallery.
  await page.goBack();
  await page.goBack();

  await button(page, "interested").click();
  await expect(tab(page, "Tổ chức")).toHaveAttribute("aria-selected", "true");
  await expect(row(page, "Quỹ Nắng Ấm Vùng Cao")).toBeVisible();
  await drag(page, [350, 500], [40, 510]);
  await expect(tab(page, "Cá nhân")).toHaveAttribute("aria-selected", "true");
  // Looks only in the panel of this tab, since the rows of the other may still be in the page.
  const person = page.getByRole("tabpanel", { name: "Cá nhân" }).getByRole("group").first();
  await person.getByRole("button", { name: "Theo dõi", exact: true }).click();
  const name = await person.getAttribute("aria-label");
  // The whole list is compared, so following one suggestion must have added that person and nobody
  // else.
  await expect.poll(() => world.follows.of("1").map(({ id }) => world.person(id)!.fullname)).toEqual([name]);
});
