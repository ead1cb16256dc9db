import type { Page } from "@playwright/test";
import { companionsOf } from "../../backend/data/companions.ts";
import { expect, giveLogin, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const detail = (page: Page) => page.locator('[data-route="/donate_target_detail"]');
const section = (page: Page, title: string) =>
  detail(page)
    .locator("section")
    .filter({ has: page.getByRole("heading", { name: title }) });

/** Opens something from the campaign's page, sees which page that is, and comes back. */
async function visit(page: Page, name: string | RegExp, route: string, within = detail(page)): Promise<void> {
  await within.getByRole("button", { name, exact: true }).first().click();
  await expect(top(page)).toHaveAttribute("data-route", route);
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
}

test("a giver sees who gives, who collects, whom it helps, where it went and what was spent", async ({ page }) => {
  await openApp(page, "/donate-target/c1");

  await visit(page, /người khác đã ủng hộ/, "/donate_target_user_donate_list");

  const situations = section(page, "Hoàn cảnh được giúp đỡ (6)");
  await expect(situations.getByRole("button")).toHaveCount(6);
  await situations.getByRole("button", { name: "Xem tất cả" }).click();
  await top(page).getByPlaceholder("Tìm hoàn cảnh").fill("lo thi"); // a name, though each has a title as well
  await expect(top(page).locator("bdi")).toHaveText(["Chị Lò Thị Pâng"]);
  await page.goBack();

  const companions = section(page, "Đồng hành gây quỹ (12)");
  await expect(companions.getByRole("listitem")).toHaveCount(3);
  await visit(page, /^1?.*Đã kêu gọi/, "/companion_companion_screen", companions);
  await visit(page, "Xem tất cả", "/list_companion_screen", companions);

  const journey = section(page, "Hành trình thiện nguyện (7)");
  await visit(page, /Trao tận tay/, "/DetailCharityScreen", journey);
  await journey.getByRole("button", { name: "Xem tất cả" }).click();
  await expect(page.getByRole("dialog", { name: "chặng" })).toBeVisible();
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/DetailCharityJourney");
  await page.goBack();

  const spendings = section(page, "Báo cáo thu chi");
  await expect(spendings.getByText("(3)")).toHaveCount(1);
  await visit(page, /Mũ len và tất/, "detail_spending_screen", spendings);
  await visit(page, "Xem tất cả", "/DonationReportDetailScreen", spendings);

  await visit(page, "Sự kiện", "/ListEventScreen");
  await visit(page, "Cột mốc", "/list_milestone_screen");
});

test("photos open one by one and all together, and only their owner chooses some to delete", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[0]!;
  await openApp(page, "/donate-target/c1");
  const photos = section(page, "Hình ảnh và video");
  await expect(photos.getByRole("button", { name: /^Ảnh/ })).toHaveCount(10);
  await visit(page, "Ảnh 2 trên 12", "/media_view", photos);
  await photos.getByRole("button", { name: "Xem tất cả" }).click();
  const gallery = page.locator('[data-route="/donate_target_show_all_images_screen"]');
  const all = gallery.getByRole("button", { name: /^Ảnh/ });
  await expect(all).toHaveCount(12);
  await expect(gallery.getByRole("button", { name: /Sửa|Thêm ảnh/ })).toHaveCount(0);

  await page.goto("/home");
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await photos.getByRole("button", { name: "Xem tất cả" }).click();
  await gallery.getByRole("button", { name: "Sửa" }).click();
  await expect(gallery.getByRole("button", { name: "Thêm ảnh" })).toHaveCount(0);
  for (const at of [4, 2, 4, 7]) await all.nth(at).click();
  await expect(gallery.getByRole("heading", { name: "2 ảnh đã chọn" })).toBeVisible();
  await expect(all.nth(7)).toHaveText("2");
  await page.goBack();
  await expect(gallery.getByRole("heading", { name: "Hình ảnh và video" })).toBeVisible();
  await expect(gallery.getByRole("button", { name: "Thêm ảnh" })).toBeVisible();

  const [, , third, , fifth] = campaign.medias;
  await gallery.getByRole("button", { name: "Sửa" }).click();
  await all.nth(4).click();
  await all.nth(2).click();
  world.switches.faults.push({ path: "donate-target/c1/update-photos", status: 500, times: 1 });
  await gallery.getByRole("button", { name: "Xóa ảnh đã chọn" }).click();
  await page.getByRole("dialog").getByRole("button").last().click();
  await expect(gallery.getByRole("heading", { name: "2 ảnh đã chọn" })).toBeVisible();
  await gallery.getByRole("button", { name: "Xóa ảnh đã chọn" }).click();
  await expect(page.getByText("Đã xóa 2 ảnh.")).toBeVisible();
  await expect(all).toHaveCount(10);
  expect(campaign.medias).toHaveLength(10);
  expect(campaign.medias).not.toContain(third);
  expect(campaign.medias).not.toContain(fifth);
  await page.goBack();
  await expect(photos.getByRole("button", { name: "Ảnh 1 trên 10" })).toBeVisible();
});

test("a photo that was deleted without an answer is chosen no more once it is gone", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await section(page, "Hình ảnh và video").getByRole("button", { name: "Xem tất cả" }).click();
  await press(page, "Sửa");
  const all = top(page).getByRole("button", { name: /^Ảnh/ });
  await all.nth(4).click();
  world.switches.faults = [{ path: "donate-target/c1/update-photos", losesAnswer: true, times: 2 }];
  await press(page, "Xóa ảnh đã chọn");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await expect(all).toHaveCount(11);
  await expect(top(page).getByRole("heading", { name: "Hình ảnh và video" })).toBeVisible();
});

test("an open photo that was deleted without an answer gives way to the next one, or closes, once it is gone", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c1")!;
  campaign.medias = campaign.medias.slice(0, 3);
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await section(page, "Hình ảnh và video").getByRole("button", { name: "Xem tất cả" }).click();
  await press(page, "Ảnh 2 trên 3");
  const deleteShown = async () => {
    world.switches.faults = [{ path: "donate-target/c1/update-photos", losesAnswer: true, times: 2 }];
    for (const name of ["Tùy chọn khác", "Xóa ảnh", "Xóa ảnh"]) await press(page, name);
    await tell(page, "Không có kết nối mạng", "Đóng");
  };
  await deleteShown();
  await expect(top(page)).toContainText("2/2");
  await deleteShown();
  await expect(top(page)).not.toContainText("2/2");
  await deleteShown();
  await expect(top(page).getByRole("heading", { name: "Hình ảnh và video" })).toBeVisible();
});

test("without its last photo a campaign's gallery closes, and the owner is offered to add some", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c5");
  const photos = section(page, "Hình ảnh và video");
  await photos.getByRole("button", { name: "Xem tất cả" }).click();
  await top(page).getByRole("button", { name: "Ảnh 1 trên 2" }).click();
  for (const left of [1, 0]) {
    await top(page).getByRole("button", { name: "Tùy chọn khác" }).click();
    await top(page).getByRole("button", { name: "Xóa ảnh" }).click();
    await top(page).getByRole("button", { name: "Xóa ảnh" }).click();
    await expect(() => expect(world.content.campaigns[4]!.medias).toHaveLength(left)).toPass();
  }
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  await visit(page, "Thêm hoàn cảnh", "selected_list_situation");
  await visit(page, "Thêm chặng đầu tiên", "/add_charity_journey_screen");
});

test("photos reach a campaign together, also when the connection is lost between two of them", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[4]!;
  campaign.medias = [];
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c5");
  const photos = section(page, "Hình ảnh và video");
  let files = 0;
  await page.route("**/upload", (route) => (++files === 2 ? route.abort() : route.continue()));

  await photos.getByRole("button", { name: "Thêm ảnh" }).click();
  for (const name of [/^Ảnh 2 trên/, /^Ảnh 1 trên/]) await top(page).getByRole("button", { name }).click();
  await top(page).getByRole("button", { name: "Thêm 2 ảnh" }).click();
  const lost = page.getByRole("dialog", { name: "Không có kết nối mạng" });
  await expect(lost).toBeVisible();
  expect(campaign.medias).toEqual([]);
  await lost.getByRole("button", { name: "Thử lại" }).click();
  await expect(page.getByText("Đã cập nhật chiến dịch.")).toBeVisible();
  await expect(photos.getByRole("button", { name: /^Ảnh . trên 2/ })).toHaveCount(2);

  // The gallery adds to them, and refuses at once what is too large.
  await photos.getByRole("button", { name: "Xem tất cả" }).click();
  const gallery = page.locator('[data-route="/donate_target_show_all_images_screen"]');
  const add = async (file: string | { name: string; mimeType: string; buffer: Buffer }) => {
    await gallery.getByRole("button", { name: "Thêm ảnh" }).click();
    const choosing = page.waitForEvent("filechooser");
    await top(page).getByRole("button", { name: "Chọn tệp" }).click();
    await (await choosing).setFiles(file);
    await top(page).getByRole("button", { name: "Thêm 1 ảnh" }).click();
  };
  await add({ name: "lon.jpg", mimeType: "image/jpeg", buffer: Buffer.alloc(15 * 2 ** 20 + 1) });
  await expect(page.getByText("Có ảnh quá lớn.")).toBeVisible();
  await add("backend/data/photos/cau-moi.heic");
  await expect(gallery.getByRole("button", { name: /^Ảnh . trên 3/ })).toHaveCount(3);
  expect(campaign.medias).toHaveLength(3);
});

test("four people in need stand in a row, and from five on all of them have a page", async ({ page }) => {
  await openApp(page);
  for (const [id, title, buttons] of [
    ["c13", "Hoàn cảnh được giúp đỡ (4)", 4],
    ["c8", "Hoàn cảnh được giúp đỡ (5)", 6],
  ] as const) {
    await page.goto(`/donate-target/${id}`);
    await expect(section(page, title).getByRole("button")).toHaveCount(buttons);
  }
});

test("the owner of a journey shares each of its stops once", async ({ page, world }) => {
  const [campaign] = world.content.campaigns;
  for (const stop of world.content.stops) if (stop.campaign === campaign) stop.shared = null;
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  const share = section(page, "Hành trình thiện nguyện (7)").getByRole("button", { name: "Chia sẻ" });
  await expect(share).toHaveCount(5);
  await share.nth(1).click();
  await page.getByRole("dialog").getByRole("button", { name: "Chia sẻ" }).click();
  await expect(share).toHaveCount(4);
});

test("who wants to collect for a campaign signs in first, comes back to it, and can do so once", async ({
  page,
  world,
}) => {
  await page.context().grantPermissions(["notifications"]);
  await openApp(page, "/donate-target/c1");
  const accompany = detail(page).getByRole("button", { name: "Đồng hành", exact: true });
  await accompany.click();
  await page.getByRole("dialog").getByRole("button", { name: "Đăng nhập hoặc đăng ký" }).click();
  await giveLogin(page, "lan");
  await accompany.click();
  await expect(top(page)).toHaveAttribute("data-route", "/register_companion_screen");

  const now = Date.now();
  const mine = { id: "mine", personId: world.person("lan")!.id, created: now, updated: now, targetAmount: 5_000_000 };
  companionsOf(world.content.campaigns[0]!).push({ ...mine, accepted: null, decided: 1, reason: null });
  await page.goBack();
  await expect(detail(page).getByText("Bạn đã đăng ký đồng hành cùng chiến dịch")).toBeVisible();
  await expect(accompany).toHaveCount(0);
  await visit(page, "Ủng hộ", "/donate_companion_screen");
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
});

test("what a list has left out is waited for, and not told as missing", async ({ page, world }) => {
  await openApp(page, "/donate-target/c1");
  const stop = world.content.stops.find(({ campaign }) => campaign.id === "c1")!;
  const event = world.content.events.find(({ campaign }) => campaign?.id === "c1")!;
  for (const [path, name, known, told] of [
    [`journey/${stop.id}`, new RegExp(stop.title), stop.title, stop.description],
    ["expenditure/", /^Đã chi/, "Chi tiết khoản chi", "Nội dung chi"],
    [`event/${event.id}`, `“${event.name}”`, event.name, event.content],
  ] as const) {
    let answer = () => {};
    world.switches.faults = [{ path, until: new Promise<void>((resolve) => (answer = resolve)) }];
    await detail(page).getByRole("button", { name }).first().click();
    await expect(top(page).getByText(known)).toBeVisible();
    await expect(top(page).getByRole("status", { name: "Đang tải" })).toBeVisible();
    await expect(
      top(page)
        .getByText(/^(Không tải được|Chưa có)/)
        .filter({ visible: true }),
    ).toHaveCount(0);
    await expect(top(page).getByText(told)).toHaveCount(0);
    answer();
    await expect(top(page).getByText(told)).toBeVisible();
    await page.goBack();
  }
});
