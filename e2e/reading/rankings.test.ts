import type { Page } from "@playwright/test";
import { expect, openApp, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";

const strip = (page: Page, title: string) => page.getByRole("region", { name: title });
const route = (page: Page, name: string) => page.locator(`[data-route='${name}']`);

const RANKING = "/api/frontend/donate-target/search-highlight-recently";

test("the ranking behind a strip leads to a campaign, finds one, and keeps its place", async ({ page }) => {
  await openApp(page);
  await strip(page, "Chiến dịch nổi bật").getByRole("button", { name: "Xem tất cả" }).click();
  const ranking = route(page, "/TopDonatTargetScreen");
  await expect(ranking.getByRole("heading", { name: "Chiến dịch nổi bật" })).toBeVisible();

  const asked: string[] = [];
  page.on("request", (request) => request.url().includes("search-highlight") && asked.push(request.url()));
  const secondPage = await page.request.get(`${RANKING}?type=HIGHLIGHT&pageNumber=2`);
  const far = (await secondPage.json()).list[5];
  await scrollTo(page, page.getByRole("button", { name: new RegExp(far.name) }).last());
  const row = ranking.getByRole("button", { name: far.name });
  const place = await row.boundingBox();
  await row.click();
  await expect(route(page, "/donate_target_detail").getByRole("heading", { name: far.name })).toBeVisible();
  await page.goBack();
  expect(await row.boundingBox()).toEqual(place);

  await ranking.getByRole("button", { name: "Tìm kiếm" }).click();
  await page.getByPlaceholder("Tìm kiếm").pressSequentially("  truong Ta Tong", { delay: 20 });
  await expect(ranking.getByRole("button", { name: "Xây điểm trường Tà Tổng" })).toBeInViewport();
  await page.getByPlaceholder("Tìm kiếm").fill("không có chiến dịch này");
  await expect(page.getByText("Không tìm thấy kết quả")).toBeVisible();
  expect(asked.filter((url) => url.includes("keyword="))).toHaveLength(2);
  await page.goBack();
  await expect(ranking.getByRole("heading")).toBeVisible();
  expect(await row.boundingBox()).toEqual(place);
  await page.goBack();
  await expect(strip(page, "Chiến dịch nổi bật")).toBeInViewport();

  // A tap opens a campaign without drawing the whole strip first. The keyboard finds the next ones.
  const buttons = strip(page, "Chiến dịch nổi bật").getByRole("button");
  const drawn = await buttons.count();
  await buttons.nth(2).tap();
  await route(page, "/donate_target_detail").waitFor();
  await page.goBack();
  await expect(buttons).toHaveCount(drawn);
  await buttons.nth(1).press("Tab");
  await expect.poll(() => buttons.count()).toBeGreaterThan(drawn);
});

test("without a connection a ranking says so, and loads once there is one", async ({ page }) => {
  await page.goto("/e2e/gallery.html?rankings");
  await page.route("**/search-org-individual?*", (request) => request.abort());
  await strip(page, "Tổ chức gây quỹ nổi bật").getByRole("button", { name: "Xem tất cả" }).click();
  const ranking = route(page, "/top_fundraising_list");
  await expect(ranking.getByRole("alert")).toContainText("Không có kết nối");
  await expect(page.getByRole("dialog")).toHaveCount(0); // once is enough
  await page.unroute("**/search-org-individual?*");
  await ranking.getByRole("button", { name: "Tải lại trang" }).click();
  await ranking.getByRole("button", { name: "Quỹ Nắng Ấm Vùng Cao" }).click();
  await expect(route(page, "/user_page")).toBeVisible();
});

test("a donation to a fundraiser goes to the only running campaign, to the one chosen, or to none", async ({
  page,
  world,
}) => {
  await page.goto("/e2e/gallery.html?rankings");
  const people = strip(page, "Cá nhân gây quỹ nổi bật");
  const { list } = await (await page.request.get("/api/frontend/user/top-org-individual?type=INDIVIDUAL")).json();
  const [likes, donations] = [list[0].countLike, list[0].countDonate].map((count) => count.toLocaleString("vi-VN"));
  await expect(people).toContainText(`${likes} lượt thích, ${donations} lượt ủng hộ`);
  const first = people.getByRole("button", { name: "Ủng hộ" }).first();
  const name = await people.getByRole("button").nth(1).textContent();
  const owner = world.people.find(({ fullname }) => fullname === name)!;
  const theirs = world.content.campaigns.filter((each) => each.owner === owner);
  for (const [running, opened] of [
    [2, "/choose_donate_target"],
    [1, "/donate_companion_screen"],
    [0, "/donate_companion_screen"],
  ] as const) {
    const template = theirs[0] ?? world.content.campaigns[0]!;
    for (const each of theirs) each.state = "draft";
    for (let count = 0; count < running; count++)
      world.content.campaigns.push({ ...template, id: `new-${running}-${count}`, owner, state: "running", end: null });
    await first.click();
    await expect(route(page, opened)).toBeVisible();
    await page.goBack();
    await expect(route(page, opened)).toHaveCount(0);
    for (const each of world.content.campaigns) if (each.id.startsWith("new-")) each.state = "draft";
  }
});

test("the device searches a user's campaigns, with or without accents, and those on further pages too", async ({
  page,
  world,
}) => {
  const { campaigns } = world.content;
  const template = campaigns.find(({ owner, state }) => owner.id === "3" && state === "running")!;
  for (let index = 0; index < 30; index++)
    campaigns.push({ ...template, id: `old-${index}`, name: `Giếng khoan số ${index}`, created: index, end: null });
  await page.goto("/e2e/gallery.html?campaigns");
  await page.getByRole("button", { name: "all" }).click();
  const shown = route(page, "/list_donate_target").getByRole("tabpanel", { name: "Đang diễn ra" });
  await expect(shown.getByRole("button", { name: template.name })).toBeVisible();

  await page.getByRole("button", { name: "Tìm kiếm" }).click();
  await expect(shown.getByText("Nhập tên chiến dịch cần tìm")).toBeVisible();
  const field = page.getByPlaceholder("Tìm kiếm");
  await field.fill("ao am");
  await expect(shown.getByRole("button", { name: "Áo ấm cho em đến trường Sín Chéng" }).last()).toBeInViewport();
  await field.fill("GIENG khoan so 0");
  await expect(shown.getByRole("button", { name: "Giếng khoan số 0" }).last()).toBeInViewport();
  await field.fill("giếng dầu");
  await expect(shown.getByText("Không tìm thấy kết quả")).toBeVisible();
  await page.getByRole("button", { name: "Xóa" }).click();
  await expect(shown.getByText("Nhập tên chiến dịch cần tìm")).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Danh sách chiến dịch" })).toBeVisible();

  await page.getByRole("tab", { name: "Đã kết thúc" }).click();
  await page.getByRole("tabpanel", { name: "Đã kết thúc" }).getByRole("button").first().click();
  await expect(route(page, "/donate_target_detail")).toBeVisible();
});

test("who gives anonymously or without an account shows on no card, but counts", async ({ page }) => {
  const profilePhoto = { small: { url: "/server/secret.png" } };
  await page.route("**/donate-target/top", async (request) => {
    const { list } = await (await request.fetch()).json();
    for (const campaign of list) campaign.donator = [{ id: "9", fullname: "Lan", incognito: true, profilePhoto }];
    Object.assign(list[1], { donator: [], nbDonator: 1234 });
    await request.fulfill({ json: { list } });
  });
  const seen: string[] = [];
  page.on("request", (request) => seen.push(request.url()));
  await page.goto("/e2e/gallery.html?rankings");
  await expect(strip(page, "Chiến dịch nổi bật").getByText("1.234 người đã ủng hộ")).toBeAttached();
  await page.waitForLoadState("networkidle");
  expect(seen.filter((url) => url.includes("secret"))).toEqual([]);
});

test("a campaign without a goal tells what it has, and no share of nothing", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ owner, state }) => owner.id === "3" && state === "running")!;
  campaign.targetAmount = 0;
  await page.goto("/e2e/gallery.html?campaigns");
  const card = page.getByRole("button", { name: campaign.name }).first();
  await expect(card).toContainText(/Đã nhận [\d.]+ VND/);
  await expect(card).not.toContainText("%");
  await page.getByRole("button", { name: `short: ${campaign.name}` }).click();
  await expect(route(page, "/short_detail_dnt_sc")).toContainText("Không giới hạn số tiền");
});

test("the map's short form of a campaign offers to donate until it is over", async ({ page, world }) => {
  const campaign = world.content.campaigns.find(({ owner, state }) => owner.id === "3" && state === "running")!;
  await page.goto("/e2e/gallery.html?campaigns");
  const open = page.getByRole("button", { name: `short: ${campaign.name}` });
  const sheet = route(page, "/short_detail_dnt_sc");
  await open.click();
  await sheet.getByRole("button", { name: "Ủng hộ" }).click();
  await expect(route(page, "/donate_companion_screen")).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(sheet).toHaveCount(0);

  campaign.state = "paused";
  await open.click();
  await expect(sheet.getByText("Tạm dừng")).toBeVisible();
  await expect(sheet.getByRole("button", { name: "Ủng hộ" })).toHaveCount(0);
  await sheet.getByRole("button", { name: "Xem chi tiết" }).first().click();
  const whole = route(page, "/donate_target_detail");
  await expect(whole.getByRole("heading", { name: campaign.name })).toBeVisible();
  await expect(whole.getByRole("heading", { name: "Câu chuyện" })).toBeVisible(); // it has asked for the campaign anew
  await page.goBack();
  await expect(whole).toHaveCount(0);

  campaign.deleted = true;
  await sheet.getByRole("button", { name: "Xem chi tiết" }).first().click();
  await expect(whole.getByRole("alert")).toContainText("Không tìm thấy");
  await page.goBack();
  await expect(sheet.getByRole("alert")).toContainText("Không tìm thấy");
});
