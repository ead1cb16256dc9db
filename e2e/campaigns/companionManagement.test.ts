import type { Page } from "@playwright/test";
import { companionsOf } from "../../backend/data/companions.ts";
import { giftsOf } from "../../backend/data/gifts.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const REASON = "Chiến dịch đã đủ người đồng hành, hẹn bạn ở dịp khác nhé!";

const campaignOf = ({ content }: World, id: string) => content.campaigns.find((each) => each.id === id)!;

async function openFromMenu(page: Page, name: string): Promise<void> {
  await page.getByRole("navigation").getByRole("button").last().click();
  await press(page, name);
}

/** Somebody's row in the list that shows. */
const row = (page: Page, name: string) =>
  top(page).locator("div:has(> button)").filter({ hasText: name }).filter({ visible: true }).first();

test("an owner accepts one, refuses another with a reason and ends with a third, in the place where they read", async ({
  page,
  world,
}) => {
  const waiting = companionsOf(campaignOf(world, "c2")).filter(({ decided }) => decided === 1);
  const nameOf = (at: number) => world.person(waiting[at]!.personId)!.fullname;
  await openApp(page);
  await signIn(page, "nangam");
  await openFromMenu(page, "Chiến dịch có người đồng hành");
  await top(page)
    .getByRole("button", { name: /Tà Tổng/ })
    .click();
  await expect(top(page).getByRole("tab")).toHaveText(["Chờ duyệt(200)", "Đang đồng hành(1)"]);

  const search = top(page).getByRole("textbox", { name: "Tìm người đồng hành" }).filter({ visible: true });
  await search.fill(` ${nameOf(120)} `);
  await expect(row(page, nameOf(120))).toBeVisible();
  await expect(search).toBeInViewport();
  await search.fill("không ai tên thế này");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await search.fill("");
  await expect(row(page, nameOf(0))).toBeVisible();

  world.switches.faults = [{ path: `companion/${waiting[0]!.id}/update-status`, status: 500, times: 1 }];
  await row(page, nameOf(0)).getByRole("button", { name: "Xác nhận" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Để sau" }).click();
  await expect(row(page, nameOf(0))).toBeVisible();
  await row(page, nameOf(0)).getByRole("button", { name: "Xác nhận" }).click();
  await expect(top(page).getByRole("tab")).toHaveText(["Chờ duyệt(199)", "Đang đồng hành(2)"]);

  await row(page, nameOf(1)).getByRole("button", { name: "Từ chối đồng hành" }).click();
  const dialog = page.getByRole("dialog", { name: "Từ chối đồng hành" });
  const refuse = dialog.getByRole("button", { name: "Từ chối", exact: true });
  await dialog.getByRole("textbox").fill(REASON.slice(0, 49));
  await expect(refuse).toBeDisabled();
  await page.goBack();
  await dialog.getByRole("textbox").fill(REASON);
  world.switches.faults = [{ path: `companion/${waiting[1]!.id}/update-status`, status: 500, times: 1 }];
  await refuse.click();
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await expect(dialog.getByRole("textbox")).toHaveValue(REASON);
  await refuse.click();
  await expect(top(page).getByRole("tab")).toHaveText(["Chờ duyệt(198)", "Đang đồng hành(2)"]);
  expect(waiting[1]).toMatchObject({ decided: 4, reason: REASON });

  await top(page)
    .getByRole("tab", { name: /Đang đồng hành/ })
    .click();
  await row(page, nameOf(0)).getByRole("button", { name: "Dừng đồng hành" }).click();
  await page.getByRole("dialog").getByRole("textbox").fill(REASON);
  await page.getByRole("dialog").getByRole("button", { name: "Dừng đồng hành" }).click();
  await expect(top(page).getByRole("tab")).toHaveText(["Chờ duyệt(198)", "Đang đồng hành(1)"]);
  await expect(row(page, nameOf(0))).toHaveCount(0);
});

test("automatic acceptance takes all who wait after a question, and the menu's list knows at once", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await openFromMenu(page, "Chiến dịch có người đồng hành");
  const campaign = top(page).getByRole("button", { name: /Tà Tổng/ });
  await expect(campaign).toContainText("Có 1 tài khoản đồng hành");
  world.switches.faults = [{ path: "companion/", status: 500 }];
  await campaign.click();
  await expect(top(page).getByRole("alert")).toBeVisible();
  world.switches.faults = [];
  await press(page, "Tải lại trang");

  const automatic = top(page).getByRole("switch", { name: "Tự động duyệt người đồng hành" });
  await automatic.click();
  await page.getByRole("dialog").getByRole("button", { name: "Hủy" }).click();
  await expect(automatic).not.toBeChecked();
  await automatic.click();
  await page.getByRole("dialog").getByRole("button", { name: "Đồng ý" }).click();
  await expect(automatic).toBeChecked();
  await expect(top(page).getByRole("heading", { name: "Đang đồng hành(201)" })).toBeVisible();
  await expect(top(page).getByRole("tab")).toHaveCount(0);
  await page.goBack();
  await expect(campaign).toContainText("Có 201 tài khoản đồng hành");
});

test("a campaign without a goal shows who has collected for it", async ({ page, world }) => {
  campaignOf(world, "c2").targetAmount = 0;
  await openApp(page);
  await signIn(page, "nangam");
  await openFromMenu(page, "Chiến dịch có người đồng hành");
  await top(page).getByRole("tab", { name: "Đã kết thúc" }).click();
  await top(page)
    .getByRole("button", { name: /Tà Tổng/ })
    .click();
  await expect(top(page).getByRole("heading", { name: "Đã kết thúc(4)" })).toBeVisible();
  await expect(top(page).getByText(/^Đã kêu gọi/)).toHaveCount(4);
});

test("who deletes a campaign from among its companions comes back to the other campaigns", async ({ page, world }) => {
  giftsOf(campaignOf(world, "c2")).length = 0;
  await openApp(page);
  await signIn(page, "nangam");
  await openFromMenu(page, "Chiến dịch có người đồng hành");
  const campaign = top(page).getByRole("button", { name: /Tà Tổng/ });
  await campaign.click();
  await expect(top(page)).toHaveAttribute("data-route", "/list-companion-sc");
  await campaign.click();
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  await top(page).getByRole("button", { name: "Sửa", exact: true }).first().click(); // its events have one as well
  await top(page).getByText("Xóa", { exact: true }).click(); // the date beside it has such a button, too
  // The server refuses, as it is deleted already: on another device, or by a try whose answer got lost.
  campaignOf(world, "c2").deleted = true;
  await page.getByRole("dialog").getByRole("button", { name: "Xóa" }).click();
  await expect(page.getByText("Đã xóa chiến dịch")).toBeVisible();
  await expect(top(page)).toHaveAttribute("data-route", "/list-accompany-donate-target-sc");
  await expect(top(page).getByRole("button", { name: /Sín Chéng/ })).toBeVisible();
  await expect(campaign).toHaveCount(0);
});

test("who manages urgent campaigns orders, finds and marks them, on the card and on the campaign's page", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "ha");
  await openFromMenu(page, "Chiến dịch khẩn cấp");
  const cards = top(page).getByRole("article");
  const newest = await cards.first().getByRole("button").first().textContent();
  await press(page, "Mới nhất");
  await page.getByRole("radio", { name: "Cũ nhất" }).check();
  await press(page, "Chọn");
  await expect(cards.first()).not.toContainText(newest!);

  await press(page, "Tìm kiếm");
  await expect(top(page).getByRole("button", { name: "Cũ nhất" })).toBeVisible();
  await top(page).getByRole("textbox").fill(newest!);
  await expect(cards).toHaveCount(1);
  const mark = top(page).getByRole("switch", { name: "Chiến dịch khẩn cấp" });
  const campaign = world.content.campaigns.find(({ name }) => name === newest)!;
  const before = campaign.urgent;
  await mark.click();
  await expect(mark).toBeChecked({ checked: !before });
  giftsOf(campaign).unshift({ ...giftsOf(campaign)[0]!, id: "newest", amount: 70_000_000, paid: true });
  await press(page, newest!);
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  await expect(mark).toBeChecked({ checked: !before });
  await mark.click();
  await expect(mark).toBeChecked({ checked: before });
  const raised = await top(page)
    .getByText(/^\d\S* VND$/)
    .last()
    .textContent();
  await page.goBack();
  await expect(mark).toBeChecked({ checked: before });
  await expect(cards).toContainText(raised!);
});

test("a person's page shows what they accompany, and only themselves what still waits", async ({ page, world }) => {
  for (const id of ["c1", "c2", "c8"]) {
    const theirs = companionsOf(campaignOf(world, id));
    const isWaiting = id === "c8";
    const now = Date.now();
    const [personId, reason] = ["1", null];
    const accepted = isWaiting ? null : now;
    const decided = isWaiting ? 1 : 2;
    theirs.push({
      id: `${id}-lan`,
      personId,
      created: now,
      updated: now,
      targetAmount: 1e6,
      accepted,
      decided,
      reason,
    });
  }
  await openApp(page);
  await signIn(page, "lan");
  for (const [who, tabs] of [
    ["lan", ["Chờ duyệt", "Đang đồng hành", "Đã kết thúc"]],
    ["quan", ["Đang đồng hành", "Đã kết thúc"]],
  ] as const) {
    if (who !== "lan") {
      await page.evaluate(() => localStorage.clear());
      await openApp(page);
      await signIn(page, who);
    }
    await page.goto("/user/lan");
    await expect(top(page).getByRole("heading", { name: "Chiến dịch đồng hành (2)" })).toBeVisible();
    const theirs = top(page).locator("section").filter({ hasText: "Chiến dịch đồng hành" });
    await theirs.getByRole("button", { name: "Xem tất cả" }).click();
    await expect(top(page).getByRole("tab")).toHaveText([...tabs]);
    await expect(top(page).getByRole("button", { name: /Đồng hành cùng/ })).toHaveCount(who === "lan" ? 1 : 2);
  }

  // What one has read on a companion's page, the list says too.
  const campaign = campaignOf(world, "c1");
  const shown = top(page).getByRole("button", { name: campaign.name });
  await expect(shown).toContainText("Đã nhận 0 VND");
  giftsOf(campaign).unshift({
    ...giftsOf(campaign)[0]!,
    id: "new",
    amount: 200_000,
    companionId: "c1-lan",
    paid: true,
  });
  await shown.click();
  await expect(top(page)).toHaveAttribute("data-route", "/companion_companion_screen");
  await expect(top(page).getByText("200.000 VND")).toBeVisible();
  await page.goBack();
  await expect(shown).toContainText("Đã nhận 200.000 VND");
});
