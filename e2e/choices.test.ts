import { expect, test } from "./app.ts";

test.beforeEach(async ({ page }) => {
  await page.goto("/e2e/gallery.html?choices");
});

test("a date is chosen from the calendar, within its range, and cleared again", async ({ page }) => {
  const end = page.getByLabel("Ngày kết thúc");
  const calendar = page.getByRole("dialog");
  const month = calendar.getByRole("button", { name: /^tháng \d+ năm/ });
  await end.tap();
  await calendar.getByRole("button", { name: "Hủy" }).tap();
  await expect(end).toHaveText("Chọn ngày");

  await end.tap();
  await calendar.getByRole("button", { name: /, 1 tháng 2, 2024/ }).tap();
  await calendar.getByRole("button", { name: "OK" }).tap();
  await expect(end).toHaveText("01/02/2024");

  // The first year begins with the range, in March.
  await end.tap();
  await month.tap();
  await calendar.getByRole("button", { name: "2019" }).tap();
  await expect(month).toHaveText("tháng 3 năm 2019");
  await expect(calendar.getByRole("button", { name: "Tháng trước" })).toBeDisabled();
  await expect(calendar.getByRole("button", { name: /, 9 tháng 3/ })).toBeDisabled();
  await calendar.getByRole("button", { name: "Tháng sau" }).tap();
  await calendar.getByRole("button", { name: /, 30 tháng 4/ }).tap();
  await calendar.getByRole("button", { name: "OK" }).tap();
  await expect(end).toHaveText("30/04/2019");

  await page.getByRole("button", { name: "Xóa" }).tap();
  await expect(end).toHaveText("Chọn ngày");
  await expect(calendar).toHaveCount(0);
});

test("a drop-down shows its hint until an entry is chosen", async ({ page }) => {
  const bank = page.getByLabel("Ngân hàng");
  await expect(bank.locator("option:checked")).toHaveText("Chọn ngân hàng");
  await bank.selectOption({ label: "Ngân hàng Hoa Sen" });
  await expect(bank.locator("option")).toHaveText([/Hoa Sen/, /Cửu Long/]);
  await expect(bank).toHaveValue("0");
});

test("chips and switches report a tap, unless they are disabled", async ({ page }) => {
  const chip = page.getByRole("button", { name: "100.000" }).first();
  const { x, y } = (await chip.boundingBox())!;
  await page.touchscreen.tap(x + 20, y - 6); // a chip is lower than a thumb is wide
  await expect(chip).toHaveAttribute("aria-pressed", "true");
  await page.getByRole("button", { name: "Hết" }).tap({ force: true });
  await expect(chip).toHaveAttribute("aria-pressed", "true");

  const notified = page.getByRole("switch", { name: "Nhận thông báo" });
  await page.getByText("Khi có người ủng hộ").tap();
  await expect(notified).toBeChecked();
});
