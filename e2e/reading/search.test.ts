import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { drawn, scrollTo } from "../scroll.ts";
import { press, tell, top } from "../steps.ts";

const SEARCH = "/api/frontend/donate-target/search";

const shown = (page: Page) => top(page).locator("[role=tabpanel]:not([inert])");
const field = (page: Page) => top(page).getByPlaceholder("Tìm theo tên");
const campaign = (page: Page, name: string) => shown(page).getByRole("button", { name });

/** Opens the search from the home page. */
async function openSearch(page: Page, username?: string): Promise<void> {
  await openApp(page);
  if (username) await signIn(page, username);
  await top(page).getByRole("button", { name: "Tìm kiếm" }).click();
}

test("accounts that were found and opened stand there next time, until they are removed", async ({ page, world }) => {
  world.blocks.add("1", "2");
  await openSearch(page, "lan");
  await expect(shown(page).getByText("Bạn chưa tìm tài khoản nào gần đây")).toBeVisible();
  await expect(shown(page).getByRole("button", { name: "Sửa" })).toHaveCount(0);

  await field(page).fill("nang am");
  await shown(page).getByRole("button", { name: "Quỹ Nắng Ấm Vùng Cao" }).click();
  await expect(top(page)).toHaveAttribute("data-route", "/user_page");
  await page.goBack();
  world.switches.faults = [{ path: "user/4/store-search-user", status: 500, times: 1 }];
  for (const [typed, name, route] of [
    ["minh quan", "Trần Minh Quân", "/blocked_account"],
    ["thu ha", "Phạm Thu Hà", "/user_page"],
  ] as const) {
    await field(page).fill(typed);
    await shown(page).getByRole("button", { name }).click();
    await expect(top(page)).toHaveAttribute("data-route", route);
    await page.goBack();
  }
  await field(page).fill("không ai tên này");
  await expect(shown(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await field(page).fill("");
  const recent = shown(page).locator("bdi");
  await expect(recent).toHaveText(["Trần Minh Quân", "Quỹ Nắng Ấm Vùng Cao"]);

  await press(page, "Sửa");
  world.switches.faults = [{ path: "user/2/remove-search-user", status: 500, times: 1 }];
  await press(page, "Xóa: Trần Minh Quân");
  await page.getByRole("dialog").getByRole("button", { name: "Để sau" }).click();
  await press(page, "Xóa: Trần Minh Quân");
  await expect(top(page).locator("bdi")).toHaveText(["Quỹ Nắng Ấm Vùng Cao"]);
  await press(page, "Xóa tất cả");
  await tell(page, "Xóa tất cả tìm kiếm gần đây?", "Hủy");
  await press(page, "Xóa tất cả");
  world.switches.faults = [{ path: "user", method: "DELETE", status: 500, times: 1 }];
  await press(page, "Xóa");
  await press(page, "Để sau");
  await press(page, "Xóa tất cả");
  await tell(page, "Xóa tất cả tìm kiếm gần đây?", "Xóa");
  await expect(shown(page).getByText("Bạn chưa tìm tài khoản nào gần đây")).toBeVisible();
  expect(world.lookUps.of("1")).toEqual([]);
});

test("a blank that the phone puts behind a word takes away nobody who was found", async ({ page, world }) => {
  await openSearch(page, "lan");
  await field(page).fill("nang am");
  const found = shown(page).getByRole("button", { name: "Quỹ Nắng Ấm Vùng Cao" });
  await expect(found).toBeVisible();
  let answer = () => {};
  world.switches.faults.push({ path: "user/search", until: new Promise<void>((resolve) => (answer = resolve)) });
  const asked = page.waitForRequest("**/user/search?*");
  await field(page).press("Space");
  await asked;
  await expect(found).toBeVisible();
  answer();
  world.switches.faults = [];

  world.follows.add("1", "3");
  world.blocks.add("1", "2");
  for (const [entry, typed, name] of [
    ["Danh sách theo dõi", "nang am", "Quỹ Nắng Ấm Vùng Cao"],
    ["Danh sách chặn", "minh quan", "Trần Minh Quân"],
  ] as const) {
    await page.goto("/home");
    await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
    await press(page, entry);
    await press(page, "Tìm kiếm");
    const row = top(page).getByRole("group", { name });
    await top(page).getByRole("textbox").fill(typed);
    await expect(row).toBeVisible();
    await row.evaluate((each) => (each.dataset.stays = ""));
    await top(page).getByRole("textbox").press("Space");
    await drawn(page);
    await expect(row).toHaveAttribute("data-stays");
  }
});

test("campaigns are found at every key, and no late answer replaces a newer one", async ({ page, world }) => {
  await openSearch(page);
  await top(page).getByRole("tab", { name: "Chiến dịch" }).click();
  await expect(shown(page).getByText("Tạo bởi").first()).toBeVisible();
  world.switches.faults = [{ path: "donate-target/search", delay: 1500, times: 1 }];
  const late = page.waitForResponse(/donate-target\/search\?keyword=%C3%A1o/);
  await field(page).fill("áo");
  await field(page).fill("ta tong");
  await expect(campaign(page, "Xây điểm trường Tà Tổng")).toBeVisible();
  await (await late).finished();
  await expect(campaign(page, "Áo ấm")).toHaveCount(0);
  await expect(campaign(page, "Xây điểm trường Tà Tổng")).toBeVisible();

  await page.route("**/donate-target/search?*", (request) => request.abort());
  await field(page).fill("ao am");
  await expect(shown(page).getByRole("alert")).toContainText("Không có kết nối");
  await page.unroute("**/donate-target/search?*");
  await press(page, "Tải lại trang");
  await expect(campaign(page, "Áo ấm cho em đến trường Sín Chéng")).toBeVisible();

  await field(page).fill("không có chiến dịch này");
  await expect(shown(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await top(page).getByRole("tab", { name: "Tài khoản" }).click();
  await expect(shown(page).getByText("Không tìm thấy kết quả")).toBeVisible();
});

test("campaigns are sorted and narrowed, and one comes back to where one was", async ({ page, world }) => {
  await openSearch(page, "quan");
  await top(page).getByRole("tab", { name: "Chiến dịch" }).click();
  await press(page, "Sắp xếp");
  await top(page).getByText("Nổi bật nhất").click();
  await press(page, "Áp dụng");
  await expect(shown(page).getByText("lượt ủng hộ").first()).toBeVisible();
  const secondPage = await page.request.get(`${SEARCH}?targetSearchType=BEST_FEATURED&nextPageId=-19`);
  const far: string = (await secondPage.json()).list[4].name;
  await scrollTo(page, campaign(page, far));
  const place = await campaign(page, far).boundingBox();
  await campaign(page, far).click();
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  await page.goBack();
  expect(await campaign(page, far).boundingBox()).toEqual(place);

  await top(page).getByRole("tab", { name: "Chiến dịch" }).click(); // searches again
  await scrollTo(page, top(page).getByRole("button", { name: "Đang theo dõi" }), -3000);
  await press(page, "Đang theo dõi");
  await field(page).fill("nang am");
  await top(page).getByRole("checkbox", { name: "Quỹ Nắng Ấm Vùng Cao" }).check();
  await press(page, "Áp dụng");
  const theirs = world.content.campaigns.filter(
    ({ owner, state }) => owner.id === "3" && !/draft|withdrawn/.test(state),
  );
  await expect(shown(page).getByText("Tạo bởi")).toHaveCount(theirs.length);
  await press(page, "Lĩnh vực");
  await top(page).getByRole("radio", { name: "Giáo dục" }).check();
  await press(page, "Chọn");
  await expect(shown(page).getByText("Tạo bởi")).not.toHaveCount(theirs.length);
  await press(page, "Xóa: Giáo dục");
  await press(page, "Xóa");
  await expect(shown(page).getByText("Tạo bởi").nth(theirs.length)).toBeAttached();
});

test("a form gets one of the user's own campaigns, keeps it when they go back, and can do without", async ({
  page,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/e2e/gallery.html?ownCampaigns");
  const goal = page.getByRole("status");
  const choose = () => press(page, "Chọn mục tiêu");
  const selected = top(page).getByRole("region", { name: "Chiến dịch đã chọn" });
  await choose();
  await expect(selected).toContainText("Chưa chọn chiến dịch nào");
  await top(page).getByPlaceholder("Tìm theo tên chiến dịch").fill("ta tong");
  await top(page).getByRole("button", { name: "Xây điểm trường Tà Tổng" }).click();
  await expect(selected).toContainText("Xây điểm trường Tà Tổng");
  await press(page, "Xong");
  await expect(goal).toHaveText("1: Xây điểm trường Tà Tổng");

  await choose();
  await top(page).getByPlaceholder("Tìm theo tên chiến dịch").fill("không có");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await press(page, "Bỏ chọn");
  await page.goBack();
  await expect(goal).toHaveText("2: Xây điểm trường Tà Tổng");
  await choose();
  await press(page, "Bỏ chọn");
  await press(page, "Xong");
  await expect(goal).toHaveText("3: không có");
});
