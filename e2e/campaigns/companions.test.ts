import type { Page } from "@playwright/test";
import { companionsOf } from "../../backend/data/companions.ts";
import { giftsOf } from "../../backend/data/gifts.ts";
import { expect, giveLogin, openApp, signIn, test } from "../app.ts";
import { field, press, tell, top } from "../steps.ts";

const isOn = (page: Page, route: string) => expect(top(page)).toHaveAttribute("data-route", route);
const companionPage = "/companion_companion_screen";
const section = (page: Page) => top(page).locator("section").filter({ hasText: "Đồng hành gây quỹ" });

async function openList(page: Page): Promise<void> {
  await section(page).getByRole("button", { name: "Xem tất cả" }).click();
  await isOn(page, "/list_companion_screen");
}

test("somebody offers to collect for a campaign, is thanked, and offers more later", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c2")!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto("/donate-target/c2");
  await press(page, "Đồng hành");
  const register = top(page).getByRole("button", { name: "Đăng ký đồng hành" });
  await expect(register).toBeDisabled();
  await top(page).getByRole("button", { name: "10 %" }).click();
  await expect(field(page)).toHaveValue("65.000.000");
  await field(page).fill("130000000");
  await expect(top(page).getByRole("button", { name: "20 %" })).toHaveAttribute("aria-pressed", "true");
  await field(page).fill("650000001");
  await register.click();
  await expect(top(page).getByText("Số tiền tối đa là 650.000.000đ")).toBeVisible();

  // What fails says so and keeps the amount.
  await field(page).fill("5000000");
  world.switches.faults.push({ path: "companion", status: 500, times: 1 });
  await register.click();
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await expect(field(page)).toHaveValue("5.000.000");
  world.sessions.forgetAll();
  await register.click();
  await tell(page, "Bạn cần đăng nhập lại", "Đăng nhập");
  await giveLogin(page, "lan");
  await expect(field(page)).toHaveValue("5.000.000");
  await register.click();

  const thanks = page.getByRole("dialog", { name: "Lời cảm ơn" });
  await expect(thanks.getByText(/Nguyễn Thị Lan đã đăng ký đồng hành/)).toBeVisible();
  await page.mouse.click(10, 10);
  await expect(thanks).toBeVisible();
  await page.goBack();

  await isOn(page, companionPage);
  await expect(top(page).getByText("5.000.000 VND")).toBeVisible();
  // Nobody has accepted her yet.
  await expect(top(page).getByRole("button", { name: /Chia sẻ|Ủng hộ/ })).toHaveCount(0);
  await expect(top(page).getByText("Bắt đầu từ")).toHaveCount(0);
  await press(page, "Thay đổi mục tiêu kêu gọi");
  await expect(top(page).getByRole("button", { name: "Lưu thay đổi" })).toBeDisabled();
  await field(page).fill("5000000");
  await press(page, "Lưu thay đổi");
  await expect(top(page).getByText("Số tiền phải cao hơn mức hiện tại 5.000.000đ")).toBeVisible();
  await field(page).fill("6000000");
  await press(page, "Lưu thay đổi");
  await expect(top(page).getByText("6.000.000 VND")).toBeVisible();

  await press(page, "Thay đổi mục tiêu kêu gọi");
  await field(page).fill("7000000");
  campaign.state = "paused";
  await press(page, "Lưu thay đổi");
  await expect(page.getByRole("dialog")).toContainText("Chiến dịch này vừa tạm dừng hoặc đã kết thúc");
  await tell(page, "Khoan đã", "Thoát");
  await isOn(page, companionPage);
  campaign.state = "running";

  Object.assign(companionsOf(campaign).at(-1)!, { decided: 2, accepted: Date.now() });
  await page.reload();
  await page.goto("/donate-target/c2");
  await expect(top(page).getByText("Bạn đang đồng hành cùng chiến dịch")).toBeVisible();
  await expect(top(page).getByRole("button", { name: "Đồng hành", exact: true })).toHaveCount(0);
});

for (const isLost of [true, false])
  test(`who has offered another amount ${isLost ? "while no answer came" : "on another phone"} reads what counts`, async ({
    page,
    world,
  }) => {
    const campaign = world.content.campaigns.find(({ id }) => id === "c2")!;
    await openApp(page);
    await signIn(page, "lan");
    await page.goto("/donate-target/c2");
    await press(page, "Đồng hành");
    await field(page).fill("5000000");
    if (isLost) {
      world.switches.faults = [
        { path: "companion", method: "POST", losesAnswer: true, times: 1 },
        { path: "donate-target/c2", method: "GET", status: 504, times: 1 },
      ];
      await press(page, "Đăng ký đồng hành");
      await tell(page, "Có thể đã gửi được rồi", "Đóng");
    } else {
      const now = Date.now();
      const offer = { targetAmount: 5_000_000, accepted: null, decided: 1, reason: null } as const;
      companionsOf(campaign).push({ ...offer, id: "theirs", personId: "1", created: now, updated: now });
    }
    await field(page).fill("2000000");
    await press(page, "Đăng ký đồng hành");
    await expect(page.getByRole("dialog")).toContainText("Mục tiêu kêu gọi của bạn đang là 5.000.000 VND");
    await tell(page, "Bạn đã đăng ký rồi", "Đóng");
    await isOn(page, companionPage);
    await expect(top(page).getByText("5.000.000 VND")).toBeVisible();
  });

test("everybody sees who collects for a campaign, gives through them or shares their page", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c1")!;
  for (const companion of companionsOf(campaign)) companion.targetAmount = 400_000_000;
  campaign.autoConfirm = true;
  world.switches.faults.push({ path: "companion/c1/list", status: 500, times: 1 });
  await openApp(page, "/donate-target/c1");
  await section(page).getByRole("button", { name: "Thử lại" }).click();
  world.switches.faults.push({ path: "companion/c1/list", status: 500, times: 1 });
  await openList(page);
  await press(page, "Tải lại trang");
  await expect(top(page).getByRole("heading", { name: "Người đồng hành (12)" })).toBeVisible();
  const rows = top(page).getByRole("button", { name: /Đã kêu gọi được/ });
  const amounts = (await rows.allTextContents()).map((text) =>
    Number(/([\d.]+) VND/.exec(text)![1]!.replaceAll(".", "")),
  );
  expect(amounts).toEqual(amounts.toSorted((a, b) => b - a));
  const [raised] = amounts as [number];
  await rows.first().click();

  await isOn(page, companionPage);
  const name = await top(page).getByText("Người đồng hành", { exact: true }).locator("+ *").textContent();
  await expect(top(page).getByRole("button", { name: "Chia sẻ" })).toBeVisible();
  const first = companionsOf(campaign).find(({ personId }) => world.person(personId)!.fullname === name)!;
  await press(page, "Ủng hộ");
  await top(page).getByLabel("Số tiền").fill("1234000");
  await top(page).getByLabel("Họ và tên").fill("Cô Ba");
  await press(page, "Ủng hộ 1.234.000 VND");
  await isOn(page, "/donate_result");
  const gift = giftsOf(campaign)[0]!;
  expect(gift).toMatchObject({ amount: 1_234_000, companionId: first.id, paid: false });
  await page.request.post(`/server/switches/pay/${gift.id}`);
  await press(page, "Đóng");
  await isOn(page, companionPage);
  await expect(top(page).getByText(`${(raised + 1_234_000).toLocaleString("vi-VN")} VND`)).toBeVisible();
  await expect(top(page).getByText(/^Cô Ba/)).toBeVisible();
  await page.goBack();
  await expect(rows.first()).toContainText((raised + 1_234_000).toLocaleString("vi-VN"));

  // Who isn't signed in is asked to first, here too.
  await press(page, "Đồng hành");
  await page.getByRole("dialog").getByRole("button", { name: "Để sau" }).click();
  await isOn(page, "/list_companion_screen");

  await page.goto("/home");
  await signIn(page, "lan");
  await page.goto("/donate-target/c1");
  await openList(page);
  await press(page, "Đồng hành");
  await field(page).fill("1000");
  await press(page, "Đăng ký đồng hành");
  const thanks = page.getByRole("dialog", { name: "Lời cảm ơn" });
  await expect(thanks).toHaveAccessibleDescription(/đã đồng hành gây quỹ cho chiến dịch Áo ấm/);
  await thanks.getByRole("button", { name: "Đóng" }).click();
  await isOn(page, companionPage);
  await expect(top(page).getByRole("button", { name: "Chia sẻ" })).toBeVisible();
  await expect(top(page).getByRole("button", { name: "Ủng hộ" })).toHaveCount(0);
  await page.goBack();
  await expect(top(page).getByRole("heading", { name: "Người đồng hành (13)" })).toBeVisible();
  await expect(top(page).getByRole("button", { name: "Đồng hành", exact: true })).toHaveCount(0);
});
