/*
 * Follows one browser through a first start and then a reload. The first part passes the splash,
 * the five steps of the introduction and its terms, and ends in the main menu. The reload relies
 * on what that part left in the browser.
 */
import { expect, test } from "./app.ts";

test("the first start leads through the introduction, the next ones go straight into the app", async ({ page }) => {
  const splash = page.locator("[data-route='/splash']");
  await page.goto("/", { waitUntil: "commit" }); // it doesn't wait for all that a page loads
  await expect(splash).toBeVisible();
  // Escape must not close the splash: it is still there afterwards and goes by itself.
  await page.keyboard.press("Escape");
  await expect(splash).toBeVisible();
  await expect(splash).toHaveCount(0);

  // Sections that aren't shown are inert, so this finds the skip button of the present step only.
  const shown = page.locator("section:not([inert])");
  await shown.getByRole("button", { name: "Bỏ qua" }).click();
  await expect(page.getByRole("img", { name: "Bước 5 trên 5" })).toBeVisible();
  const discover = page.getByRole("button", { name: "Khám phá ngay" });
  await expect(discover).toBeInViewport({ ratio: 1 });
  // Its words stand above the three buttons that many phones draw over the page.
  const device = await page.context().newCDPSession(page);
  await device.send("Emulation.setSafeAreaInsetsOverride", { insets: { bottom: 48 } });
  const endOfWords = () =>
    discover.evaluate((button) => {
      // Measures the text and not the button, whose box may reach under the phone's buttons. In a
      // window 800 high, words that end at 740 leave 60.
      const words = document.createRange();
      words.selectNodeContents(button);
      return innerHeight - words.getBoundingClientRect().bottom;
    });
  // Polled, as the layout follows the new inset with some delay.
  await expect.poll(endOfWords).toBeGreaterThan(48);

  await page.getByRole("button", { name: "Điều khoản sử dụng" }).click();
  await expect(page.locator("[data-route='/web_view']")).toContainText("Điều khoản sử dụng");
  await page.goBack();

  // Goes one step back, so that skipping is tried from the middle as well.
  await page.getByRole("heading", { name: "Cùng nhau lên đường" }).scrollIntoViewIfNeeded();
  await expect(page.getByRole("img", { name: "Bước 4 trên 5" })).toBeVisible();
  await expect(discover).not.toBeInViewport();
  await shown.getByRole("button", { name: "Bỏ qua" }).click();
  await discover.click();
  await expect(page.locator("[data-route='/main_menu']")).toBeVisible();

  const loaded: string[] = [];
  // Listens from before the reload, so that no request of the second start is missed.
  page.on("request", (request) => loaded.push(request.url()));
  await page.reload({ waitUntil: "commit" });
  await expect(splash).toBeVisible();
  await expect(splash).toHaveCount(0);
  await expect(page.locator("[data-route='/main_menu']")).toBeVisible();
  expect(loaded.filter((url) => /onboarding/i.test(url))).toEqual([]);
});
