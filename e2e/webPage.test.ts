import { expect, test } from "./app.ts";

/** The browser gives a foreign page a process of its own, which can take seconds on a busy machine. */
const OWN_PROCESS = { timeout: 20_000 };
test.slow();

test("a page of the web shows inside the app, which follows the app's own links in it", async ({ page }) => {
  await page.goto("/e2e/gallery.html?webPage");
  await page.getByRole("button", { name: "FAQ" }).click();
  const shown = page.frameLocator("iframe");
  await expect(shown.getByRole("heading", { name: "Câu hỏi thường gặp" })).toBeVisible(OWN_PROCESS);

  // The page reaches neither the app's storage nor its window.
  const frame = page.frames()[1]!;
  expect(await frame.evaluate(() => parent === self || origin)).toBe("null");

  const wrapped = (link: string) => `/server/web/terms?link=${encodeURIComponent(link)}`;
  await frame.evaluate((next) => location.assign(next), wrapped("https://example.org/account-statement"));
  await expect(shown.getByRole("heading", { name: "Điều khoản sử dụng" })).toBeVisible();
  await frame.evaluate((next) => location.assign(next), wrapped("https://example.org/post/abc"));
  await expect(page.locator("iframe")).toHaveCount(0);
  await expect(page.getByRole("status")).toHaveText("https://example.org/post/abc");
});

test("a page that can't be reached says so, and comes once there is a connection", async ({ page, context }) => {
  await page.goto("/e2e/gallery.html?webPage");
  await page.getByRole("button", { name: "FAQ" }).click();
  await expect(page.frameLocator("iframe").getByRole("heading")).toBeVisible(OWN_PROCESS);
  await page.getByRole("button", { name: "Quay lại" }).click();

  await context.setOffline(true);
  await page.getByRole("button", { name: "FAQ" }).click();
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  await expect(page.locator("iframe")).toHaveCount(0);
  await context.setOffline(false);
  await expect(page.frameLocator("iframe").getByRole("heading", { name: "Câu hỏi thường gặp" })).toBeVisible(
    OWN_PROCESS,
  );
});
