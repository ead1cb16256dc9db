import { expect, test } from "../app.ts";

test("links open where they should, and what is no web address opens nothing", async ({ page }) => {
  await page.addInitScript(() => {
    const opened: string[] = [];
    HTMLAnchorElement.prototype.click = function () {
      opened.push(this.href);
    };
    Object.assign(globalThis, { opened });
  });
  await page.goto("/e2e/gallery.html?support");

  await page.getByRole("button", { name: "javascript:" }).click();
  await page.getByRole("button", { name: "Hotline" }).click();
  await page.getByRole("button", { name: "Mail" }).click();
  await page.getByRole("button", { name: "m.facebook.com" }).click();
  await expect
    .poll(() => page.evaluate("opened"))
    .toEqual([
      "tel:1900545415",
      "mailto:hotro@example.org?subject=T%C3%B4i%20c%E1%BA%A7n%20h%E1%BB%97%20tr%E1%BB%A3",
      "https://m.facebook.com/quy",
    ]);
  await expect(page.locator("[data-route='/web_view']")).toHaveCount(0);
  await expect(page).not.toHaveTitle("hacked");

  const elsewhere = { contentType: "text/html; charset=utf-8", body: "Một trang khác" };
  await page.route("https://facebook.com.example.org/**", (route) => route.fulfill(elsewhere));
  await page.getByRole("button", { name: "facebook.com.example.org" }).click();
  await expect(page.getByRole("heading", { name: "Liên kết" })).toBeVisible();
  await expect(page.frameLocator("iframe").getByText("Một trang khác")).toBeVisible();
});
