import { expect, openApp, test } from "../app.ts";

test("what is checked keeps the order of checking, until the screen clears it", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?groupedCheckbox");
  const selected = page.getByRole("status");
  await page.getByText("Khí hậu và thiên tai").click();
  await page.getByRole("checkbox", { name: "Xóa nghèo" }).check();
  await expect(selected).toHaveText("CLIMATE_AND_DISASTERS POVERTY_ERADICATION");

  await page.getByRole("checkbox", { name: "Khí hậu" }).uncheck();
  await page.getByRole("checkbox", { name: "Khí hậu" }).check();
  await expect(selected).toHaveText("POVERTY_ERADICATION CLIMATE_AND_DISASTERS");

  await page.getByRole("button", { name: "Đặt lại" }).click();
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(0);
});
