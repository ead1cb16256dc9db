import type { Page } from "@playwright/test";
import { otherLinesOf } from "../../backend/data/statements.ts";
import { linesOf } from "../../backend/money/statements.ts";
import { groupDigits } from "../../src/core/formats/groupDigits.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { press, tell, top } from "../steps.ts";

const shown = (page: Page) => top(page).locator("[role=tabpanel]:not([hidden], [inert])");

/** Also waits until the other page no longer shows: what stands there can't be tapped any more. */
async function turnTo(page: Page, title: string): Promise<void> {
  await top(page).getByRole("tab", { name: title }).click();
  await expect(shown(page)).toHaveAccessibleName(title);
}

const lines = (page: Page) => shown(page).getByText(/^(Từ|Đến):$/);
const openStatement = (page: Page, person: { id: string; username: string }) =>
  openApp(page, `/account-statement?bankAccountId=account-${person.id}&username=${person.username}`);

test("a visitor reads a busy account day by day, and finds each tab where it was left", async ({ page, world }) => {
  const fund = world.person("nangam")!;
  await openStatement(page, fund);
  const name = top(page).getByRole("region", { name: "Số dư" }).getByText("QUY NANG AM VUNG CAO");
  expect(await name.evaluate((shownName) => shownName.scrollWidth - shownName.clientWidth)).toBe(0); // all of it
  // Some pages on, in the middle of a day.
  const far = otherLinesOf(fund).filter(({ type }) => type === "CREDIT")[130]!;
  const line = shown(page)
    .locator("div")
    .filter({ hasText: far.name ?? "Không xác định" })
    .filter({ hasText: `+${groupDigits(String(far.amount))}` })
    .last();
  await scrollTo(page, line);
  const headings = await shown(page).getByRole("heading").allInnerTexts();
  expect(new Set(headings).size).toBe(headings.length);
  const place = await line.boundingBox();

  await turnTo(page, "Tiền ra");
  await expect(shown(page).getByRole("heading").first()).toHaveText(/^Ngày \d+ tháng \d+\s*\d+ giao dịch$/);
  await expect(shown(page)).toContainText(/-\d/);
  await turnTo(page, "Tiền vào");
  expect(await line.boundingBox()).toEqual(place);
  await expect(page.getByRole("button", { name: "Gửi qua email" })).toHaveCount(0);
});

test("a filter keeps what was chosen, and its result opens what there is to a line", async ({ page, world }) => {
  await openStatement(page, world.person("quan")!);
  await press(page, "Bộ lọc");
  await top(page).getByPlaceholder("Nhập tên").fill("nguyễn");
  await top(page).getByLabel("≥ 10.000.000").check();
  await top(page).getByLabel("< 200.000").check();
  await top(page).getByLabel("Chuyển khoản").check();
  const request = page.waitForRequest(/account-2\/transactions/);
  await press(page, "Áp dụng");
  expect(decodeURIComponent((await request).url())).toMatch(
    /\?method=TRANSFER&amountRange=-200000&amountRange=10000000-&fromDate=\S+&toDate=\S+&keyword=nguyễn&type=CREDIT&pageSize=20&nextPageId$/,
  );
  await expect(lines(page).first()).toBeVisible();
  const wish = shown(page).getByRole("button").first();
  await scrollTo(page, wish);
  await wish.click();
  await expect(page.getByRole("dialog", { name: "Đã gửi lời chúc" })).toContainText("Ủng hộ chiến dịch");
  await tell(page, "Đã gửi lời chúc", "Cảm ơn bạn đã quan tâm");
  await page.goBack();
  await expect(top(page).getByPlaceholder("Nhập tên")).toHaveValue("nguyễn");
  await expect(top(page).getByLabel("≥ 10.000.000")).toBeChecked();
  await press(page, "Đặt lại");
  await expect(top(page).getByLabel("≥ 10.000.000")).not.toBeChecked();

  await top(page).getByPlaceholder("Nhập tên").fill("không ai tên thế");
  await press(page, "Áp dụng");
  await expect(shown(page)).toContainText("Không tìm thấy giao dịch phù hợp");
});

test("larger text on a small phone neither breaks the amounts of a large account in two nor cuts a name", async ({
  page,
  world,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await openStatement(page, world.person("nangam")!);
  await page.addStyleTag({ content: "html { text-size-adjust: 130% !important }" });
  const card = top(page).getByRole("region", { name: "Số dư" });
  await expect(card).toContainText(/Tổng tiền vào\s*\+\d\d\.\d{3}\.\d{3}\.\d{3}/);
  const heightOf = async (part: string) => (await card.locator(part).first().boundingBox())!.height;
  expect(await heightOf("dd")).toBeLessThan(2 * (await heightOf("dt")));

  // Nor is a name cut: half of the donors are a NGUYEN THI.
  await expect(lines(page).first()).toBeVisible();
  const cut = await shown(page)
    .locator("span")
    .evaluateAll((all) => all.filter((each) => each.scrollWidth > each.clientWidth));
  expect(cut).toEqual([]);
});

test("a balance that didn't come is no empty account, and can be asked for again", async ({ page, world }) => {
  world.switches.faults = [{ path: "bank-account/account-2/overview", status: 500 }];
  await openStatement(page, world.person("quan")!);
  const card = top(page).getByRole("region", { name: "Số dư" });
  await expect(card).toContainText("Không tải được");
  await expect(lines(page).first()).toBeVisible();
  world.switches.faults = [];
  await card.getByRole("button", { name: "Thử lại" }).click();
  await expect(card).toContainText(/Tổng tiền vào\s*\+\d/);
});

test("the owner hides what came with a transfer and notes what money was spent for; visitors read what is left", async ({
  page,
  world,
}) => {
  const owner = world.person("quan")!;
  await openApp(page);
  await signIn(page, "quan");
  await openStatement(page, owner);
  await expect(page.getByRole("button", { name: "Báo cáo thu chi" })).toBeVisible();
  const line = shown(page).getByRole("button").first();
  const narrative = /UH\d+ \d+ ung ho/.exec(await line.innerText())![0];
  const dialog = page.getByRole("dialog", { name: "Nội dung người khác thấy" });
  const hide = async () => {
    await line.click();
    await dialog.getByRole("switch", { name: "Ẩn nội dung chuyển khoản" }).click();
    await expect(dialog.getByRole("textbox", { name: "Nội dung chuyển khoản" })).toHaveValue("Nội dung đã được ẩn");
    await dialog.getByRole("button", { name: "Cập nhật" }).click();
  };
  world.switches.faults = [{ path: "user/t-", status: 400, body: { code: 1, error_code: "no" }, times: 1 }];
  await hide();
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await expect(line).toContainText(narrative);
  await hide();
  await expect(line).toContainText("Nội dung đã được ẩn");

  await turnTo(page, "Tiền ra");
  const spending = shown(page).getByRole("button").first();
  const paid = linesOf(world, owner).find(({ type }) => type === "DEBIT")!;
  Object.assign(paid, { note: "Viết trên máy khác", hidesNote: true });
  await spending.click();
  const editor = page.getByRole("dialog", { name: "Ghi chú cho giao dịch" });
  await expect(editor.getByRole("textbox")).toHaveValue("Viết trên máy khác");
  await editor.getByRole("switch").click();
  await editor.getByRole("textbox").fill("   ");
  await editor.getByRole("button", { name: "Cập nhật" }).click();
  await expect(editor).toContainText("Bạn chưa nhập ghi chú");
  await editor.getByRole("textbox").fill("Tôn lợp mái lớp 2A");
  world.switches.faults = [{ path: "bank-account/l-", status: 500, times: 1 }];
  await editor.getByRole("button", { name: "Cập nhật" }).click();
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await expect(editor.getByRole("textbox")).toHaveValue("Tôn lợp mái lớp 2A");
  await editor.getByRole("button", { name: "Cập nhật" }).click();
  await expect(editor).toHaveCount(0);
  await expect(spending.getByLabel("Ghi chú cho giao dịch")).toBeVisible();

  await page.evaluate(() => localStorage.clear());
  await openStatement(page, { ...owner, username: "lan" });
  await expect(shown(page)).toContainText("Nội dung chuyển khoản đã được ẩn bởi chủ tài khoản");
  await expect(shown(page)).not.toContainText(narrative);
  await turnTo(page, "Tiền ra");
  await shown(page).getByRole("button").first().click();
  await expect(page.getByRole("dialog", { name: "Đã thêm ghi chú" })).toContainText('"Tôn lợp mái lớp 2A"');
});

test("a post gets one transaction, from the list or through the filter, and keeps it when one goes back", async ({
  page,
}) => {
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/e2e/gallery.html?ownTransactions");
  const attached = page.getByRole("status");
  const choose = () => press(page, "Gắn giao dịch");
  const credit = top(page).getByRole("region", { name: "Gắn với khoản tiền vào" });
  const debit = top(page).getByRole("region", { name: "Gắn với khoản tiền ra" });
  await choose();
  await shown(page).getByRole("button").first().click();
  await expect(credit).toBeVisible();
  await press(page, "Xong");
  await expect(attached).toHaveText(/^1: .+ \+[\d.]+ VND$/);

  await choose();
  await expect(credit).toBeVisible();
  await press(page, "Bộ lọc");
  await press(page, "Áp dụng");
  await turnTo(page, "Tiền ra");
  await shown(page).getByRole("button").first().click();
  await expect(debit).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(debit).toBeVisible(); // one choice for the list and the filter's result
  await press(page, "Đóng");
  await expect(attached).toHaveText(/^2: .+ \+/);

  await choose();
  await press(page, "Bộ lọc");
  await press(page, "Áp dụng");
  await turnTo(page, "Tiền ra");
  await shown(page).getByRole("button").first().click();
  await press(page, "Xong");
  await expect(attached).toHaveText(/^3: .+ -[\d.]+ VND$/);
  await expect(page.locator("[data-route]")).toHaveCount(1);

  await choose();
  await press(page, "Bỏ chọn");
  await press(page, "Xong");
  await expect(attached).toHaveText("4: không có");
});
