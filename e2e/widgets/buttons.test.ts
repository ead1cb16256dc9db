import { expect, test } from "../app.ts";

test("buttons react to a press only while they have something to do", async ({ page }) => {
  await page.goto("/e2e/gallery.html?buttons");
  await page.getByRole("button", { name: "Ủng hộ ngay" }).tap();
  await page.getByRole("button", { name: "Để sau" }).tap();
  await page.getByRole("button", { name: "Chưa dùng được" }).tap({ force: true });
  await expect(page.getByText("Đã bấm 2 lần")).toBeVisible();

  const calendar = (await page.getByRole("button", { name: "Lịch" }).boundingBox())!;
  await page.touchscreen.tap(calendar.x - 8, calendar.y + 28);
  await expect(page.getByText("Đã bấm 3 lần")).toBeVisible();
});

test("a loading button shrinks to a spinner until it is stopped", async ({ page }) => {
  await page.goto("/e2e/gallery.html?buttons");
  const button = page.getByRole("button", { name: "Hoàn thành" });
  await button.tap();
  await expect(button).toHaveCSS("width", "44px");
  await page.getByRole("button", { name: "Dừng" }).tap();
  await expect(button).toHaveCSS("width", "358px");
});
