import { commentsOf } from "../../backend/data/comments.ts";
import { answersTo } from "../../backend/data/events.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";
import { drag } from "../touch.ts";

const BOOKS = "Quầy sách 0 đồng";

test("an event is found, answered and in one's calendar, and every card shows the answer", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, "Khám phá sự kiện");
  // Lan collects no donations, and so makes no events.
  await expect(top(page).getByRole("button", { name: "Tạo sự kiện" })).toHaveCount(0);
  const cards = top(page).getByRole("article");
  const card = cards.filter({ hasText: BOOKS });
  await expect(card).toContainText("Đang diễn ra");
  await card.getByRole("button", { name: "Theo dõi", exact: true }).click();
  await expect(card).toContainText("2 người theo dõi");

  await top(page).getByRole("button", { name: "Tìm kiếm" }).click();
  await top(page).getByRole("textbox").fill("quay sach");
  await expect(cards.filter({ hasText: "Đang theo dõi" })).toHaveCount(2); // found, and in the list beneath
  await top(page).getByRole("textbox").fill("không có");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await page.goBack();
  await expect(top(page).getByRole("textbox")).toHaveCount(0);

  await top(page).getByRole("tab", { name: "Theo dõi" }).click();
  await expect(cards).toHaveCount(1);
  await top(page).getByRole("tab", { name: "Đã kết thúc" }).click();
  await expect(cards.first()).toContainText("Tổng kết mùa áo ấm");
  await expect(cards.getByRole("button", { name: "Theo dõi", exact: true })).toHaveCount(0);

  await press(page, "Sự kiện đã hưởng ứng");
  await card.getByRole("button", { name: "Đang theo dõi" }).click();
  await press(page, "Sẽ tham gia");
  await expect(card).toContainText("1 người theo dõi . 2 người sẽ tham gia");

  await press(page, "Lọc sự kiện");
  await top(page).getByLabel("Đang theo dõi").check();
  await top(page).getByLabel("Đang diễn ra").check();
  await press(page, "Quay lại");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await press(page, "Bỏ lọc Đang theo dõi");
  await expect(card).toBeVisible();
  await press(page, "Lọc sự kiện");
  await top(page).getByLabel("Sắp diễn ra").check();
  await page.goBack(); // the device's own way back chooses nothing
  await expect(top(page).getByRole("listitem")).toHaveText(["Đang diễn ra"]);
});

test("an event's page leads to who comes, and follows its comments", async ({ page, world }) => {
  const event = world.content.events.find(({ name }) => name === BOOKS)!;
  // Nobody only follows it.
  for (const [id, answer] of answersTo(event)) if (answer === "FOLLOW") answersTo(event).delete(id);
  answersTo(event).set("2", "WILL_PARTICIPATE");
  commentsOf(event).length = 0;
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, "Khám phá sự kiện");
  await press(page, `“${BOOKS}”`);
  await expect(top(page).getByRole("heading", { name: "Sự kiện liên quan" })).toBeVisible();
  await press(page, "Viết bình luận đầu tiên");
  await top(page).getByRole("textbox").fill("Mình sẽ ghé");
  await press(page, "Gửi");
  const said = top(page).getByText("Mình sẽ ghé", { exact: true });
  await said.waitFor();
  await page.goBack();
  await expect(said).toBeVisible();
  await press(page, "Xem tất cả và bình luận");
  await said.click({ force: true });
  await top(page).getByRole("button", { name: "Xóa bình luận" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Xóa" }).click();
  const thread = page.locator('[data-route="/comment_screen"]'); // also beneath the dialog, which takes a moment to go
  await expect(thread.getByText("Mình sẽ ghé", { exact: true })).toHaveCount(0);
  await page.goBack();
  await expect(top(page).getByRole("button", { name: "Viết bình luận đầu tiên" })).toBeVisible();
  await expect(said).toHaveCount(0);

  await press(page, "Người hưởng ứng");
  await top(page).getByRole("tab", { name: "Người tham gia" }).click();
  const people = top(page).getByRole("tabpanel", { name: "Người tham gia" });
  await expect(people.getByRole("heading")).toHaveText("Danh sách (2)");
  await top(page).getByRole("button", { name: "Tìm kiếm" }).click();
  await expect(people).toContainText("Nhập tên để tìm người hưởng ứng");
  await top(page).getByRole("textbox").fill("quân");
  await expect(people.getByRole("button", { name: /@quan/ }).last()).toBeVisible();
  // The other tab has a search of its own.
  await top(page).getByRole("tab", { name: "Người theo dõi" }).click();
  await expect(top(page).getByRole("heading", { name: "Người hưởng ứng" })).toBeVisible();
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/event_detail");

  // What the list has told of it stays whatever goes wrong, unless it is gone.
  world.switches.faults = [
    { path: `event/${event.id}`, status: 400, body: { code: 1, error_code: "busy" }, times: 1 },
    { path: "event/search", status: 500, times: 1 },
  ];
  await page.goBack();
  await press(page, `“${BOOKS}”`);
  await expect(top(page)).toContainText("Giới thiệu");
  await expect.poll(() => world.switches.faults).toEqual([]);
  await drag(page, [200, 200], [200, 600]);
  await expect(top(page).getByRole("heading", { name: "Sự kiện liên quan" })).toBeVisible();
  await page.context().setOffline(true);
  await press(page, "Theo dõi");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await page.context().setOffline(false);
  event.end = Date.now() - 1000;
  await press(page, "Theo dõi");
  await expect(page.getByText("Sự kiện đã kết thúc rồi.")).toBeVisible();
  await expect(top(page).getByRole("button", { name: "Theo dõi", exact: true })).toHaveCount(0);
  await page.goBack();
  event.deleted = true;
  await press(page, `“${BOOKS}”`);
  await expect(top(page).getByRole("alert")).toContainText("Không tìm thấy");
  await press(page, "Quay lại");
  await expect(top(page)).toHaveAttribute("data-route", "/DiscoverEventScreen");
  await expect(top(page).getByRole("button", { name: `“${BOOKS}”` })).toHaveCount(0);
});

test("the events near somebody show once they allow their position", async ({ page, context }) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, "Khám phá sự kiện");
  await page.evaluate(() => {
    const query = navigator.permissions.query.bind(navigator.permissions);
    navigator.permissions.query = async () => {
      navigator.permissions.query = query;
      throw new Error("It can't be asked now");
    };
  });
  await top(page).getByRole("tab", { name: "Gần tôi" }).click();
  await expect(top(page)).toContainText("Không tìm được vị trí của bạn.");
  await press(page, "Thử lại");
  await expect(top(page)).toContainText("Bạn chưa cấp quyền truy cập vị trí cho ứng dụng.");
  await context.grantPermissions(["geolocation"]);
  await context.setGeolocation({ latitude: 10.76, longitude: 106.66 });
  await press(page, "Cấp quyền");
  await expect(top(page).getByRole("article").first()).toContainText("Mái nhà không dột");
});
