import { readFile } from "node:fs/promises";
import type { Locator, Page } from "@playwright/test";
import jsQR from "jsqr";
import sharp from "sharp";
import { QRPay } from "vietnam-qr-pay";
import { expect, openApp, openSettings, signIn, test } from "../app.ts";
import { press, top } from "../steps.ts";

const REFUSED = { status: 400, body: { code: 1, error_code: "not-now" }, times: 1 };

const toggle = (page: Page, name: string | RegExp): Locator => top(page).getByRole("switch", { name });
const answer = (page: Page, name: string) => page.getByRole("dialog").last().getByRole("button", { name }).click();

async function openMenu(page: Page, entry: string): Promise<void> {
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, entry);
}

async function start(page: Page, username: string): Promise<void> {
  await openApp(page);
  await signIn(page, username);
}

test("what happens by itself to campaigns changes only once the server has agreed", async ({ page, world }) => {
  const quan = world.person("quan")!;
  await start(page, "quan");
  await openSettings(page);
  await press(page, "Chiến dịch");
  const pause = toggle(page, "Tự động tạm dừng chiến dịch");
  await pause.click();
  await answer(page, "Hủy");
  await expect(pause).not.toBeChecked();
  expect(quan.autoOffDonateTarget).toBeUndefined();

  world.switches.faults.push({ path: "account/update-auto-off", ...REFUSED });
  await pause.click();
  await answer(page, "Xác nhận");
  await answer(page, "Để sau");
  await expect(pause).not.toBeChecked();

  await pause.click();
  await answer(page, "Xác nhận");
  await expect(pause).toBeChecked();
  await toggle(page, "Tự động ghi nhận vào chiến dịch").click();
  await expect(toggle(page, "Tự động ghi nhận vào chiến dịch")).toBeChecked();
  expect(quan).toMatchObject({ autoOffDonateTarget: true, autoMapTransactionDonateTarget: true });
  world.switches.faults.push({ path: "account/update-auto-off", losesAnswer: true, times: 1 });
  await pause.click(); // sent once more without a word
  await expect(pause).not.toBeChecked();
  expect(quan.autoOffDonateTarget).toBe(false);
});

async function readCode(photo: Buffer): Promise<string | undefined> {
  const { data, info } = await sharp(photo).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return jsQR(new Uint8ClampedArray(data), info.width, info.height)?.data;
}

test("the codes can be read with a face in their middle, on the page and as a shared picture", async ({ page }) => {
  await start(page, "hoa");
  await openSettings(page);
  await press(page, "Cá nhân");
  await press(page, "Ảnh đại diện");
  await expect(toggle(page, "Thêm khung cho ảnh đại diện")).toBeDisabled();
  await page.goBack();
  await press(page, "Mã QR");

  for (const [tab, isRight] of [
    ["Tài khoản ngân hàng", (code: string) => new QRPay(code).consumer.bankNumber === "1234"],
    ["Trang sao kê", (code: string) => code.endsWith("/user/hoa")],
  ] as const) {
    await page.getByRole("tab", { name: tab }).click();
    const content = page.getByRole("tabpanel", { name: tab });
    await expect(content).toBeInViewport({ ratio: 1 });
    await expect(content.getByRole("img", { name: tab })).toBeVisible();
    const shown = await readCode(await content.screenshot());
    expect(isRight(shown ?? "")).toBe(true);
    const download = page.waitForEvent("download");
    await content.getByRole("button", { name: "Chia sẻ" }).click();
    expect(await readCode(await readFile(await (await download).path()))).toBe(shown);
  }
  await expect(page.getByText("STK: 1234 (Chỉ 4 chữ số)").first()).toBeAttached();
});

test("choices of notifications show what the server holds, and each change keeps the others", async ({
  page,
  world,
}) => {
  const chosen = {
    notifyYourAccount: true,
    notifyYourActivity: true,
    notifyYourFollowingAccount: false,
    notifyDonateTarget: true,
    allowReceiveNotification: true,
  };
  world.noticeSettings.set("1", chosen);
  await start(page, "lan");
  world.switches.faults.push({ path: "notification/config", status: 500, times: 2 });
  await openSettings(page);
  await press(page, "Thông báo");
  await expect(page.getByRole("switch")).toHaveCount(0);
  await press(page, "Tải lại trang");
  await expect(toggle(page, /^Những người tôi theo dõi/)).not.toBeChecked();
  await expect(page.getByRole("switch")).toHaveCount(3); // two kinds for whoever isn't verified

  const campaigns = toggle(page, /^Chiến dịch/);
  world.switches.faults.push({ path: "notification/config", ...REFUSED });
  await campaigns.click();
  await answer(page, "Để sau");
  await expect(campaigns).toBeChecked();
  await campaigns.click();
  await expect(campaigns).not.toBeChecked();
  await toggle(page, "Nhận thông báo").click();
  await expect(page.getByRole("switch")).toHaveCount(1);
  const wanted = { ...chosen, notifyDonateTarget: false, allowReceiveNotification: false };
  await expect.poll(() => world.noticeSettings.get("1")).toEqual(wanted);
  await page.goBack();
  await expect(top(page).getByRole("button", { name: "Thông báo" })).toContainText("Đang tắt");
});

test("who is unblocked leaves the search and the list beneath it, and is back on the home page", async ({
  page,
  world,
}) => {
  const first = world.person(world.blocks.of("8")[0]!.id);
  const second = world.content.campaigns.find(({ name }) => name.endsWith("Trà Leng"))?.owner;
  world.blocks.add("8", second!.id);
  await start(page, "hoa");
  const best = page.getByRole("region", { name: "Chiến dịch nổi bật" });
  await expect(best).toBeVisible();
  await expect(best).not.toContainText(second!.fullname);
  world.switches.faults.push({ path: "user/my-block", status: 500, times: 1 });
  await openMenu(page, "Danh sách chặn");
  await press(page, "Tải lại trang");
  const row = (name: string) => top(page).getByRole("group", { name, exact: true });
  const unblock = (name: string) => row(name).getByRole("button", { name: "Bỏ chặn" }).click();

  world.switches.faults.push({ path: `user/${first!.id}/unblock`, ...REFUSED });
  await unblock(first!.fullname);
  await answer(page, "Bỏ chặn");
  await answer(page, "Để sau");
  await expect(row(first!.fullname)).toBeVisible();

  await press(page, "Tìm kiếm");
  await expect(page.getByText("Nhập tên để tìm tài khoản bạn đã chặn")).toBeVisible();
  await top(page).getByRole("textbox").fill("không ai tên này");
  await expect(top(page)).toContainText("Không tìm thấy kết quả");
  world.switches.faults.push({ path: "user/my-block", status: 500, times: 1 });
  await top(page).getByRole("textbox").fill(second!.username);
  await press(page, "Tải lại trang"); // what failed hasn't found nobody
  await expect(top(page).getByRole("group")).toHaveCount(1);
  await unblock(second!.fullname);
  await answer(page, "Bỏ chặn");
  await expect(page.getByText(`Đã bỏ chặn ${second!.fullname}.`)).toBeVisible();
  await expect(top(page).getByRole("textbox")).toHaveValue("");
  await page.goBack();
  await expect(row(first!.fullname)).toBeVisible();
  await expect(row(second!.fullname)).toHaveCount(0);
  expect(world.blocks.has("8", second!.id)).toBe(false);
  await page.goBack();
  await page.getByRole("navigation").getByRole("button", { name: "Trang chủ" }).click();
  await expect(best).toContainText(second!.fullname);

  world.blocks.add("8", second!.id);
  await openMenu(page, "Danh sách chặn");
  await expect(row(second!.fullname)).toBeVisible();
});

test("saved things are found by their kind, opened, and taken off the list", async ({ page, world }) => {
  const { posts, campaigns, events } = world.content;
  const campaign = campaigns.find(({ owner }) => owner.id !== "1")!;
  const video = posts.find((post) => post.medias[0]?.type === "VIDEO")!;
  for (const [thing, type] of [
    [campaign, "DONATE_TARGET"],
    [events[0]!, "EVENT"],
    [video, "MEDIA"],
  ] as const)
    world.saves.push({ id: `save-${thing.id}`, personId: "1", thingId: thing.id, type, time: Date.now() - 180_000 });
  await start(page, "lan");
  await openMenu(page, "Đã lưu");
  const rows = top(page).getByRole("group");
  await expect(rows).toHaveCount(3);
  await expect(rows.first()).toContainText("Đã lưu 3 phút trước");

  const filter = async (from: string, to: string) => {
    await press(page, from);
    await answer(page, to);
  };
  await filter("Tất cả", "Liên kết");
  await expect(rows).toHaveCount(0);
  await filter("Liên kết", "Video");
  await expect(rows).toHaveCount(1);
  await filter("Video", "Tất cả");

  await rows.nth(1).getByRole("button", { name: "Tùy chọn khác" }).click();
  await expect(page.getByRole("button", { name: "Sao chép liên kết" })).toHaveCount(0);
  await answer(page, "Bỏ lưu sự kiện");
  await expect(rows).toHaveCount(2);
  await expect(page.getByText("Đã bỏ lưu sự kiện.")).toBeVisible();

  await rows.first().getByRole("button").first().click();
  await expect(page.locator('[data-route="/donate_target_detail"]')).toBeVisible();
  await page.goBack();
  await rows.first().getByRole("button", { name: "Tùy chọn khác" }).click();
  await answer(page, "Bỏ lưu chiến dịch");
  await expect(rows).toHaveCount(1);
  expect(world.saves.map(({ thingId }) => thingId)).toEqual([video.id]);
});
