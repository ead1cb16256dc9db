import type { Page } from "@playwright/test";
import { giftsOf, type Gift } from "../../backend/data/gifts.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const HOUR = 3_600_000;
const BRIDGE = "Cầu dân sinh qua suối Hướng Lập";

/** What campaign c8, which belongs to Trần Minh Quân, has received last. */
function give(world: World, ...gifts: readonly Partial<Gift>[]): void {
  const received = giftsOf(world.content.campaigns[7]!);
  const [usual] = received;
  for (const [index, gift] of gifts.entries()) {
    const own = { id: `gift-${index}`, donorId: "4", name: null, incognito: false, message: null, companionId: null };
    received.unshift({ ...usual!, ...own, created: Date.now() - HOUR, updated: Date.now(), amount: 70_000, ...gift });
  }
}

const row = (page: Page, text: string | RegExp) =>
  top(page).locator("[role=tabpanel]:not([inert])").locator("[class~=bg-white]").filter({ hasText: text }).first();

const openDonations = async (page: Page) => {
  await page.getByRole("button", { name: /đã ủng hộ$/ }).click();
  await expect(top(page).getByRole("tab", { name: "Lượt ủng hộ", selected: true })).toBeVisible();
};

test("who gave in secret leaves no trace, wherever donors are listed, named or looked for", async ({ page, world }) => {
  const { id } = world.register("Đặng Kín Đáo", { verified: true });
  give(world, { donorId: id, amount: 900_000_000, incognito: true, message: "Chúc cả nhà vui" });
  await openApp(page, "/donate-target/c8");
  await expect(page.getByRole("button", { name: /đã ủng hộ$/ })).toBeVisible();
  const hidden = page.getByText(/Kín Đáo|dangkindao/);
  await expect(hidden).toHaveCount(0);

  await openDonations(page);
  await expect(top(page).getByRole("heading", { name: "Hôm nay" })).toBeVisible();
  const secret = row(page, "+900.000.000 từ Người ẩn danh");
  await expect(secret).toContainText("Chúc cả nhà vui");
  await expect(secret.getByRole("button")).toHaveCount(1); // only the one for more, none that leads to a person
  await secret.getByRole("button", { name: "Tùy chọn khác" }).click();
  await expect(top(page).getByRole("button", { name: "Gửi lời cảm ơn" })).toHaveCount(0);
  await press(page, "Xem chi tiết Xem thông tin của lượt ủng hộ này");
  await expect(top(page).getByText("Người ẩn danh")).toBeVisible();
  await expect(top(page).getByText("900.000.000")).toBeVisible();
  await expect(top(page).getByRole("textbox")).toHaveCount(0);
  await expect(hidden).toHaveCount(0);
  await page.goBack();

  await top(page).getByRole("tab", { name: "Người ủng hộ" }).click();
  await expect(row(page, "Người ủng hộ nhiều nhất")).toContainText("Người ẩn danh");
  await expect(row(page, "900.000.000")).toContainText("Người ẩn danh");
  await expect(hidden).toHaveCount(0);

  await press(page, "Tìm kiếm");
  await expect(top(page).getByRole("tab", { name: "Người ủng hộ", selected: true })).toBeVisible();
  await expect(top(page).getByText("Nhập tên người ủng hộ cần tìm").last()).toBeVisible();
  const asked = page.waitForRequest((request) => new URL(request.url()).searchParams.get("keyword") === "kin dao");
  await top(page).getByRole("textbox").fill("kin dao "); // phones put a blank behind a word
  await asked;
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await expect(hidden).toHaveCount(0);
});

test("looked for among a person's, each list comes once its tab shows, and is found again as it was", async ({
  page,
}) => {
  await openApp(page, "/user/quan");
  await openDonations(page);
  await press(page, "Tìm kiếm");
  const asked: string[] = [];
  page.on("request", (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (searchParams.has("keyword") && !searchParams.get("nextPageId")) asked.push(pathname.split("/").at(-1)!);
  });
  await top(page).getByRole("textbox").fill("nguyen");
  for (const list of ["Người ủng hộ", "Lượt ủng hộ", "Người ủng hộ", "Lượt ủng hộ"]) {
    await expect(row(page, "Nguyễn")).toBeVisible();
    await top(page).getByRole("tab", { name: list }).click();
  }
  await expect(row(page, "Nguyễn")).toBeVisible();
  expect(asked).toEqual(["list-donation", "list-donator"]);
});

test("a donor with a name of four words finds all of it in the lists, also on a small phone with larger text", async ({
  page,
  world,
}) => {
  const name = "Nguyễn Thị Thanh Hương";
  give(world, { donorId: world.register(name, { verified: true }).id, amount: 1_500_000 });
  await page.setViewportSize({ width: 360, height: 640 });
  await openApp(page, "/donate-target/c8");
  await openDonations(page);
  await page.addStyleTag({ content: "html { text-size-adjust: 130% !important }" });
  for (const list of ["Lượt ủng hộ", "Người ủng hộ"]) {
    await top(page).getByRole("tab", { name: list }).click();
    const shown = row(page, "1.500.000").getByText(name);
    const cut = await shown.evaluate((all) => [all.scrollWidth > all.clientWidth, all.scrollHeight > all.clientHeight]);
    expect(cut, list).toEqual([false, false]);
  }
});

test("words that the receiver has hidden can't be read in the list nor on the donation's own page", async ({
  page,
  world,
}) => {
  give(world, { message: "Số của tôi là 0900", hidesMessage: true });
  await openApp(page, "/donate-target/c8");
  await openDonations(page);
  const gift = row(page, "+70.000 từ Phạm Thu Hà");
  await expect(gift).toContainText("Lời nhắn đã được ẩn");
  await gift.getByRole("button", { name: "Tùy chọn khác" }).click();
  await press(page, "Xem chi tiết Xem thông tin của lượt ủng hộ này");
  await expect(top(page).getByText("Lời nhắn đã được ẩn")).toBeVisible();
  await expect(page.getByText("0900")).toHaveCount(0);
});

test("the receiver thanks a donor, writes a note, and moves the donation to another campaign", async ({
  page,
  world,
}) => {
  give(world, { message: "Cố lên!" });
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/donate-target/c8");
  await openDonations(page);
  const gift = row(page, "+70.000 từ Phạm Thu Hà");
  await gift.getByRole("button", { name: "Tùy chọn khác" }).click();
  await top(page)
    .getByRole("button", { name: /^Gửi lời cảm ơn/ })
    .click();
  await expect(page.locator('[data-route="/DetailMessageScreen"]')).toBeVisible();
  await page.goBack();

  await gift.getByRole("button", { name: "Tùy chọn khác" }).click();
  await top(page)
    .getByRole("button", { name: /^Xem chi tiết/ })
    .click();
  const update = top(page).getByRole("button", { name: "Cập nhật" });
  await expect(update).toBeDisabled();
  await top(page).getByRole("textbox").fill("Đã gọi điện cảm ơn");
  await page.goBack();
  await tell(page, "Dừng chỉnh sửa?", "Ở lại");

  world.switches.faults.push({ path: "donate/gift-0", status: 500, times: 1 });
  await update.click();
  await expect(page.getByText(/^Chưa cập nhật được lượt ủng hộ/)).toBeVisible();
  await expect(top(page).getByRole("textbox")).toHaveValue("Đã gọi điện cảm ơn");

  const other = world.content.campaigns[6]!;
  await press(page, "Đổi chiến dịch");
  await top(page).getByRole("button", { name: other.name }).click();
  await press(page, "Xong");
  await expect(top(page).getByText(other.name)).toBeVisible();
  await update.click();
  await expect(page.getByText("Đã cập nhật lượt ủng hộ.")).toBeVisible();
  await expect(update).toBeDisabled();
  expect(giftsOf(other)[0]).toMatchObject({ id: "gift-0", note: "Đã gọi điện cảm ơn", message: "Cố lên!" });

  await page.goBack();
  await expect(gift).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole("heading", { name: BRIDGE })).toBeVisible();
});

test("somebody's page leads to all that they have received, and their own to the transfers' codes", async ({
  page,
  world,
}) => {
  give(world, { code: "UH008 9999" });
  await openApp(page, "/user/quan");
  await openDonations(page);
  const gift = row(page, "+70.000 từ Phạm Thu Hà");
  await expect(gift).not.toContainText("UH008 9999");
  await gift.getByRole("button", { name: /Phạm Thu Hà/ }).click();
  await expect(top(page).getByRole("heading", { name: "Phạm Thu Hà" })).toBeVisible();

  await page.goto("/home");
  await signIn(page, "quan");
  await page.goto("/user/quan");
  await page.getByRole("button", { name: /đã ủng hộ$/ }).click();
  await expect(top(page).getByText("UH008 9999")).toBeVisible();
  await press(page, "Tìm kiếm");
  await top(page).getByRole("textbox").fill("thu hà");
  await expect(top(page).getByText("UH008 9999")).toBeVisible();
});
