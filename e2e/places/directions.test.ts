import type { Page } from "@playwright/test";
import { fillComments } from "../../backend/data/fillComments.ts";
import type { Situation } from "../../backend/data/situations.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, refusePosition, top } from "../steps.ts";

const HA_NOI = { latitude: 21.02, longitude: 105.84 };

const start = (page: Page) => top(page).getByRole("button", { name: "Nhập địa chỉ" });
const length = (page: Page) => top(page).getByRole("status").filter({ hasText: / k?m$/ });

/** Opens a situation on a map of its own. */
async function openOwnMap(page: Page, { humanityName }: Situation): Promise<void> {
  await openApp(page, "/e2e/gallery.html?situations");
  await press(page, "find on the map");
  await top(page).getByPlaceholder("Tên người hoặc gia đình").fill(humanityName);
  await press(page, "Áp dụng");
  await top(page).getByRole("button", { name: /,/ }).first().click();
}

test("a situation's own map tells what people say, and leads to those nearby and to each of them", async ({
  page,
  context,
  world,
}) => {
  await context.grantPermissions(["geolocation"]);
  await context.setGeolocation(HA_NOI);
  const { situations } = world.content;
  const [one, other] = situations.splice(0, situations.length, situations[0]!, situations[1]!);
  Object.assign(one!, { humanityName: "Bà Tư", title: "Bà Tư sống một mình" });
  Object.assign(other!, {
    humanityName: "Ông Năm",
    title: "Nhà ông Năm bị lũ cuốn",
    place: { ...one!.place, lat: one!.place.lat! + 0.03 },
  });
  fillComments(one!, 3);
  fillComments(other!, 0);

  await openOwnMap(page, one!);
  await expect(top(page)).toContainText("Bà Tư sống một mình");
  world.switches.faults = [{ path: "comment", status: 500, times: 1 }];
  await press(page, "Xem 3 bình luận");
  await press(page, "Tải lại trang");
  await expect(top(page)).toContainText("Lời thứ 2");
  await expect(top(page).getByRole("textbox")).toHaveCount(0);
  await page.goBack();

  const marker = top(page).getByRole("button", { name: "Ông Năm" });
  await expect(marker).toHaveCount(0);
  await press(page, "1 hoàn cảnh quanh đây");
  await expect(top(page)).toContainText("1 địa chỉ");
  await page.goBack();
  await marker.click();
  await expect(top(page)).toContainText("Nhà ông Năm bị lũ cuốn");
  await expect(top(page).getByRole("button", { name: /bình luận/ })).toHaveCount(0);

  await press(page, "Chỉ đường");
  await expect(start(page)).toHaveText("Vị trí của bạn");
  await expect(length(page)).toBeVisible();
  await start(page).click();
  await expect(top(page).getByRole("button", { name: "Vị trí của tôi" })).toBeVisible();
});

test("the way to a campaign starts where one says, and tells its length and steps for each vehicle", async ({
  page,
  world,
}) => {
  await refusePosition(page);
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Bản đồ" }).click();
  for (const name of [/^Lai Châu: /, /^huyện Sìn Hồ: /, "Bếp bán trú Phìn Hồ đỏ lửa cả năm"])
    await top(page).getByRole("button", { name }).click({ force: true }); // others may reach over its middle
  await press(page, "Chỉ đường");

  await press(page, "Xem chi tiết đường đi");
  await expect(top(page)).toContainText("Bạn chưa chọn điểm xuất phát");
  world.switches.faults = [{ path: "/api/route", status: 500, times: 1 }];
  await start(page).click();
  await expect(top(page).getByRole("button", { name: "Vị trí của tôi" })).toHaveCount(0);
  await top(page).getByPlaceholder("Nhập vị trí").fill("Ta Tong");
  await press(page, "Xã Tà Tổng, Huyện Mường Tè, Lai Châu");
  await top(page).getByRole("button", { name: "Để sau" }).click();
  await expect(top(page)).not.toContainText("Bạn chưa chọn điểm xuất phát");
  await press(page, "Đi ô tô");
  await expect(length(page)).toBeVisible();

  await press(page, "Xem chi tiết đường đi");
  const steps = top(page).getByRole("listitem");
  await expect(steps.first()).toHaveText("Điểm xuất phátXã Tà Tổng, Huyện Mường Tè, Lai Châu");
  await expect(steps.nth(1)).toContainText(/^[\d.]+ k?mĐi theo /);
  await expect(steps.last()).toContainText("Điểm đến");
  await press(page, "Quay lại");

  await press(page, "Đi bộ"); // nobody walks that far
  await expect(length(page)).toHaveCount(0);
  await press(page, "Xem chi tiết đường đi");
  await expect(page.getByText("Chưa tìm được đường đi đến đây.")).toBeVisible();
});
