import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const field = (page: Page, label: string) => top(page).getByLabel(label);

/** Chooses a day of the next month, at the hour that the picker offers. */
async function chooseDay(page: Page, label: string, day: number): Promise<void> {
  await field(page, label).click();
  await press(page, "Tháng sau");
  await top(page)
    .getByRole("button", { name: new RegExp(`, ${day} tháng`) })
    .click();
  await press(page, "Tiếp tục");
  await press(page, "OK");
}

test("an event is created in spite of refusals, stands first in the feed, and is changed from its card", async ({
  page,
  world,
}) => {
  const { events } = world.content;
  const count = events.length;
  await openApp(page);
  await signIn(page, "nangam");
  await press(page, "Tạo mới");
  await press(page, "Tạo sự kiện");
  await press(page, "Thêm thời gian kết thúc");
  await press(page, "Đăng");
  await expect(top(page).getByText(/^Bạn chưa /)).toHaveCount(7);

  await press(page, "Chọn ảnh bìa");
  await press(page, "Chọn");
  await field(page, "Tên sự kiện").fill(events[0]!.name);
  await chooseDay(page, "Thời gian bắt đầu", 15);
  await chooseDay(page, "Thời gian kết thúc", 14);
  world.switches.faults = [{ path: "circumstance/get-category", status: 500, times: 1 }];
  await field(page, "Lĩnh vực").click();
  await top(page).getByRole("radio", { name: "Giáo dục" }).check();
  await press(page, "Chọn");
  await field(page, "Địa chỉ").click();
  await top(page).getByRole("textbox").fill("tà tổng");
  await top(page)
    .getByRole("button", { name: /^Xã Tà Tổng/ })
    .click();
  await field(page, "Nội dung sự kiện").fill("Đổi một câu chuyện lấy một cuốn sách.");
  await press(page, "Đăng");
  await expect(top(page).getByText("Thời gian kết thúc không được trước thời gian bắt đầu")).toBeVisible();
  await press(page, "Bỏ thời gian kết thúc");
  await press(page, "Đăng");
  await expect(page.getByText(/^Đã có sự kiện tên này/)).toBeVisible();
  await page.goBack();
  await tell(page, "Bỏ sự kiện này?", "Ở lại");
  await field(page, "Tên sự kiện").fill("Hội sách Tà Tổng");
  await press(page, "Đăng");
  await expect(page.getByText("Đã tạo sự kiện.")).toBeVisible();
  const card = top(page).getByRole("article").first();
  await expect(card).toContainText("Hội sách Tà Tổng");
  expect(events).toHaveLength(count + 1);

  // Until the event has been read there is no form, which would make a second one.
  const [made] = events;
  world.switches.faults = [{ path: `event/${made!.id}`, status: 500, times: 1 }];
  await card.getByRole("button", { name: "Sửa", exact: true }).click();
  await top(page)
    .getByRole("button", { name: /^Sửa sự kiện/ })
    .click();
  await expect(field(page, "Tên sự kiện")).toHaveCount(0);
  await top(page).getByRole("button", { name: "Tải lại" }).click();
  await expect(field(page, "Địa chỉ")).toHaveText(/^Xã Tà Tổng/);
  await field(page, "Tên sự kiện").fill("Hội sách vùng cao");
  await page.goBack();
  await tell(page, "Dừng chỉnh sửa?", "Ở lại");
  await press(page, "Cập nhật");
  await expect(page.getByText("Đã cập nhật sự kiện.")).toBeVisible();
  await expect(card).toContainText("Hội sách vùng cao");
  expect(events).toHaveLength(count + 1);
  expect(made).toMatchObject({ name: "Hội sách vùng cao", end: null, category: "EDUCATION" });

  // The event's own page closes with it, also when it was deleted already, as by a try whose answer got lost.
  await press(page, "“Hội sách vùng cao”");
  const remove = async (meanwhile: () => unknown) => {
    await press(page, "Sửa");
    await top(page)
      .getByRole("button", { name: /^Xóa sự kiện/ })
      .click();
    await meanwhile();
    await page.getByRole("dialog").getByRole("button", { name: "Xóa" }).click();
  };
  await remove(() => page.context().setOffline(true));
  await tell(page, "Không có kết nối mạng", "Đóng");
  await page.context().setOffline(false);
  await remove(() => (made!.deleted = true));
  await expect(page.getByText("Đã xóa sự kiện")).toBeVisible();
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
  await expect(card).not.toContainText("Hội sách vùng cao");
});
