import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const field = (page: Page, label: string) => top(page).getByLabel(label);
const sheet = (page: Page) => page.getByRole("dialog", { name: "chặng" });
const pins = (page: Page) => top(page).getByRole("button", { name: /^\d+\. / });

async function fillStop(page: Page, title: string, address: string): Promise<void> {
  await press(page, "Chọn ảnh bìa");
  await press(page, "Chọn");
  await field(page, "Tiêu đề").fill(title);
  await field(page, "Ngày đến").click();
  await press(page, "OK");
  await field(page, "Điểm đến").click();
  await top(page).getByRole("textbox").fill(address);
  await top(page)
    .getByRole("button", { name: new RegExp(`^${address}`, "i") })
    .first()
    .click();
}

test("a first stop leads on to the map; the next one is put in its place, shared, changed and deleted", async ({
  page,
  world,
}) => {
  const { campaigns, stops } = world.content;
  const campaign = campaigns.find(({ id }) => id === "c1")!;
  for (const stop of stops) if (stop.campaign === campaign) stop.deleted = true;
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await press(page, "Thêm chặng đầu tiên");
  await press(page, "Tạo mới");
  await expect(top(page).getByText(/^Bạn chưa/)).toHaveCount(4);
  await fillStop(page, "Đến Tà Tổng", "Xã Tà Tổng");
  await page.goBack();
  await tell(page, "Rời khỏi trang này?", "Ở lại");
  await press(page, "Tạo mới");
  const offer = page.getByRole("dialog", { name: "Hành trình" });
  await expect(offer).toContainText(`Bạn vừa thêm 1 chặng vào hành trình của chiến dịch ${campaign.name}. `);
  await page.goBack();
  await expect(offer).toBeVisible(); // only its buttons close it
  world.switches.faults = [{ path: "journey", method: "PUT", status: 500, times: 1 }];
  await press(page, "Chia sẻ");
  await expect(page.getByText("Chưa chia sẻ được.")).toBeVisible();
  await expect(sheet(page)).toContainText("~0 m");
  await expect(page.getByRole("dialog")).toHaveCount(1); // with nothing left to read beneath
  await press(page, "Chia sẻ");
  await press(page, "Đóng");
  await expect(pins(page)).toHaveCount(1);

  await press(page, "Thêm mới");
  await fillStop(page, "Nhận hàng", "Xã Tà Tổng");
  await press(page, "Tạo mới");
  await tell(page, "Hành trình đã có điểm đến này", "Đồng ý");
  await field(page, "Điểm đến").click();
  await top(page).getByRole("textbox").fill("Hà Nội");
  await top(page)
    .getByRole("button", { name: /Hà Nội/ })
    .first()
    .click();
  await press(page, "Tạo mới");
  world.switches.faults = [{ path: "journey", method: "PUT", losesAnswer: true, times: 1 }];
  await press(page, "Chia sẻ");
  await expect(page.getByText("Đã chia sẻ lên bảng tin.")).toBeVisible();
  await expect(sheet(page)).toContainText(/~\d+\.\d\d Km/);
  await expect(sheet(page).getByRole("button", { name: "Chia sẻ" })).toHaveCount(1);
  await sheet(page)
    .getByRole("button", { name: /^Nhận hàng/ })
    .click();

  await expect(top(page)).toContainText("Chặng 02");
  await press(page, "Sửa chặng");
  await expect(field(page, "Điểm đến")).toBeDisabled();
  await field(page, "Tiêu đề").fill("Nhận 200 chăn");
  await press(page, "Lưu");
  await expect(top(page).getByRole("heading", { name: "Nhận 200 chăn" })).toBeVisible();
  await press(page, "Sửa chặng");
  await press(page, "Xóa");
  await tell(page, "Xóa chặng này?", "Xóa");
  await expect(top(page)).toHaveAttribute("data-route", "/DetailCharityJourney");
  await expect(pins(page)).toHaveCount(1);
  await page.goBack();
  await expect(top(page).getByRole("heading", { name: "Hành trình thiện nguyện (1)" })).toBeVisible();
});

test("a reader follows a shared stop from the feed, and a journey that fails to come can be asked for again", async ({
  page,
  world,
}) => {
  const { posts, campaigns, events, milestones, stops } = world.content;
  for (const others of [posts, events, milestones]) others.splice(0);
  for (const campaign of campaigns) if (campaign.id !== "c1") campaign.deleted = true;
  for (const stop of stops) stop.shared = null;
  const now = Date.now();
  Object.assign(
    stops.find(({ id }) => id === "j-c1-5")!,
    { shared: now, created: now },
  ); // its owner could still change it
  await openApp(page);
  await signIn(page, "lan");
  const card = top(page).locator("article").filter({ hasText: "Trao tận tay" });
  await card.getByRole("button", { name: "Theo dõi", exact: true }).click();
  await expect(card.getByRole("button", { name: "Đang theo dõi" })).toBeVisible();
  await card.getByRole("button", { name: "Trao tận tay" }).click();
  await expect(top(page)).toContainText("Chặng 05");
  await expect(top(page)).toContainText(/Nguyễn Thị Lan.* đang theo dõi/);
  await expect(top(page).getByRole("button", { name: "Sửa chặng" })).toHaveCount(0);

  await page.goto("/donate-target/c1");
  const section = top(page).locator("section").filter({ hasText: "Hành trình thiện nguyện (7)" });
  await expect(section).toBeVisible();
  world.switches.faults = [{ path: "journey/", status: 500, times: 1 }];
  await section.getByRole("button", { name: /Dừng chân/ }).click();
  await press(page, "Thử lại");
  await expect(top(page)).toContainText("Câu chuyện");
  await page.goBack();

  world.switches.faults = [{ path: "journey", status: 500, times: 1 }];
  await section.getByRole("button", { name: "Xem tất cả" }).click();
  await press(page, "Tải lại trang");
  await expect(pins(page)).toHaveCount(7);
  await press(page, "7 chặng");
  await expect(sheet(page).getByRole("button", { name: "Chia sẻ" })).toHaveCount(0);
});

test("a stop that may have been shared isn't said to have failed, and looks so once that is known", async ({
  page,
  world,
}) => {
  for (const stop of world.content.stops) stop.shared = stop.id === "j-c1-5" ? null : Date.now();
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await top(page)
    .locator("section")
    .filter({ hasText: "Hành trình thiện nguyện (7)" })
    .getByRole("button", { name: "Xem tất cả" })
    .click();
  await sheet(page).getByRole("button", { name: "Chia sẻ" }).click();
  world.switches.faults = [{ path: "journey", method: "PUT", losesAnswer: true, times: 2 }];
  await press(page, "Chia sẻ");
  await expect(page.getByText("Không có kết nối mạng")).toBeVisible();
  await expect(sheet(page).getByRole("button", { name: "Chia sẻ" })).toHaveCount(0);
});
