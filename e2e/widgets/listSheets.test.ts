import { expect, openApp, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";

test("a menu tells the chosen row, and nothing when it is left", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?listSheets");
  const told = page.getByRole("status");
  await page.getByRole("button", { name: "Mở menu" }).click();
  await page.getByRole("button", { name: "Báo cáo vi phạm của tài khoản này" }).click();
  await expect(told).toHaveText("menu report");
  await page.getByRole("button", { name: "Mở menu" }).click();
  await page.mouse.click(195, 100);
  await expect(told).toHaveText("menu report; menu");
});

test("an order counts once it is confirmed", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?listSheets");
  const told = page.getByRole("status");
  await page.getByRole("button", { name: "Sắp xếp" }).click();
  await page.getByText("Sắp kết thúc").click();
  await page.getByRole("button", { name: "Hủy" }).click();
  await page.getByRole("button", { name: "Sắp xếp" }).click();
  await expect(page.getByRole("radio", { checked: true })).toHaveCount(0);
  await expect(told).toBeEmpty();

  await page.getByText("Sắp đạt mục tiêu").click();
  await page.getByRole("button", { name: "Áp dụng" }).click();
  await expect(told).toHaveText("sort COMING_COMPLETED");
  await page.getByRole("button", { name: "Sắp đạt mục tiêu" }).click();
  await expect(page.getByRole("radio", { name: "Sắp đạt mục tiêu" })).toBeChecked();
});

test("accounts stay chosen through searches, in the order of choosing", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?listSheets");
  const told = page.getByRole("status");
  const open = () => page.getByRole("button", { name: "Đang theo dõi" }).click();
  const search = page.getByPlaceholder("Tìm theo tên");
  const name = page.getByText("Đỗ Quyên", { exact: true });
  const box = page.getByRole("checkbox", { name: "Đỗ Quyên", exact: true });
  await open();
  await name.click();
  await search.fill("không có ai");
  await expect(page.getByRole("button", { name: "Áp dụng" })).toBeDisabled();
  await search.fill("Bình 18");
  await page.getByRole("checkbox", { name: "Trần Văn Bình 18" }).check();
  await page.getByRole("button", { name: "Áp dụng" }).click();
  await expect(told).toContainText('filter 3 18; search ""');

  await open();
  await name.click();
  await page.getByRole("button", { name: "Hủy" }).click();
  await open();
  await expect(box).toBeChecked();
  await expect(told).toHaveText(/search ""; search ""$/);
});

test("the next accounts come while scrolling, and again after a failure", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?listSheets&fails");
  await page.getByRole("button", { name: "Đang theo dõi" }).click();
  await expect(page.getByText("@ban.dong.hanh.0")).toBeVisible();
  const retry = page.getByRole("button", { name: "Thử lại" });
  await scrollTo(page, retry);
  await retry.click();
  await scrollTo(page, page.getByText("@ban.dong.hanh.44"));
});
