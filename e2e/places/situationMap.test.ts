import type { Locator, Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, refusePosition, tell, top } from "../steps.ts";
import { drag, move, tapTwice } from "../touch.ts";

const HA_NOI = { latitude: 21.028, longitude: 105.84 };

async function openMap(page: Page): Promise<void> {
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Bản đồ" }).click();
}

/** So many milliseconds after a tap, another one at the same place is no longer the second of a double tap. */
const PAUSE = 650;

/** Waits until the map has arrived where it goes, with what stands on it, and as long as people do before they go on. */
async function rest(marker: Locator): Promise<void> {
  let [last, since] = ["", 0];
  const isStill = async () => {
    const place = JSON.stringify(await marker.boundingBox());
    if (place !== last) [last, since] = [place, Date.now()];
    return Date.now() - since > PAUSE;
  };
  await expect.poll(isStill).toBe(true);
}

/** Taps what stands on the map, where others may reach over its middle. */
async function tap(marker: Locator): Promise<void> {
  await rest(marker);
  await marker.click({ force: true });
}

const bubble = (page: Page, name: string) => page.getByRole("button", { name: new RegExp(`^${name}: .* chiến dịch$`) });
const searchBox = (page: Page, text: string) => page.getByRole("button", { name: text, exact: true });

test.describe("where the position stays unknown", () => {
  test.beforeEach(({ page }) => refusePosition(page));

  test("bubbles lead from provinces to districts and to single campaigns", async ({ page }) => {
    await openMap(page);
    await bubble(page, "Hà Nội").click({ trial: true }); // its small neighbours don't hide it
    await tap(bubble(page, "Lai Châu"));
    await tap(bubble(page, "huyện Sìn Hồ"));
    await tap(page.getByRole("button", { name: "Bếp bán trú Phìn Hồ đỏ lửa cả năm" }));
    await expect(searchBox(page, "Bếp bán trú Phìn Hồ đỏ lửa cả năm")).toBeAttached();
    const card = page.getByRole("dialog", { name: "Bếp bán trú Phìn Hồ đỏ lửa cả năm" });
    await card.getByRole("button", { name: /^Xem chiến dịch quanh đây \(\d+\)$/ }).click();
    await expect(top(page).getByRole("heading", { name: "Chiến dịch quanh đây" })).toBeVisible();
    await expect(top(page).getByText("Bếp bán trú Phìn Hồ")).toHaveCount(0);
    await expect(top(page).getByText("Bữa trưa có thịt cho học sinh Phìn Hồ")).toBeVisible();
    await press(page, "Quay lại");
    await page.touchscreen.tap(195, 100); // beside the card
    await expect(card).toHaveCount(0);
    await expect(searchBox(page, "Tìm chiến dịch, địa điểm")).toBeVisible();
  });

  test("what didn't come for lack of a connection comes by itself once there is one", async ({ page }) => {
    await openMap(page);
    await rest(bubble(page, "Lai Châu"));
    await page.context().setOffline(true);
    await press(page, "Giáo dục");
    await press(page, "Hủy"); // doesn't want to try again now
    await expect(bubble(page, "Lai Châu")).toHaveCount(0);
    await page.context().setOffline(false);
    await expect(bubble(page, "Lai Châu")).toBeVisible();
  });

  test("a map that gets larger shows what belongs to its new edges", async ({ page }) => {
    await openMap(page);
    await rest(bubble(page, "Cà Mau"));
    await page.setViewportSize({ width: 390, height: 400 }); // as with a keyboard, or a turned phone
    await press(page, "Giáo dục");
    await rest(bubble(page, "Nghệ An"));
    await expect(bubble(page, "Cà Mau")).toHaveCount(0);
    await page.setViewportSize({ width: 390, height: 844 });
    await expect(bubble(page, "Cà Mau")).toBeVisible();
  });

  test("two fingers bring the markers that belong to where they leave the map", async ({ page }) => {
    await openMap(page);
    await tap(bubble(page, "Nghệ An"));
    await rest(bubble(page, "thành phố Vinh"));
    await move(page, { from: [195, 250], to: [195, 390] }, { from: [195, 600], to: [195, 460] });
    await expect(bubble(page, "Nghệ An")).toBeVisible();
    await expect(bubble(page, "thành phố Vinh")).toHaveCount(0);
  });
});

test("whoever passes over the map is asked for their position when they come back, not on the next page", async ({
  page,
}) => {
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = (_found, refused) => refused?.({} as GeolocationPositionError);
  });
  let arrive = () => {};
  const isLeft = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/\/SituationMapScreen/, async (route) => {
    await isLeft;
    await route.continue();
  });
  await openMap(page);
  const navigation = page.getByRole("navigation");
  await navigation.getByRole("button", { name: "Trang chủ" }).click();
  arrive();
  await expect(page.locator('img[src*="/api/tm/"]').first()).toBeAttached();
  const question = page.getByRole("dialog", { name: "Ứng dụng chưa được cấp quyền" });
  await expect(question).toHaveCount(0);
  await navigation.getByRole("button", { name: "Bản đồ" }).click();
  await press(page, "Để sau");
  await expect(bubble(page, "Hà Nội")).toBeVisible(); // the map had no size before
});

test.describe("around the user", () => {
  test.use({ geolocation: HA_NOI, permissions: ["geolocation"] });

  test("what is near is counted, until the map is moved", async ({ page }) => {
    await openMap(page);
    const pill = page.getByRole("button", { name: /^\d+ chiến dịch quanh đây$/ });
    const number = Number.parseInt(await pill.innerText(), 10);
    await pill.click();
    await expect(top(page).getByText(`${number} chiến dịch`, { exact: true })).toBeVisible();
    await press(page, "Quay lại");
    await drag(page, [195, 500], [195, 350]);
    await expect(pill).toHaveCount(0);
    await press(page, "Vị trí của tôi");
    await expect(pill).toBeVisible();
  });

  test("a quick second tap among crowded markers doesn't close the card that the first has opened", async ({
    page,
    world,
  }) => {
    const { campaigns } = world.content;
    world.nationwide.campaigns.length = 0;
    const [one, other] = campaigns.splice(0, campaigns.length, campaigns[0]!, campaigns[1]!);
    const { latitude: lat, longitude: lng } = HA_NOI;
    Object.assign(one!, { name: "Bữa cơm", place: { ...one!.place, lat, lng: lng - 0.003 } });
    Object.assign(other!, { name: "Tủ sách", place: { ...other!.place, lat, lng: lng + 0.003 } }); // 35 px beside it
    await openMap(page);
    for (const [name, side] of [
      ["Bữa cơm", 1],
      ["Tủ sách", -1],
    ] as const) {
      const marker = page.getByRole("button", { name, exact: true });
      await rest(marker);
      const { x, y, width, height } = (await marker.boundingBox())!;
      // What reacts to a thumb beside the one reaches over the edge of the other.
      await tapTwice(page, [x + width / 2 + side * 15, y + height / 2]);
      const card = page.getByRole("dialog", { name });
      await expect(card).toBeInViewport({ ratio: 1 });
      await tapTwice(page, [195, 100]); // beside the card
      await expect(card).toHaveCount(0);
    }
  });

  test("who reads about somebody in need isn't disturbed when the app looks again and the server is in trouble", async ({
    page,
    world,
  }) => {
    const { situations } = world.content;
    world.nationwide.situations.length = 0;
    const [someone] = situations.splice(0, situations.length, situations[0]!);
    Object.assign(someone!.place, { lat: HA_NOI.latitude, lng: HA_NOI.longitude });
    await openMap(page);
    await press(page, "Chọn lớp bản đồ");
    await press(page, "Hoàn cảnh");
    const marker = page.getByRole("button", { name: someone!.humanityName });
    await rest(marker);
    const navigation = page.getByRole("navigation");
    await navigation.getByRole("button", { name: "Trang chủ" }).click();
    world.switches.faults = [{ path: "", status: 504 }];
    await top(page).getByRole("button", { name: "Thích", exact: true }).first().click();
    await tell(page, "Không có kết nối mạng", "Đóng");

    await navigation.getByRole("button", { name: "Bản đồ" }).click();
    const answer = () => page.waitForResponse(new RegExp(`circumstance/${someone!.id}$`));
    world.switches.faults.unshift({ path: "circumstance" });
    const arrival = answer();
    await tap(marker);
    await arrival;
    world.switches.faults.unshift({ path: `circumstance/${someone!.id}`, status: 504 });
    for (let look = 0; look < 2; look++) {
      const refusal = answer();
      await page.evaluate(() => dispatchEvent(new Event("online")));
      await refusal;
    }
    await expect(page.getByRole("dialog", { name: "Đã có lỗi xảy ra" })).toHaveCount(0);
  });

  test("a search finds campaigns and addresses while one types, and lists all for a whole word", async ({ page }) => {
    await openMap(page);
    await searchBox(page, "Tìm chiến dịch, địa điểm").click();
    const field = top(page).getByRole("textbox");
    await field.fill("Phìn Hồ");
    await expect(top(page).getByRole("listitem")).toHaveText([/Phìn Hồ/, /Phìn Hồ/, /Phìn Hồ/, /Xã Phìn Hồ/]);
    await top(page).getByRole("button", { name: "Xã Phìn Hồ, Huyện Sìn Hồ, Lai Châu" }).last().click();
    await expect(page.getByRole("dialog", { name: /^Xã Phìn Hồ/ })).toBeVisible();
    await page.touchscreen.tap(195, 100);
    await expect(page.getByRole("button", { name: "Bếp bán trú Phìn Hồ đỏ lửa cả năm" })).toBeAttached();

    await searchBox(page, "Xã Phìn Hồ, Huyện Sìn Hồ, Lai Châu").first().click(); // before its marker
    await field.fill("bữa cơm");
    await field.press("Enter");
    const results = page.getByRole("dialog", { name: /^Kết quả tìm kiếm \(\d+\)$/ });
    await expect(results.getByRole("button", { name: /^Bữa cơm/ }).first()).toBeVisible();
    await page.touchscreen.tap(195, 100);
    await expect(results).toHaveCount(0);
    await press(page, "Xóa");
    await expect(searchBox(page, "Tìm chiến dịch, địa điểm")).toBeVisible();
  });

  test("relief shows what is urgent alone, and the map keeps its place while another tab shows", async ({ page }) => {
    await openMap(page);
    await press(page, "Cứu trợ");
    await expect(page.getByRole("button", { name: "Giáo dục" })).toHaveCount(0);
    await page.getByRole("button", { name: /^\d+ chiến dịch khẩn cấp$/ }).click();
    await expect(top(page).getByRole("heading", { name: "Chiến dịch khẩn cấp" })).toBeVisible();
    await press(page, "Quay lại");
    await press(page, "Cứu trợ");
    await press(page, "Giáo dục");
    await expect(bubble(page, "Lai Châu")).toBeVisible();
    const navigation = page.getByRole("navigation");
    await navigation.getByRole("button", { name: "Trang chủ" }).click();
    await navigation.getByRole("button", { name: "Bản đồ" }).click();
    await expect(bubble(page, "Lai Châu")).toBeVisible();
    await press(page, "Chọn lớp bản đồ");
    await press(page, "Hoàn cảnh");
    await expect(page.getByRole("button", { name: /^Lai Châu: .* hoàn cảnh$/ })).toBeVisible();
    await expect(page.getByRole("button", { name: "Cứu trợ" })).toHaveCount(0);
  });
});
