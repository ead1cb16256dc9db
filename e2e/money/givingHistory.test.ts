import { readFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import sharp from "sharp";
import { allGiven } from "../../backend/money/given.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const on = (page: Page, route: string) => page.locator(`[data-route="${route}"]`);
const donations = (page: Page) => top(page).getByRole("tabpanel").getByRole("button");
const month = (page: Page) => top(page).getByRole("button", { name: /^Tháng .*: [1-9]/ });

const given = (world: World, isPaid: boolean) =>
  allGiven(world).filter(({ gift }) => gift.donorId === "1" && gift.paid === isPaid);

async function openOwnDonations(page: Page): Promise<void> {
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, "Ủng hộ của tôi");
}

test("from the columns of six months to the thanks for one donation, as a picture to show around", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await openOwnDonations(page);
  const sum = given(world, true).reduce((all, { gift }) => all + gift.amount, 0);
  const total = top(page).getByRole("button", { name: "Tổng số tiền ủng hộ" });
  await expect(total).toContainText(`${sum.toLocaleString("vi-VN")} VND`);

  const direct = top(page).getByText("Ủng hộ trực tiếp").locator("..");
  await expect(direct).toContainText("--- VND");
  await month(page).last().click();
  const amount = (await month(page).last().getAttribute("aria-label"))!.split(": ")[1]!;
  await expect(direct).toContainText(amount);
  await press(page, "6 tháng trước đó");
  await expect(direct).toContainText("--- VND");

  await total.click();
  await expect(top(page)).toHaveAttribute("data-route", "/detail_history_chart_sc");
  await expect(top(page).getByText("Ủng hộ qua đồng hành")).toBeVisible();
  await press(page, "Quay lại");

  await expect(donations(page)).not.toHaveCount(0);
  await donations(page).first().click();
  const thanks = on(page, "/paid_donate_result_screen");
  await expect(thanks.getByRole("heading", { name: "Nguyễn Thị Lan ơi," })).toBeVisible();
  await expect(thanks).toContainText("Đã thanh toán");
  const download = page.waitForEvent("download");
  await press(page, "Chia sẻ");
  const file = await download;
  expect(file.suggestedFilename()).toBe("quenara_thanks_for_your_donation.png");
  const { height } = await sharp(await readFile(await file.path())).metadata();
  // At twice its size, also what is scrolled out of sight.
  const whole = await thanks.locator("section").evaluate((element) => element.scrollHeight);
  expect(Math.abs(height - 2 * whole)).toBeLessThan(4);

  await page.goBack();
  await expect(thanks).toBeVisible();
  await press(page, "Đóng");
  await expect(top(page)).toHaveAttribute("data-route", "/chart_donation_sc");
});

test("an unpaid donation leads to its payment, and from there to the app of a bank", async ({ page, world }) => {
  for (const { campaign } of given(world, false)) campaign!.state = "paused";
  await openApp(page);
  await signIn(page, "lan");
  await openOwnDonations(page);
  await top(page).getByRole("tab", { name: "Chưa thanh toán" }).click();
  await donations(page).first().click();
  await tell(page, "Chiến dịch không còn nhận ủng hộ", "Thoát");
  await expect(top(page)).toHaveAttribute("data-route", "/chart_donation_sc");
  await donations(page).first().click();
  await tell(page, "Chiến dịch không còn nhận ủng hộ", "Tiếp tục");

  await press(page, "Chuyển khoản");
  const ownTransfer = page.waitForEvent("popup");
  await press(page, "Tavrek");
  await (await ownTransfer).close();
  await expect(top(page)).toHaveAttribute("data-route", "list-bank-screen");
  await top(page).getByRole("textbox").fill("sao khue");
  await expect(top(page).getByRole("button", { name: "Tavrek" })).toHaveCount(0);
  const service = page.waitForEvent("popup");
  await press(page, "Sao Khuê");
  expect((await service).url()).toMatch(/\/app\?deeplink=saok:\/\/pay&store=saok$/);

  await press(page, "Quay lại");
  const [{ gift }] = given(world, false) as [ReturnType<typeof allGiven>[number]];
  const count = await donations(page).count();
  await page.request.post(`/server/switches/pay/${gift.id}`);
  await press(page, "Đóng");
  await expect(top(page)).toHaveAttribute("data-route", "/chart_donation_sc");
  await expect(donations(page)).not.toHaveCount(count);

  // A transfer may arrive only now.
  await press(page, "Tìm kiếm");
  const [later] = given(world, false) as [ReturnType<typeof allGiven>[number]];
  await top(page).getByRole("textbox").fill(later.campaign!.name);
  const waiting = donations(page).filter({ hasText: later.gift.code });
  await expect(waiting).toBeVisible();
  await page.request.post(`/server/switches/pay/${later.gift.id}`);
  await expect(waiting).toHaveCount(0);
});

test("one's own donations are found by name, from the tab on which one was", async ({ page, world }) => {
  const [{ gift, campaign }] = given(world, false) as [ReturnType<typeof allGiven>[number]];
  await openApp(page);
  await signIn(page, "lan");
  await openOwnDonations(page);
  await top(page).getByRole("tab", { name: "Chưa thanh toán" }).click();
  await press(page, "Tìm kiếm");
  await expect(top(page).getByRole("tab", { name: "Chưa thanh toán" })).toHaveAttribute("aria-selected", "true");
  await expect(top(page)).toContainText("để tìm lại khoản ủng hộ của bạn");
  const asked: (string | null)[] = [];
  page.on("request", (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith("/my-donation")) asked.push(searchParams.get("status"));
  });
  await top(page).getByRole("textbox").fill(campaign!.name);
  const found = donations(page).filter({ hasText: gift.code });
  await expect(found).toBeVisible();
  await top(page).getByRole("tab", { name: "Đã thanh toán" }).click();
  await expect(found).not.toBeInViewport();
  await page.route("**/my-donation?*", (route) => route.abort());
  await top(page).getByRole("tab", { name: "Chưa thanh toán" }).click();
  await expect(found).toBeInViewport();
  await top(page).getByRole("textbox").press("Space"); // as phones do behind a word
  await expect(found).toBeInViewport();
  expect(asked).toEqual(["PENDING", "COMPLETED", "PENDING"]); // only what has come into sight
  await page.unroute("**/my-donation?*");
  await top(page).getByRole("textbox").fill("không có gì như thế");
  await expect(donations(page)).toHaveCount(0);
  await expect(top(page)).toContainText("Không tìm thấy kết quả");
});

test("sums that didn't come are not 0, and thanks that didn't come can be asked for again", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  world.switches.faults = [
    { path: "donate/my-donate-amount", status: 500 },
    { path: "user/donate/statistic", status: 500 },
  ];
  await openOwnDonations(page);
  await expect(top(page).getByRole("alert")).toContainText("Không tải được.");
  await expect(top(page).getByRole("button", { name: "Tổng số tiền ủng hộ" })).toContainText("--- VND");
  world.switches.faults = [];
  const [large, small] = given(world, true).map(({ gift }) => gift);
  Object.assign(large!, { amount: 500_000_000, created: Date.now() });
  Object.assign(small!, { amount: 1000, created: Date.now() - 62 * 86_400_000 });
  await press(page, "Thử lại");
  // A month with little still has a column, where an empty one has but a line.
  const heights = await month(page).evaluateAll((months) => months.map((each) => each.firstElementChild!.clientHeight));
  expect(Math.min(...heights)).toBeGreaterThan(6);
  // One in which nothing was given counts for the average, also where the server leaves it out.
  const body = [{ month: 3, year: 2024, personalDonationAmount: 600_000 }];
  world.switches.faults = [{ path: "user/donate/statistic", status: 200, body, times: 1 }];
  await press(page, "6 tháng trước đó");
  await expect(top(page).getByRole("region", { name: "Trung bình mỗi tháng" })).toContainText("100.000");

  world.switches.faults = [{ path: "donate/", status: 500, times: 1 }];
  await donations(page).first().click();
  await press(page, "Tải lại trang");
  await expect(top(page).getByRole("heading", { name: "Nguyễn Thị Lan ơi," })).toBeVisible();
});

test("an owner has their statement sent by e-mail, and the address is kept", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "quan");
  const open = async () => {
    await page.goto("/account-statement?bankAccountId=account-2&username=quan");
    await top(page).getByRole("button", { name: /email/i }).click();
  };
  await open();
  const address = top(page).getByRole("textbox", { name: "Email nhận sao kê" });
  await expect(address).toHaveValue("quan@example.com");
  await address.fill("");
  await press(page, "Gửi sao kê");
  await expect(address).toHaveAccessibleDescription("Bạn chưa nhập email");
  await address.fill("ketoan@example.com");

  world.switches.faults = [{ path: "bank-account/send-email-statement", status: 400, times: 1 }];
  await press(page, "Gửi sao kê");
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await press(page, "Gửi sao kê");
  await tell(page, "Sao kê đang được gửi", "Đóng");
  expect(world.mails.at(-1)!.to).toBe("ketoan@example.com");
  await open();
  await expect(address).toHaveValue("ketoan@example.com");
});

test("the week of an account stands on its owner's page and leads to the statement", async ({ page }) => {
  await openApp(page, "/user/quan");
  const day = top(page)
    .getByRole("button", { name: /^Tiền vào ngày/ })
    .first();
  const first = await day.getAttribute("aria-label");
  await press(page, "Tuần trước");
  await expect(day).not.toHaveAccessibleName(first!);
  await top(page).getByRole("button", { name: "Số dư" }).click();
  await expect(top(page)).toHaveAttribute("data-route", "/account_statement_screen");
  await page.goBack();
  await expect(day).toBeVisible();
});
