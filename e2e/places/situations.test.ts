import type { Locator, Page } from "@playwright/test";
import { giftsOf, paidGifts } from "../../backend/data/gifts.ts";
import { sumOf } from "../../backend/records/campaign.ts";
import { expect, giveLogin, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

/** The people in need who show, on the tab that shows. */
const rows = (page: Page) =>
  top(page)
    .locator("button:not([inert] *)")
    .filter({ has: page.locator("bdi") });

async function openMenu(page: Page, username = "nangam"): Promise<void> {
  await openApp(page);
  await signIn(page, username);
  await page.getByRole("navigation").getByRole("button").last().click();
  await press(page, "Hoàn cảnh cần giúp đỡ");
}

for (const username of ["mamnon", "quan"])
  test(`${username}, no organisation that reports people in need, has no tab for its own`, async ({ page, world }) => {
    world.person("quan")!.redCrossLevel = 1;
    await openMenu(page, username);
    await expect(rows(page)).not.toHaveCount(0);
    await expect(top(page).getByRole("tab")).toHaveCount(0);
  });

test("people in need are narrowed down by name, area, day and cause, and the filter keeps its values", async ({
  page,
  world,
}) => {
  const { situations } = world.content;
  situations.unshift({ ...situations[0]!, id: "others", owner: world.person("2")!, humanityName: "Cô Tư Ánh" });
  await openMenu(page);
  await expect(rows(page).first()).toContainText("Cô Tư Ánh");
  await top(page).getByRole("tab", { name: "Do tổ chức đăng" }).click();
  await expect(rows(page).first()).toContainText(situations[1]!.humanityName);
  await top(page).getByRole("tab", { name: "Tất cả" }).click();

  await press(page, "Bộ lọc");
  await top(page).getByRole("button", { name: "Chọn khu vực" }).click();
  await top(page).getByRole("textbox").last().fill("lai chau");
  await top(page).getByText("Lai Châu", { exact: true }).click();
  await expect(top(page).getByText("Huyện Sìn Hồ")).toBeVisible(); // which that search wouldn't find
  await press(page, "Lưu");
  await expect(top(page).getByRole("button", { name: "Chọn khu vực" })).toHaveText("Lai Châu");
  await top(page).getByRole("checkbox", { name: "Giáo dục" }).check();
  await press(page, "Áp dụng");
  const wanted = situations.filter(({ place, category }) => place.province === "Lai Châu" && category === "EDUCATION");
  await expect(rows(page)).toHaveCount(wanted.length);

  await page.goBack();
  await expect(top(page).getByRole("checkbox", { name: "Giáo dục" })).toBeChecked();
  await top(page).getByPlaceholder("Tên người hoặc gia đình").fill("không ai tên này");
  await press(page, "Áp dụng");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await page.goBack();
  await press(page, "Đặt lại");
  await expect(top(page).getByRole("button", { name: "Chọn khu vực" })).toHaveText("Chọn khu vực");
  await expect(top(page).getByRole("checkbox", { checked: true })).toHaveCount(0);
});

test("a small phone has room for the last list of an area, also above its keyboard", async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openMenu(page);
  await press(page, "Bộ lọc");
  await top(page).getByRole("button", { name: "Chọn khu vực" }).click();
  for (const unit of ["Lai Châu", "Huyện Sìn Hồ", "Xã Phìn Hồ"]) await press(page, unit);
  const ward = top(page).getByRole("button", { name: "Xã Phìn Hồ", pressed: true });
  await expect(ward).toBeInViewport({ ratio: 0.9 });
  await top(page).getByPlaceholder("Tìm phường, xã").fill("phin");
  await page.setViewportSize({ width: 320, height: 315 });
  await expect(ward).toBeInViewport({ ratio: 0.9 });

  await page.setViewportSize({ width: 320, height: 568 });
  await page.addStyleTag({ content: "html { text-size-adjust: 180% !important }" });
  await ward.scrollIntoViewIfNeeded();
  await expect(ward).toBeInViewport({ ratio: 0.9 });
});

test("a list that didn't load says so, and what an organisation reported itself is searched by name", async ({
  page,
  world,
}) => {
  world.switches.faults = [{ path: "circumstance/filter", status: 500, times: 1 }];
  await openMenu(page);
  await press(page, "Tải lại trang");
  await expect(rows(page).first()).toBeVisible();

  await top(page).getByRole("tab", { name: "Do tổ chức đăng" }).click();
  await press(page, "Bộ lọc");
  await top(page).getByPlaceholder("Tên người hoặc gia đình").fill("Lựu");
  await press(page, "Áp dụng");
  await expect(rows(page).first()).toContainText("Bà Nguyễn Thị Lựu");
  await top(page).getByPlaceholder("Tìm hoàn cảnh").fill("chân trái");
  await expect(rows(page).first()).toContainText("Em Hồ Văn Lai");
});

test("a situation tells who needs what and which campaigns help, and is gone once it was deleted", async ({
  page,
  world,
}) => {
  const situation = world.content.situations.find(({ id }) => id === "s-c1-1")!;
  const helpers = world.content.campaigns.filter(
    ({ state, end }) => state === "running" && (end ?? Infinity) > Date.now(),
  );
  for (const campaign of helpers.slice(0, 4)) {
    if (campaign.id !== "c1") campaign.situationIds.push(situation.id);
  }
  const count = helpers.filter(({ situationIds }) => situationIds.includes(situation.id)).length;
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await top(page).getByRole("button", { name: situation.humanityName }).click();
  await expect(top(page).getByRole("heading", { name: situation.title })).toBeVisible();
  await expect(top(page).getByText(`${situation.telephone.slice(0, 3)}**`)).toBeVisible();
  await expect(top(page).getByRole("heading", { name: `Chiến dịch đang giúp đỡ (${count})` })).toBeVisible();
  await press(page, "Sửa");
  await tell(page, "Chưa thể sửa lúc này", "Đồng ý");

  await press(page, "Xem tất cả");
  await expect(top(page).getByRole("listitem")).toHaveCount(count);
  const campaign = helpers.find(({ id }) => id === "c1")!;
  const [gift] = giftsOf(campaign);
  giftsOf(campaign).unshift({ ...gift!, id: "newest", amount: 7, paid: true });
  const raised = `${sumOf(paidGifts(campaign)).toLocaleString("vi")} VND`;
  await top(page).getByRole("button", { name: campaign.name }).click();
  await expect(top(page).getByText(raised).first()).toBeVisible();
  await page.goBack();
  await expect(top(page).getByRole("button", { name: campaign.name })).toContainText(raised);
  await page.goBack();
  await top(page)
    .getByRole("button", { name: /^Xem ảnh/ })
    .click();
  await expect(top(page)).toHaveAttribute("data-route", "/media_view");
  await page.goBack();
  await page.goBack();

  situation.deleted = true;
  await top(page).getByRole("button", { name: situation.humanityName }).click();
  await expect(top(page).getByRole("button", { name: "Về trang chủ" })).toBeVisible();
});

/** Opens the choice of whom the campaign "c1" helps, and gives the part of its page that names them. */
async function openChoice(page: Page): Promise<Locator> {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  const section = top(page)
    .locator("section")
    .filter({ has: page.getByRole("heading", { name: "Hoàn cảnh được giúp đỡ" }) });
  await section.getByRole("button", { name: "Sửa" }).click();
  return section;
}

test("an owner chooses whom a campaign helps, among those whose time isn't over", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c1")!;
  const over = world.content.situations.find(({ id, end }) => campaign.situationIds.includes(id) && end < Date.now())!;
  const gone = world.content.situations.find(({ id }) => id === "s-1")!;
  campaign.situationIds = [over.id];
  giftsOf(campaign).splice(0); // once money has come, what it says stays
  const section = await openChoice(page);

  await top(page).getByPlaceholder("Tìm hoàn cảnh").fill("rơ châm");
  await page.setViewportSize({ width: 360, height: 370 }); // what a phone's keyboard leaves
  const found = top(page).getByRole("button", { name: "Anh Rơ Châm Thul", pressed: false }).first();
  await expect(found).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });
  await found.click();
  await expect(top(page).getByRole("heading", { name: "Hoàn cảnh đã chọn (2)" })).toBeVisible();
  await page.goBack();
  await tell(page, "Thoát mà không lưu?", "Ở lại");

  await press(page, "Xong");
  await expect(top(page).getByText("Đã hết thời gian kêu gọi giúp đỡ")).toHaveCount(1);
  await press(page, `Bỏ chọn ${over.humanityName}`);
  await press(page, "Đóng");
  world.switches.faults = [{ path: "donate-target/c1/update-circumstance", status: 500, times: 1 }];
  await press(page, "Xong");
  await expect(page.getByText("Chưa cập nhật được chiến dịch.")).toBeVisible();

  await top(page).getByPlaceholder("Tìm hoàn cảnh").fill(gone.humanityName);
  await top(page).getByRole("button", { name: gone.humanityName, pressed: false }).first().click();
  gone.deleted = true; // by who has reported it
  await press(page, "Xong");
  await expect(page.getByText("Có hoàn cảnh bạn chọn không còn nữa")).toBeVisible();
  await expect(top(page).getByRole("heading", { name: "Hoàn cảnh đã chọn (1)" })).toBeVisible();
  await press(page, "Xong");
  await expect(section.getByRole("button", { name: "Anh Rơ Châm Thul" })).toBeVisible();
  expect(campaign.situationIds).toHaveLength(1);
  expect(campaign.situationIds).not.toContain(over.id);
});

test("who deletes somebody while choosing comes back to the choice", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c1")!;
  const [own, other] = ["s-1", "s-2"].map((wanted) => world.content.situations.find(({ id }) => id === wanted)!);
  campaign.situationIds = [own!.id];
  giftsOf(campaign).splice(0);
  const section = await openChoice(page);
  await top(page).getByPlaceholder("Tìm hoàn cảnh").fill(other!.humanityName);
  await top(page).getByRole("button", { name: other!.humanityName, pressed: false }).first().click();
  await top(page).getByRole("button", { name: own!.humanityName }).first().click();
  await press(page, "Sửa");
  await press(page, "Xóa");
  await tell(page, "Xóa hoàn cảnh này?", "Xóa");
  await expect(top(page).getByRole("heading", { name: "Hoàn cảnh đã chọn (1)" })).toBeVisible();
  await press(page, "Xong");
  await expect(section.getByRole("button", { name: other!.humanityName })).toBeVisible();
});

test("who leaves a choice while it is looked at isn't held up elsewhere while it is saved", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c1")!;
  const far = world.content.situations.findLast(({ end }) => end > Date.now())!; // no list has told how long
  campaign.situationIds = [far.id];
  giftsOf(campaign).splice(0);
  const section = await openChoice(page);
  await top(page).getByRole("button", { name: "Em Hồ Văn Lai", pressed: false }).first().click();
  const [look, save] = [`circumstance/${far.id}`, "donate-target/c1/update-circumstance"].map((path) => {
    let answer = () => {};
    world.switches.faults.push({ path, until: new Promise<void>((resolve) => (answer = resolve)) });
    return answer;
  });
  await press(page, "Xong");
  await press(page, "Không chờ nữa");
  await page.goBack();
  await press(page, "Thoát");
  const saving = page.waitForRequest(/update-circumstance/);
  look!();
  await saving;
  await section.getByRole("button", { name: "Sửa" }).click({ timeout: 2000 });
  save!();
  await expect(page.getByText("Đã cập nhật chiến dịch.")).toBeVisible();
  expect(campaign.situationIds).toHaveLength(2);
});

test("a choice goes on after a sign-in that ran out", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ id }) => id === "c1")!;
  campaign.situationIds = ["s-1"];
  giftsOf(campaign).splice(0);
  await openChoice(page);
  await top(page).getByRole("button", { name: "Em Hồ Văn Lai", pressed: false }).first().click();
  world.sessions.forgetAll();
  await press(page, "Xong");
  await tell(page, "Bạn cần đăng nhập lại", "Đăng nhập");
  await giveLogin(page, "nangam");
  await expect(top(page).getByRole("heading", { name: "Hoàn cảnh đã chọn (2)" })).toBeVisible();
  await press(page, "Xong");
  await expect(page.getByRole("navigation")).toBeVisible();
  await expect.poll(() => campaign.situationIds).toHaveLength(2);
});

test("a form gets the choice back when it is done, and keeps its own when one just goes back", async ({ page }) => {
  await page.goto("/e2e/gallery.html?situations");
  const choose = async (...names: readonly string[]) => {
    await press(page, "choose");
    for (const name of names) await top(page).locator("[aria-pressed]").filter({ hasText: name }).first().click();
  };
  await choose("Giàng Thị Dợ", "Bà Nguyễn Thị Lựu");
  await press(page, "Xong");
  await expect(page.getByRole("status")).toHaveText("Giàng Thị Dợ, Bà Nguyễn Thị Lựu");
  await choose("Giàng Thị Dợ");
  await page.goBack();
  await expect(page.getByRole("status")).toHaveText("Giàng Thị Dợ, Bà Nguyễn Thị Lựu");
  await choose("Giàng Thị Dợ");
  await press(page, "Xong");
  await expect(page.getByRole("status")).toHaveText("Bà Nguyễn Thị Lựu");

  await press(page, "find on the map");
  await press(page, "Áp dụng");
  await top(page).getByRole("button", { name: "Một mình nuôi ba con nhỏ" }).first().click();
  // What it tells of them may lie over it by now.
  await expect(page.locator('[data-route="/detail_situation_map"]')).toBeVisible();
});
