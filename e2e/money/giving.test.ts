import { readFile } from "node:fs/promises";
import type { Page, Request } from "@playwright/test";
import jsQR from "jsqr";
import sharp from "sharp";
import { QRPay } from "vietnam-qr-pay";
import { giftsOf, paidGifts } from "../../backend/data/gifts.ts";
import { sumOf } from "../../backend/records/campaign.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { becomePhone } from "../phoneShell.ts";
import { leaveAndReturn, press, tell, top } from "../steps.ts";

const on = (page: Page, route: string) => page.locator(`[data-route="${route}"]`);
const form = (page: Page) => on(page, "/donate_companion_screen");
const payment = (page: Page) => on(page, "/donate_result");

/** What a bank's app reads from a picture. */
async function read(picture: Buffer): Promise<string | undefined> {
  const { data, info } = await sharp(picture).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return jsQR(new Uint8ClampedArray(data), info.width, info.height)?.data;
}

/** Whether any of a photo is in a picture, when all photos are of this colour. */
const PHOTO = { r: 255, g: 0, b: 255 };
async function showsPhoto(picture: Buffer): Promise<boolean> {
  const data = await sharp(picture).removeAlpha().raw().toBuffer();
  return data.some((red, index) => index % 3 === 0 && red > 250 && data[index + 1]! < 5 && data[index + 2]! > 250);
}

test("from a campaign to the code that pays for it, which says what the server said", async ({ page, world }) => {
  const photo = sharp({ create: { width: 96, height: 96, channels: 3, background: PHOTO } });
  const body = await photo.png().toBuffer();
  await page.route(/\/server\/pictures\//, (route) => route.fulfill({ body, contentType: "image/png" }));
  const campaign = world.content.campaigns[0]!;
  await openApp(page, "/donate-target/c1");
  await press(page, "Ủng hộ");
  await expect(form(page).getByRole("heading", { name: campaign.name })).toBeVisible();
  await expect(page).toHaveTitle(`Ủng hộ ${campaign.name}`);
  await press(page, "Ủng hộ ngay");
  await expect(form(page).getByText("Số tiền ít nhất là 1 VND")).toBeVisible();
  // The digits come one by one, as a thumb types them.
  await form(page).getByLabel("Số tiền").pressSequentially("1234567");
  await expect(form(page).getByLabel("Số tiền")).toHaveValue("1.234.567");
  await form(page).getByLabel("Họ và tên").fill("Cô Ba");
  await form(page).getByLabel("Lời nhắn gửi kèm").fill("Cố lên!");
  await press(page, "Ủng hộ 1.234.567 VND");

  await expect(payment(page)).toBeVisible();
  const [gift] = giftsOf(campaign);
  expect(gift).toMatchObject({ amount: 1_234_567, name: "Cô Ba", message: "Cố lên!", donorId: null, incognito: false });
  const { accountNo, accountName, bankName } = campaign.account;
  for (const text of [accountName, `STK ${accountNo} tại ${bankName}`, "1.234.567", gift!.code])
    await expect(payment(page).getByText(text)).toBeVisible();

  const card = await payment(page).locator("section").screenshot();
  const shown = await read(card);
  const download = page.waitForEvent("download");
  await press(page, "Lưu mã QR");
  const file = await download;
  expect(file.suggestedFilename()).toBe(`quenara_qr_${gift!.id}.png`);
  const saved = await readFile(await file.path());
  expect(await read(saved)).toBe(shown);
  // A receiver whose photo is a code of another account would lead the gift there.
  expect([await showsPhoto(card), await showsPhoto(saved)]).toEqual([false, false]);
  const { consumer, amount, additionalData, isValid } = new QRPay(shown);
  expect(isValid).toBe(true);
  expect([consumer.bankNumber, amount, additionalData.purpose]).toEqual([accountNo, "1234567", gift!.code]);

  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await press(page, "Sao chép");
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(gift!.code);

  await page.setViewportSize({ width: 320, height: 568 });
  await expect(payment(page).getByRole("button", { name: "Chuyển khoản" })).toBeInViewport({ ratio: 1 });

  // A careless way back doesn't lose it, and the cross leads to where giving began.
  await page.goBack();
  await expect(payment(page)).toBeVisible();
  await page.request.post(`/server/switches/pay/${gift!.id}`);
  const raised = sumOf(paidGifts(campaign));
  await press(page, "Đóng");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  await expect(
    top(page)
      .getByText(`${raised.toLocaleString("vi-VN")} VND`)
      .first(),
  ).toBeVisible();
});

test("a payment waits for a visitor whose phone ends the app while they are in their bank's", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[0]!;
  const before = giftsOf(campaign).length;
  await page.clock.install();
  await page.goto("/donate-target/c1");
  await press(page, "Ủng hộ");
  await form(page).getByRole("button", { name: "50.000", exact: true }).click();
  await press(page, "Ủng hộ 50.000 VND");
  await expect(payment(page)).toBeVisible();
  const gift = giftsOf(campaign)[0]!;

  // It asks ever more seldom whether the money has come, and keeps to itself that the server refuses to tell.
  const asks = (request: Request) => request.url().endsWith(`/donate/${gift.id}`);
  let asked = 0;
  page.on("request", (request) => void (asked += Number(asks(request))));
  for (let step = 0; step < 24; step++) {
    await page.clock.fastForward(5000);
    await page.evaluate(() => fetch("/server/")); // answered after the app's own
  }
  expect(asked).toBeGreaterThan(2);
  expect(asked).toBeLessThan(9);
  world.switches.faults = [{ path: `donate/${gift.id}`, status: 429 }];
  const refused = page.waitForEvent("requestfinished", asks);
  await page.clock.fastForward(120_000);
  await refused;
  await page.evaluate(() => fetch("/server/"));
  await expect(page.getByRole("dialog")).toHaveCount(0);
  world.switches.faults = [];

  // Who follows a link or a notification wants to read something else.
  const message = JSON.stringify({ type: "DONATE_TARGET_URGENT", donateTargetId: "c2" });
  for (const address of ["/donate-target/c2", `/?message=${encodeURIComponent(message)}`]) {
    await page.goto(address);
    await expect(top(page).getByRole("heading", { name: world.content.campaigns[1]!.name })).toBeVisible();
    await expect(payment(page)).toHaveCount(0);
  }

  await page.goto("/");
  await expect(payment(page).getByText(gift.code)).toBeVisible();
  await expect(payment(page).getByText("Chưa thanh toán")).toBeVisible();
  expect(giftsOf(campaign)).toHaveLength(before + 1);

  // The money arrives only once they are back, where they had chosen their bank.
  await press(page, "Chuyển khoản");
  await expect(on(page, "list-bank-screen").getByRole("button", { name: "Tavrek" })).toBeVisible();
  gift.amount = 40_000; // they sent less than they had announced
  await page.request.post(`/server/switches/pay/${gift.id}`);
  await leaveAndReturn(page);
  await expect(top(page)).toHaveAttribute("data-route", "/donate_result");
  await expect(payment(page).getByText("Đã thanh toán")).toBeVisible();
  await expect(payment(page).getByText("40.000 VND")).toBeVisible();
  await expect(page.locator("[aria-live]")).toContainText("Đã nhận được 40.000 VND bạn ủng hộ.");
  await page.reload();
  await expect(payment(page).getByText("Đã thanh toán")).toBeVisible();
  await expect(payment(page).getByRole("button")).toHaveCount(1); // nothing is left to pay with
  await expect(payment(page).getByRole("img", { name: "VietQR" })).toHaveCount(0);
  await press(page, "Đóng");
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
  await page.reload();
  await expect(top(page)).not.toHaveAttribute("data-route", "/main_menu"); // a visitor's first plain start
  await expect(payment(page)).toHaveCount(0);
});

test("who is signed in gives in secret without being asked for a name, and pays in the bank's app", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[0]!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto("/donate-target/c1");
  await press(page, "Ủng hộ");
  await form(page).getByRole("button", { name: "50.000", exact: true }).click();
  await expect(form(page).getByRole("button", { name: "50.000", exact: true })).toHaveAttribute("aria-pressed", "true");
  await expect(form(page).getByLabel("Họ và tên")).toHaveCount(0);
  await expect(form(page).getByRole("button", { name: "Zalo" })).toHaveCount(0);
  await form(page).getByLabel("Tôi muốn ủng hộ ẩn danh").click();
  await press(page, "Ủng hộ 50.000 VND");
  await expect(payment(page)).toBeVisible();
  expect(giftsOf(campaign)[0]).toMatchObject({ amount: 50_000, donorId: "1", name: "", incognito: true });

  // The bank's own page takes the transfer over, where its app isn't there.
  await page.context().route("https://example.org/**", (route) => route.fulfill({ body: "Tavrek" }));
  await press(page, "Chuyển khoản");
  const bank = page.waitForEvent("popup");
  await on(page, "list-bank-screen").getByRole("button", { name: "Tavrek" }).click();
  const transfer = new URL((await bank).url()).searchParams;
  expect([transfer.get("amount"), transfer.get("content")]).toEqual(["50000", giftsOf(campaign)[0]!.code]);
});

test("a lost connection and a campaign that has stopped cost nothing of what was typed", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c8")!;
  await openApp(page, "/donate-target/c8");
  await expect(top(page).getByRole("button", { name: "Ủng hộ", exact: true })).toBeVisible();
  await page.waitForLoadState("networkidle");
  world.switches.faults.push({ path: "donate-target/c8", status: 500, times: 1 });
  await press(page, "Ủng hộ"); // what is known of the campaign will do
  await form(page).getByRole("button", { name: "100.000", exact: true }).click();

  await page.context().setOffline(true);
  await press(page, "Ủng hộ 100.000 VND");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await page.context().setOffline(false);
  world.switches.faults = [{ path: "user/2/donate", method: "POST", losesAnswer: true, times: 1 }];
  await press(page, "Ủng hộ 100.000 VND");
  await tell(page, "Chưa có phản hồi", "Đóng");

  campaign.state = "paused";
  const before = giftsOf(campaign).length;
  await press(page, "Ủng hộ 100.000 VND");
  await tell(page, "Khoan đã", "Tiếp tục");
  await expect(payment(page)).toBeVisible();
  expect(giftsOf(campaign)).toHaveLength(before + 1);
  await press(page, "Đóng");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
});

test("signing in from the form leads back to it and to the campaign", async ({ page, world }) => {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page, "/donate-target/c1");
  await press(page, "Ủng hộ");
  await form(page).getByRole("button", { name: "50.000", exact: true }).click();
  await form(page).getByLabel("Lời nhắn gửi kèm").fill("Cố lên!");
  await form(page).getByLabel("Họ và tên").fill("Anh Tư");
  const service = page.waitForEvent("popup");
  await form(page).getByRole("button", { name: "Facebook" }).click();
  await (await service).getByRole("button", { name: "Trần Minh Quân" }).click();

  await expect(form(page).getByLabel("Họ và tên")).toHaveCount(0);
  await press(page, "Ủng hộ 50.000 VND");
  await expect(payment(page)).toBeVisible();
  const [gift] = giftsOf(world.content.campaigns[0]!);
  expect(gift).toMatchObject({ amount: 50_000, message: "Cố lên!", donorId: "2", name: "" });
  await press(page, "Đóng");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
});

test("a phone keeps the code among its photos", async ({ page, world }) => {
  await becomePhone(page, {
    waiting: { "App.appUrlOpen": { url: "https://example.org/donate-target/c1" } },
  });
  await page.goto("/");
  await on(page, "/donate_target_detail").getByRole("button", { name: "Ủng hộ", exact: true }).click();
  await form(page).getByRole("button", { name: "5.000", exact: true }).click();
  await press(page, "Ủng hộ 5.000 VND");
  await press(page, "Lưu mã QR");
  await expect(page.getByText("Đã lưu mã QR")).toBeVisible();
  const name = `quenara_qr_${giftsOf(world.content.campaigns[0]!)[0]!.id}`;
  const path = `file:///phone/CACHE/${name}.png`;
  expect(await page.evaluate(() => shell.calls["PhotoSaver.save"])).toEqual([{ path, name }]);
});
