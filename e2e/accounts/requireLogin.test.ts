/*
 * Walks a visitor without an account into actions that need one and checks both the offer to sign
 * in and the return afterwards. The first test works on a gallery page, the others on the whole
 * app with its own server data. Where a scroll position matters, the place is brought into view
 * first, signInFor does the action and the login, and the same locator is then checked again.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, giveLogin, openApp, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { press, top } from "../steps.ts";

test("what needs an account offers to sign in, and works once somebody is signed in", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?requireLogin");
  const dialog = page.getByRole("dialog");
  const like = page.getByRole("button", { name: "Thích" });
  await like.click();
  await dialog.getByRole("button", { name: "Để sau" }).click();
  // The key press covers the link's keyboard path, where the button above was clicked.
  await page.getByRole("link", { name: "Nhắn tin" }).press("Enter");
  await dialog.getByRole("button", { name: "Để sau" }).click();
  // After two refusals the status still has to read 0: neither act may slip through behind its
  // dialog.
  await expect(page.getByRole("status")).toHaveText("0");

  await page.getByRole("button", { name: "Đăng nhập" }).click();
  await like.click();
  await expect(page.getByRole("status")).not.toHaveText("0");
  // Checked after the status has changed, so the click was handled and a missing dialog isn't
  // merely one yet to come.
  await expect(dialog).toHaveCount(0);
});

test("a visitor who signs in to follow somebody is back on their page, and with the next step back at home", async ({
  page,
}) => {
  await openApp(page, "/user/quan");
  await press(page, "Theo dõi");
  await page.getByRole("dialog").getByRole("button", { name: "Đăng nhập hoặc đăng ký" }).click();
  await page.context().grantPermissions(["notifications"]);
  await giveLogin(page, "lan");
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("navigation")).toBeVisible();
});

/** Does what needs an account, and signs in for it. */
async function signInFor(page: Page, act: Locator): Promise<void> {
  // Granted before the login, or the app's own question about notifications could cover the page
  // under test.
  await page.context().grantPermissions(["notifications"]);
  await act.click();
  await page.getByRole("dialog").getByRole("button", { name: "Đăng nhập hoặc đăng ký" }).click();
  await giveLogin(page, "lan");
}

for (const [far, place] of [
  ["that the device has kept", 12],
  ["far down", 40],
] as const)
  test(`a visitor who signs in to like a post ${far} goes on there`, async ({ page, world }) => {
    const posts = world.content.posts.filter(({ deleted, owner }) => !deleted && owner.username !== "lan");
    // Newest first and counted from zero, so 12 picks the thirteenth post that isn't lan's own.
    const post = posts.toSorted((a, b) => b.created - a.created)[place]!;
    // Changes the server's own object, so it must happen before the app loads. The text then
    // singles out one card.
    post.content = "Đọc đến đây rồi";
    await openApp(page);
    const card = top(page).getByRole("article").filter({ hasText: post.content });
    const like = card.getByRole("button", { name: "Thích", exact: true });
    await scrollTo(page, like);
    await like.evaluate((button) => button.scrollIntoView({ block: "center" })); // clear of the tabs that come with an account
    await signInFor(page, like);
    await expect(like).toBeInViewport();
  });

test("a visitor who signs in on a campaign's page goes on where they were reading", async ({ page }) => {
  await openApp(page, "/donate-target/c1");
  const heading = top(page).getByRole("heading", { name: "Hành trình" }).first();
  await scrollTo(page, heading);
  await signInFor(page, top(page).getByRole("button", { name: "Đồng hành", exact: true }));
  // The route comes first: a heading in view proves little if another page is on top.
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  await expect(heading).toBeInViewport();
});
