import type { Locator, Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { drawn } from "../scroll.ts";
import { press, tell, top } from "../steps.ts";

const REPORT = /Quà Tết cho bà con Kông Chro/;

/** Goes to a person's page, all their reports and those without a campaign. */
async function openReports(page: Page): Promise<void> {
  await page.goto("/user/quan");
  const block = top(page)
    .locator("section")
    .filter({ has: page.getByRole("heading", { name: "Báo cáo thu chi" }) });
  await block.getByRole("button", { name: "Xem tất cả" }).click();
  await top(page).getByRole("tab", { name: "Ngoài chiến dịch" }).click();
}

const row = (page: Page, content: string): Locator => top(page).getByRole("button", { name: content });

test("an author edits, publishes and exports a report, which a stranger then reads", async ({
  page,
  world,
  browser,
  baseURL,
}) => {
  const report = world.content.spendingReports.find(({ id }) => id === "report-u2")!;
  await openApp(page);
  await signIn(page, "quan");
  await openReports(page);
  await expect(row(page, "Quà Tết")).toContainText("Chưa công khai");
  await row(page, "Quà Tết").click();

  // What the server doesn't take stays in the sheet.
  await press(page, "Sửa: Số tiền dự kiến chi");
  await top(page).getByRole("textbox").fill("");
  await press(page, "Lưu");
  await expect(top(page).getByText("Số tiền không hợp lệ")).toBeVisible();
  await top(page).getByRole("textbox").fill("20000000");
  world.switches.faults = [{ path: `distribution-report/${report.id}`, method: "PUT", status: 204, times: 1 }];
  await press(page, "Lưu");
  await expect(page.getByText("Chưa thực hiện được.")).toBeVisible();
  await expect(top(page).getByRole("textbox")).toHaveValue("20.000.000");
  expect(report.intendAmount).toBe(12_000_000);
  await press(page, "Lưu");
  await expect(top(page).getByText("20.000.000 VND")).toBeVisible();

  await press(page, "Sửa: Mô tả");
  await top(page).getByRole("textbox").fill("Gạo, dầu ăn và bánh chưng");
  await page.mouse.click(200, 20); // beside the sheet, as one does to be rid of the keyboard
  await tell(page, "Bạn có chắc không?", "Lưu thay đổi");
  await expect(top(page).getByText("Gạo, dầu ăn và bánh chưng")).toBeVisible();

  await press(page, "Sửa: Mô tả");
  await expect(top(page).getByRole("textbox")).toHaveValue("Gạo, dầu ăn và bánh chưng");
  report.description = "Sửa trên máy khác";
  await press(page, "Lưu");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(report.description).toBe("Sửa trên máy khác");

  await press(page, "Công khai");
  await page.mouse.click(10, 10); // beside the question
  expect(report.status).toBe("INACTIVE");
  await press(page, "Công khai");
  await tell(page, "Công khai báo cáo?", "Công khai");
  await expect(top(page).getByRole("button", { name: "Ngừng công khai" })).toBeVisible();
  const saved = page.waitForEvent("download");
  await press(page, "Xuất báo cáo");
  expect((await saved).suggestedFilename()).toBe("Qua_Tet_cho_ba_con_Kong_Chro.xlsx");
  await page.goBack();
  await expect(row(page, "Quà Tết")).toContainText("Công khai");

  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 }, locale: "vi-VN" });
  const stranger = await context.newPage();
  await openApp(stranger);
  await openReports(stranger);
  await top(stranger).getByRole("button", { name: REPORT }).click();
  await expect(top(stranger).getByText("20.000.000 VND")).toBeVisible();
  await expect(top(stranger).getByRole("button", { name: /^(Sửa|Thêm|Xuất|Ngừng công khai)/ })).toHaveCount(0);
  await context.close();
});

test("spendings are found by a filter, and changed or removed by who wrote them down", async ({ page, world }) => {
  const report = world.content.spendingReports.find(({ id }) => id === "report-u2")!;
  const [first, second] = report.spendings;
  Object.assign(first!, { type: 3, content: "Thuê xe tải", amount: 12_000_000 });
  const medias = world.content.campaigns[0]!.medias.slice(0, 3);
  Object.assign(second!, { type: 3, content: "Thuê xe ôm", amount: 50_000, medias });
  report.spendings = [first!, second!];
  await openApp(page);
  await signIn(page, "quan");
  await openReports(page);
  await row(page, "Quà Tết").click();
  await press(page, "Bộ lọc");
  await top(page).getByRole("textbox").fill(" thue xe ");
  await top(page).getByLabel("< 10.000.000").check();
  await press(page, "Áp dụng");
  await expect(top(page).getByRole("button", { name: /Thuê xe/ })).toHaveCount(1);

  await row(page, "Thuê xe ôm").click();
  await press(page, "Ảnh 2 trên 3");
  await expect(top(page)).toContainText("2/3");
  await page.goBack();
  await press(page, "Sửa");
  await expect(top(page).getByLabel("Số tiền chi")).toHaveValue("50.000");
  await page.goBack(); // nothing is lost yet
  await row(page, "Thuê xe ôm").click();
  await press(page, "Sửa");
  await top(page).getByLabel("Số tiền chi").fill("70000");
  await page.goBack();
  await tell(page, "Thoát mà không lưu?", "Ở lại");
  await press(page, "Lưu");
  await expect(page.getByText("Đã cập nhật khoản chi.")).toBeVisible();
  await expect(row(page, "Thuê xe ôm")).toContainText("70.000 VND");

  world.switches.faults = [{ path: `expenditure/${second!.id}`, status: 500, times: 1 }];
  await row(page, "Thuê xe ôm").click();
  await press(page, "Sửa"); // loads again what didn't come
  await expect(top(page).getByLabel("Số tiền chi")).toHaveValue("70.000");
  report.spendings = [first!]; // on another phone
  await press(page, "Lưu");
  await expect(page.getByText("Nội dung này có thể đã bị xóa")).toBeVisible();
  report.spendings = [first!, second!];
  world.switches.faults = [{ path: "expenditure", status: 500, times: 1 }];
  await press(page, "Xóa khoản chi");
  await tell(page, "Xóa khoản chi này?", "Xóa");
  await expect(page.getByText("Chưa xóa được khoản chi.")).toBeVisible();
  await press(page, "Xóa khoản chi");
  await tell(page, "Xóa khoản chi này?", "Xóa");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();

  await page.goBack();
  await expect(top(page).getByRole("textbox")).toHaveValue(" thue xe ");
  await page.goBack();
  await expect(top(page).getByRole("button", { name: /Thuê xe/ })).toHaveCount(1);
  await expect(top(page).getByText("12.000.000 VND").first()).toBeVisible();
});

test("a spending leaves its report and the sums once there is a connection, though nobody heard that it is deleted", async ({
  page,
  world,
}) => {
  const report = world.content.spendingReports.find(({ id }) => id === "report-u2")!;
  Object.assign(report.spendings[0]!, { type: 3, content: "Thuê xe tải", amount: 12_000_000 });
  Object.assign(report.spendings[1]!, { type: 3, content: "Thuê xe ôm", amount: 50_000 });
  report.spendings = report.spendings.slice(0, 2);
  await openApp(page);
  await signIn(page, "quan");
  await openReports(page);
  await row(page, "Quà Tết").click();
  await expect(top(page).getByText("12.050.000 VND").first()).toBeVisible();
  await row(page, "Thuê xe ôm").click();
  await press(page, "Sửa");
  world.switches.faults = [
    { path: "expenditure", method: "DELETE", losesAnswer: true },
    { path: "", status: 504 },
  ];
  await press(page, "Xóa khoản chi");
  await tell(page, "Xóa khoản chi này?", "Xóa");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await expect(page.getByText("Chưa xóa được khoản chi.")).toHaveCount(0);
  await page.goBack();
  await expect(row(page, "Thuê xe ôm")).toBeVisible();
  world.switches.faults = [];
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(row(page, "Thuê xe ôm")).toHaveCount(0);
  await expect(top(page).getByText("12.050.000 VND")).toHaveCount(0);
});

test("who wants to change a spending that is deleted on another phone is told so, and it leaves the report and the sums", async ({
  page,
  world,
}) => {
  const report = world.content.spendingReports.find(({ id }) => id === "report-u2")!;
  Object.assign(report.spendings[0]!, { type: 3, content: "Thuê xe tải", amount: 2_000_000 });
  Object.assign(report.spendings[1]!, { type: 3, content: "Thuê xe ôm", amount: 50_000 });
  report.spendings = report.spendings.slice(0, 2);
  await openApp(page);
  await signIn(page, "quan");
  await openReports(page);
  await row(page, "Quà Tết").click();
  await expect(top(page).getByText("9.950.000 VND")).toBeVisible();
  await row(page, "Thuê xe ôm").click();
  await expect(top(page).getByText("Thuê xe ôm")).toBeVisible();
  report.spendings.pop();
  await press(page, "Sửa");
  await expect(page.getByText("Nội dung này có thể đã bị xóa").first()).toBeVisible();
  await expect(top(page).getByText("Thuê xe ôm")).toHaveCount(0);
  await expect(top(page).getByRole("button", { name: "Sửa" })).toHaveCount(0);
  await page.goBack();
  await expect(top(page).getByText("10.000.000 VND")).toBeVisible();
  await expect(row(page, "Thuê xe ôm")).toHaveCount(0);
});

test("what somebody reads without a connection is brought up to date once there is one", async ({ page, world }) => {
  const { spendings } = world.content.spendingReports.find(({ campaign }) => campaign?.id === "c1")!;
  await openApp(page, "/donate-target/c1");
  const details = top(page).getByRole("button", { name: spendings[0]!.content! });
  await details.click();
  await expect(top(page).getByText("Chi tiết khoản chi")).toBeVisible();
  await page.goBack();
  await page.context().setOffline(true);
  const lost = page.waitForEvent("requestfailed", (request) => request.url().includes(spendings[0]!.id));
  await details.click();
  await lost;
  await expect(top(page).getByText("Chi tiết khoản chi")).toBeVisible();
  await drawn(page);
  spendings[0]!.content = "Ủng len, kèm hóa đơn";
  await page.context().setOffline(false);
  await expect(top(page).getByText("Ủng len, kèm hóa đơn")).toBeVisible();
});

test("larger text on a small phone cuts off no amount that was spent", async ({ page, world }) => {
  const [spending] = world.content.spendingReports.find(({ campaign }) => campaign?.id === "c1")!.spendings;
  spending!.amount = 3_900_000_000;
  await page.setViewportSize({ width: 320, height: 568 });
  await openApp(page, "/donate-target/c1");
  const amount = top(page).getByText("3.900.000.000 VND");
  await expect(amount).toBeVisible();
  await page.addStyleTag({ content: "html { text-size-adjust: 130% !important }" });
  expect(await amount.evaluate((each) => each.scrollWidth > each.clientWidth)).toBe(false);
});
