import type { Locator } from "@playwright/test";
import { expect, test } from "../app.ts";
import { drag } from "../touch.ts";

/** Lets a list that is at its top go beyond it for a moment, as an iPhone does. */
function springBack(list: HTMLElement): void {
  Object.defineProperty(list, "scrollTop", { configurable: true, get: () => -60 });
  list.dispatchEvent(new Event("scroll"));
  Reflect.deleteProperty(list, "scrollTop");
}

test.beforeEach(async ({ page }) => {
  await page.goto("/e2e/gallery.html?choices");
});

test("a date is chosen from the calendar, within its range, and cleared again", async ({ page }) => {
  const end = page.getByLabel("Ngày kết thúc");
  const calendar = page.getByRole("dialog");
  const month = calendar.getByRole("button", { name: /^tháng \d+ năm/ });
  await end.tap();
  await calendar.getByRole("button", { name: /, 1 tháng 2, 2024/ }).tap();
  await calendar.getByRole("button", { name: "OK" }).tap();
  await expect(end).toHaveText("01/02/2024");

  await end.tap();
  await calendar.getByRole("button", { name: /, 2 tháng 2, 2024/ }).tap();
  await calendar.getByRole("button", { name: "Hủy" }).tap();
  await expect(calendar).toHaveCount(0);
  await expect(end).toHaveText("01/02/2024");

  // The first year begins with the range, in March.
  await end.tap();
  await month.tap();
  await calendar.getByRole("button", { name: "2019" }).tap();
  await expect(month).toHaveText("tháng 3 năm 2019");
  await expect(calendar.getByRole("button", { name: "Tháng trước" })).toBeDisabled();
  await expect(calendar.getByRole("button", { name: /, 9 tháng 3/ })).toBeDisabled();
  await drag(page, [300, 450], [100, 460]);
  await calendar.getByRole("button", { name: /, 30 tháng 4/ }).tap();
  for (let turn = 0; turn < 5; turn++) await calendar.getByRole("button", { name: "Tháng sau" }).tap();
  const middles = [calendar.getByText("CN"), calendar.getByRole("button", { name: "Chủ nhật, 1 tháng 9, 2019" })];
  const [sundays, first] = await Promise.all(
    middles.map((each) => each.evaluate((shown) => shown.getBoundingClientRect().x + shown.clientWidth / 2)),
  );
  expect(first).toBeCloseTo(sundays!);
  await calendar.getByRole("button", { name: "OK" }).tap();
  await expect(end).toHaveText("30/04/2019");

  await page.getByRole("button", { name: "Xóa" }).tap();
  await expect(end).toHaveText("Chọn ngày");
  await expect(calendar).toHaveCount(0);
});

test("a time of day is chosen after the day, and none that is over", async ({ page }) => {
  const start = page.getByLabel("Thời gian bắt đầu");
  const calendar = page.getByRole("dialog");
  const hour = calendar.getByRole("group", { name: "giờ" });
  const minute = calendar.getByRole("group", { name: "phút" });
  const chosen = (wheel: Locator) => wheel.locator("[aria-pressed=true]");
  const tap = (name: string | RegExp) => calendar.getByRole("button", { name }).tap();
  await start.tap();
  await tap("Tiếp tục");
  await expect(chosen(hour)).toHaveText("08");
  await expect(chosen(minute)).toHaveText("05");
  await minute.getByRole("button", { name: "07" }).tap();
  await expect(calendar.getByText("08:07")).toBeVisible();
  await calendar.evaluate((dialog) => {
    for (const wheel of dialog.querySelectorAll("[role=group]")) wheel.scrollTo({ top: 88, behavior: "instant" });
  });
  await expect(calendar.getByText("02:02")).toBeVisible();

  await tap("Quay lại");
  await tap("Tháng trước");
  await tap(/, 29 tháng 2/);
  await tap("Tiếp tục");
  await expect(hour.getByRole("button").first()).toHaveText("14");
  await expect(minute.getByRole("button").first()).toHaveText("31");
  const { x, y } = (await hour.boundingBox())!;
  await drag(page, [x + 30, y + 150], [x + 30, y + 120]);
  await expect(chosen(hour)).toHaveText("15");
  await expect(minute.getByRole("button").first()).toHaveText("00");
  await expect(calendar.getByText("15:31")).toBeVisible();
  await minute.evaluate((list) => list.scrollTo({ top: 0, behavior: "instant" }));
  await expect(calendar.getByText("15:00")).toBeVisible();
  await minute.evaluate(springBack);
  await tap("OK");
  await expect(start).toHaveText("29/02/2024 15:00");
});

test("a drop-down shows its hint until an entry is chosen", async ({ page }) => {
  const bank = page.getByLabel("Ngân hàng");
  await expect(bank.locator("option:checked")).toHaveText("Chọn ngân hàng");
  await bank.selectOption({ label: "Ngân hàng Hoa Sen" });
  await expect(bank.locator("option")).toHaveText([/Hoa Sen/, /Cửu Long/]);
  await expect(bank).toHaveValue("0");
});

test("chips and switches report a tap, unless they are disabled or still changing", async ({ page }) => {
  const chip = page.getByRole("button", { name: "100.000" }).first();
  const { x, y } = (await chip.boundingBox())!;
  await page.touchscreen.tap(x + 20, y - 6); // a chip is lower than a thumb is wide
  await expect(chip).toHaveAttribute("aria-pressed", "true");
  await page.getByRole("button", { name: "Hết" }).tap({ force: true });
  await expect(chip).toHaveAttribute("aria-pressed", "true");

  const notified = page.getByRole("switch", { name: "Nhận thông báo" });
  await page.getByText("Khi có người ủng hộ").tap();
  await expect(notified).toBeChecked();

  const slow = page.getByRole("switch", { name: "Đang lưu" });
  for (let time = 0; time < 2; time++) await slow.press("Enter");
  await expect(slow).toContainText("Đã gửi 1 lần");
});
