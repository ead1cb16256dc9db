import { expect, test } from "../app.ts";
import { drag } from "../touch.ts";

test("a sheet scrolls, and pulled down at its top it closes", async ({ page }) => {
  await page.goto("/e2e/gallery.html?sheet");
  await page.getByRole("button", { name: "open" }).click();
  const sheet = page.getByRole("dialog", { name: "Bộ lọc" });
  const first = sheet.getByText("Lựa chọn 1", { exact: true });
  await expect(first).toBeInViewport();

  await drag(page, [200, 700], [200, 300]);
  await expect(first).not.toBeInViewport();
  await drag(page, [200, 300], [200, 320]);
  await expect(sheet).toBeVisible();

  await sheet.getByText("Lựa chọn 1", { exact: true }).scrollIntoViewIfNeeded();
  await drag(page, [200, 300], [200, 700]);
  await expect(sheet).toBeHidden();
});
