import type { Page } from "@playwright/test";
import { reportOn } from "../../backend/data/spendings.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const field = (page: Page, label: string) => top(page).getByLabel(label);

async function chooseToday(page: Page): Promise<void> {
  await field(page, "Ngày chi").click();
  await press(page, "OK");
}

test("a campaign's report whose first save fails half-way keeps everything, and the second try adds to it", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[6]!;
  await openApp(page);
  await signIn(page, "quan");
  await page.goto(`/donate-target/${campaign.id}`);
  await press(page, "Viết báo cáo thu chi");
  await expect(field(page, "Số tiền còn lại")).toHaveValue("83.650.000");
  await field(page, "Mô tả").fill("Lợp lại mái trường");
  await page.goBack();
  await tell(page, "Bỏ báo cáo này?", "Ở lại");
  await press(page, "Thêm khoản chi");
  await press(page, "Tiếp tục");
  await press(page, "Lưu");
  await expect(top(page).getByText("Bạn chưa điền mục này")).toHaveCount(5);
  await expect(field(page, "Ngày chi")).toBeFocused();

  await chooseToday(page);
  await field(page, "Tên hiện vật").fill("Tôn chống nóng");
  await field(page, "Số lượng").fill("1/2");
  await expect(field(page, "Số lượng")).toHaveValue("12");
  await field(page, "Đơn vị tính").fill("tấm");
  await field(page, "Số tiền chi").fill("9".repeat(20));
  await field(page, "Nội dung chi").fill("Tôn cho hai phòng học");
  await press(page, "Lưu");
  await expect(top(page).getByText("Số tiền không hợp lệ")).toBeVisible();
  await field(page, "Số tiền chi").fill("2400000");
  await expect(field(page, "Số tiền chi")).toHaveValue("2.400.000");
  await press(page, "Thêm hoàn cảnh");
  for (const times of [1, 2]) {
    await top(page).locator("[aria-pressed=false]").first().click();
    await expect(top(page).getByRole("heading", { name: `Hoàn cảnh đã chọn (${times})` })).toBeVisible();
  }
  await press(page, "Xong");
  await press(page, "Thêm ảnh");
  await top(page)
    .getByRole("button", { name: /^Ảnh 1 trên / })
    .click();
  await press(page, "Thêm 1 ảnh");

  const failed = page.getByText(/^Chưa lưu được báo cáo/);
  world.switches.faults = [{ path: "expenditure", method: "POST", status: 429 }];
  await press(page, "Lưu");
  await tell(page, "Bạn thao tác quá nhanh", "Đóng");
  expect(await failed.count()).toBe(0); // the dialog has said it
  world.switches.faults = [{ path: "expenditure", status: 500 }];
  await press(page, "Lưu");
  await expect(failed).toBeVisible();
  world.switches.faults = [];
  await page.goBack(); // a step back, as the arrow does
  await press(page, "Tiếp tục");
  await expect(field(page, "Nội dung chi")).toHaveValue("Tôn cho hai phòng học");
  const helped = page.getByRole("heading", { name: /^Hoàn cảnh được giúp đỡ/ });
  const section = top(page).locator("section", { has: helped });
  await expect(section.getByRole("heading")).toContainText("2");
  const chosen = await section.getByRole("button").allInnerTexts();
  const gone = world.content.situations.find((each) => !each.deleted && chosen.join(" ").includes(each.humanityName))!;
  gone.deleted = true; // by who has reported them
  await press(page, "Lưu");
  await expect(page.getByText("Có hoàn cảnh bạn chọn không còn nữa")).toBeVisible();
  await expect(section.getByRole("heading")).toContainText("1");
  await press(page, "Lưu");
  await expect(page.locator('[data-route="/DonationReportDetailScreen"]')).toBeVisible();

  const made = world.content.spendingReports.filter((report) => report.campaign === campaign);
  expect(made).toMatchObject([{ description: "Lợp lại mái trường", status: "INACTIVE" }]);
  expect(made[0]!.spendings).toMatchObject([{ quantity: 12, amount: 2_400_000, medias: [{}], situationIds: [{}] }]);
  await page.goBack();
  await expect(top(page).getByText("2.400.000 VND")).toBeVisible();
  await expect(top(page).getByRole("button", { name: "Viết báo cáo thu chi" })).toHaveCount(0);
});

test("money of one's own account is reported with a name and a plan; another spending is added in two steps", async ({
  page,
  world,
}) => {
  const { campaigns, spendingReports } = world.content;
  spendingReports.push({ ...reportOn(campaigns[6]!), spendings: [] });
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/account-statement?bankAccountId=account-2&username=quan");
  await press(page, "Báo cáo thu chi");
  await press(page, "Thêm khoản chi");
  await expect(top(page).getByText(/^(Bạn chưa điền mục này|Số tiền không hợp lệ)$/)).toHaveCount(2);
  await field(page, "Tên báo cáo").fill("Quà Tết");
  await field(page, "Số tiền dự kiến chi").fill("5000000");
  await expect(field(page, "Số tiền còn lại")).toHaveValue("5.000.000");
  await press(page, "Thêm khoản chi");
  await top(page).getByRole("radio", { name: "Phân phối đến các địa chỉ nhận hỗ trợ" }).check();
  await press(page, "Tiếp tục");
  await chooseToday(page);
  await field(page, "Nội dung chi").fill("Gạo và dầu ăn");
  await field(page, "Số tiền chi").fill("1200000");
  await field(page, "Địa chỉ nhận hỗ trợ").click();
  await top(page).getByRole("textbox").fill("tà tổng");
  await top(page)
    .getByRole("button", { name: /^Xã Tà Tổng/ })
    .click();
  await press(page, "Lưu");
  await expect(page.locator('[data-route="/DonationReportDetailScreen"]')).toBeVisible();
  const place = { ward: "Xã Tà Tổng", province: "Lai Châu" };
  const spendings = [{ type: 2, name: "", amount: 1_200_000, place }];
  expect(spendingReports[0]).toMatchObject({ name: "Quà Tết", intendAmount: 5_000_000, campaign: null, spendings });

  await page.goto("/donate-target/c7");
  await press(page, "Thêm khoản chi");
  await expect(top(page).getByText("Bước 1 trên 2")).toBeAttached();
  await top(page)
    .getByRole("radio", { name: /^Chi phí/ })
    .check();
  await press(page, "Tiếp tục");
  await chooseToday(page);
  await field(page, "Nội dung chi").fill("Thuê xe tải");
  await field(page, "Số tiền chi").fill("900000");
  await press(page, "Lưu");
  await expect(page.getByText("Đã lưu khoản chi.")).toBeVisible();
  await expect(top(page).getByText("900.000 VND")).toBeVisible();
});
