import { expect, openApp, test } from "./app.ts";
import { leaveAndReturn } from "./steps.ts";

const open = "/e2e/gallery.html?failures";

test("a page whose code doesn't arrive loads again on request, or can be left", async ({ page }) => {
  await page.goto(open);
  await page.route(/LateScreen.*js|svg$/, (route) => route.abort());
  await page.getByRole("button", { name: "loaded later" }).click();
  const failure = page.getByRole("heading", { name: "Không có kết nối Internet" });
  await expect(failure).toBeVisible();
  const picture = page.getByRole("alert").locator("img");
  expect(await picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  await page.getByRole("button", { name: "Đóng" }).click();

  await page.getByRole("button", { name: "loaded later" }).click();
  await expect(failure).toBeVisible();
  await page.unroute(/LateScreen.*js|svg$/);
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  await expect(page.getByRole("heading", { name: "arrived" })).toBeVisible();
});

test("whoever doesn't want to wait for a page's code goes back", async ({ page }) => {
  await page.goto(open);
  await page.route(/LateScreen.*js/, () => {}); // it never comes
  await page.getByRole("button", { name: "loaded later" }).click();
  await expect(page.getByRole("status", { name: "Đang tải" })).toBeVisible();
  await page.getByRole("button", { name: "Quay lại" }).click();
  await page.getByRole("button", { name: "loaded later" }).click({ trial: true });
});

test("a link opened with a weak signal leads to its page as soon as there is a connection, without a tap", async ({
  page,
}) => {
  const title = page.getByRole("heading", { name: "Áo ấm cho em đến trường Sín Chéng" });
  const failure = page.getByRole("heading", { name: "Không có kết nối Internet" });

  // What the start can't do without: whichever is lost, nobody would be there to tell.
  for (const [lost, times] of [
    [/index-.*js/, 1],
    [/index-.*css/, 1],
    [/client-.*js/, 2], // asked for by the page, and again by the script
  ] as const) {
    await page.route(lost, (route) => route.abort(), { times });
    await openApp(page, "/donate-target/c1");
    await expect(title).toHaveCSS("font-weight", "600", { timeout: 15_000 });
  }

  const code = /DonateTargetDetailsScreen/;
  await page.route(code, (route) => route.abort());
  await openApp(page, "/donate-target/c1");
  await expect(failure).toBeVisible();
  await page.unroute(code);
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect(title).toBeVisible();

  // Some browsers never ask again for code that was lost: for them the app starts anew.
  let isLost = true;
  await page.route(code, (route) => (isLost ? route.abort() : route.continue()));
  await openApp(page, "/donate-target/c1");
  await expect(failure).toBeVisible();
  page.once("framenavigated", () => (isLost = false));
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  await expect(title).toBeVisible({ timeout: 15_000 });
});

test("what a phone couldn't load, though it counted as online, is there when its user comes back", async ({ page }) => {
  const title = page.getByRole("heading", { name: "Áo ấm cho em đến trường Sín Chéng" });
  const isMissing = page.getByText("Không tải được.");
  for (const [lost, failure] of [
    ["**/api/frontend/**", page.getByRole("heading", { name: "Không có kết nối Internet" })],
    ["**/api/frontend/companion/**", isMissing],
  ] as const) {
    await page.route(lost, (route) => route.abort());
    await openApp(page, "/donate-target/c1");
    await expect(failure.first()).toBeVisible();
    await page.unroute(lost);
    await leaveAndReturn(page);
    await expect(title).toBeVisible();
    await expect(isMissing).toHaveCount(0);
  }
});

test("a page that fails shows its error page, draws itself anew, and leaves the others alone", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "broken", exact: true }).click();
  await expect(page.getByRole("alert")).toContainText("Trang này đang gặp sự cố");
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  await expect(page.getByText("mended")).toBeVisible();
  await page.goBack();
  await page.getByRole("button", { name: "broken", exact: true }).click({ trial: true });
});

test("an error page offers only ways that exist", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "not found", exact: true }).click();
  await page.getByRole("alert").getByRole("button", { name: "Quay lại" }).click();
  await page.getByRole("button", { name: "not found, alone" }).click();
  await expect(page.getByRole("alert")).toBeVisible();
  await expect(page.getByRole("button")).toHaveText(["Về trang chủ"]);
});
