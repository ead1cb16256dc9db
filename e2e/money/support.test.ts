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
  // Another app takes a moment to come up, and people tap again.
  await page.getByRole("button", { name: "Hotline" }).dblclick();
  await page.getByRole("button", { name: "Mail" }).dblclick();
  await page.getByRole("button", { name: "m.facebook.com" }).dblclick();
  await expect
    .poll(() => page.evaluate("opened"))
    .toEqual([
      "tel:1900545415",
      "mailto:hotro@example.org?subject=T%C3%B4i%20c%E1%BA%A7n%20h%E1%BB%97%20tr%E1%BB%A3",
      "https://m.facebook.com/quy",
    ]);
  await expect(page.locator("[data-route='/web_view']")).toHaveCount(0);
  await expect(page).not.toHaveTitle("hacked");
});

test("the bar over another site's page names that site, whatever the page says, and no site that it can't know", async ({
  page,
}) => {
  const posing = `<title>Đăng nhập quenara2</title><a href="https://elsewhere.example/">Tiếp tục</a>
    <script>parent.postMessage({ address: "http://localhost/server/web/terms" }, "*")</script>`;
  await page.route(/^https:/, (route) => route.fulfill({ contentType: "text/html; charset=utf-8", body: posing }));
  await page.goto("/e2e/gallery.html?support");
  await page.getByRole("button", { name: "quenara2" }).click();
  const next = page.frameLocator("iframe").getByText("Tiếp tục");
  await expect(next).toBeVisible();
  const heading = page.getByRole("heading");
  await expect(heading).toHaveText(/^quenara2\..*\.example\.org$/);
  // A long name's end is what tells.
  const [end, bar] = await heading.evaluate((element) => {
    const range = new Range();
    const name = element.querySelector("bdi")!.firstChild!;
    range.setStart(name, name.textContent!.length - 1);
    range.setEndAfter(name);
    return [range.getBoundingClientRect().right, element.getBoundingClientRect().right];
  });
  expect(end).toBeLessThanOrEqual(bar);
  await next.click();
  await expect(heading).toHaveText("Một trang web khác");
});
