import { expect, openApp, test } from "../app.ts";
import { becomePhone, PHONES } from "../phoneShell.ts";
import { drag, move } from "../touch.ts";

const GALLERY = "/e2e/gallery.html?maps";

test("an address is found while it is typed, and stands on the small map", async ({ page, world }) => {
  await openApp(page, GALLERY);
  await page.getByRole("button", { name: "address", exact: true }).click();
  const field = page.getByRole("textbox", { name: "Nhập địa chỉ" });
  await expect(field).toBeFocused();

  await field.fill("không có ở đâu");
  await page.setViewportSize({ width: 360, height: 350 }); // what the keyboard of a small phone leaves
  await expect(page.getByText("Không tìm thấy kết quả")).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });
  world.switches.faults = [{ path: "/api/search", status: 500, times: 1 }];
  await field.fill("12 Lê Lợi, Huế");
  await page.getByRole("alert").getByRole("button", { name: "Tải lại trang" }).click();
  await page.getByRole("button", { name: /^12 Lê Lợi,.* Thành phố Huế/ }).click();

  const map = page.getByRole("region", { name: "Vị trí trên bản đồ" });
  const [place, pin] = [await map.boundingBox(), map.locator('img[width="24.5"]')];
  await expect.poll(async () => (await pin.boundingBox())?.x).toBeCloseTo(place!.x + place!.width / 2 - 12, -1);
  await expect.poll(async () => (await pin.boundingBox())?.y).toBeCloseTo(place!.y + place!.height / 2 - 32, -1);

  // Left without a choice, the place stays.
  await page.getByRole("button", { name: "address", exact: true }).click();
  await expect(field).toHaveValue(/^12 Lê Lợi,.* Thừa Thiên Huế$/);
  await page.getByRole("button", { name: "Quay lại" }).click();
  await expect(page.getByRole("status")).toContainText("12 Lê Lợi");
});

test("the small map begins where the user is, when the app may know", async ({ page, context }) => {
  await context.grantPermissions(["geolocation"]);
  await context.setGeolocation({ latitude: 16.06, longitude: 108.214 });
  const aroundDaNang = page.waitForRequest(/\/api\/tm\/10\/819\/465\.png/);
  await openApp(page, GALLERY);
  await aroundDaNang;
});

for (const platform of PHONES)
  test(`a phone is watched until it tells where it is, and no longer (${platform})`, async ({ page }) => {
    const allowed = { location: "granted", coarseLocation: "granted" };
    await becomePhone(page, { platform, answers: { "Geolocation.checkPermissions": allowed } });
    const aroundDaNang = page.waitForRequest(/\/api\/tm\/10\/819\/465\.png/);
    await openApp(page, GALLERY);
    const calls = (method: string) => page.evaluate((name) => shell.calls[name]?.length ?? 0, `Geolocation.${method}`);
    await expect.poll(() => calls("watchPosition")).toBe(1);
    expect(await calls("clearWatch")).toBe(0);
    await page.evaluate(() => {
      const coords = { latitude: 16.06, longitude: 108.214, accuracy: 3000 };
      shell.tell("Geolocation.watchPosition", { timestamp: Date.now(), coords });
    });
    await aroundDaNang;
    await expect.poll(() => calls("clearWatch")).toBe(1);
  });

test("a map asks again for its code on request, and for its pictures by itself, but not for ever", async ({ page }) => {
  await page.clock.install();
  await page.route(/\/drawMap/, (route) => route.abort());
  const asked: string[] = [];
  await page.route(/\/api\/tm\//, (route, request) => {
    const url = request.url();
    const isRefused = !asked.includes(url) || url === asked[0];
    asked.push(url);
    return isRefused ? route.fulfill({ status: 500 }) : route.continue();
  });
  await openApp(page, GALLERY);
  const again = page.getByRole("button", { name: "Thử lại" }).first();
  await expect(again).toBeVisible();
  await page.unroute(/\/drawMap/);
  await again.click();
  const map = page.getByRole("region", { name: "Vị trí trên bản đồ" });
  await expect(map.locator(".leaflet-tile-loaded").first()).toBeVisible();

  for (let minute = 0; minute < 30; minute++) {
    await page.clock.fastForward(60_000);
    await page.evaluate(() => fetch("/server/"));
  }
  const tries = asked.filter((url) => url === asked[0]);
  expect(tries.length).toBeGreaterThan(2);
  expect(tries.length).toBeLessThan(8);
});

test("a map tells once where fingers have left it, and nothing of the app's own moves", async ({ page }) => {
  await openApp(page, GALLERY);
  const map = page.getByRole("region", { name: "Việt Nam" });
  await map.scrollIntoViewIfNeeded();
  await expect(map.locator("img").first()).toBeVisible();
  const { x, y, width, height } = (await map.boundingBox())!;
  const [middle, centre] = [x + width / 2, y + height / 2];
  const told = page.getByRole("list", { name: "rests" }).getByRole("listitem");

  await page.getByRole("button", { name: "go to Huế" }).dispatchEvent("click");
  await expect(map.locator('img[src*="/api/tm/13/"]').first()).toBeVisible();
  await drag(page, [middle, centre], [middle, centre - 100]);
  await expect(told).toHaveText([/^16\.4\d+ 107\.5\d+ 13$/]);

  await move(
    page,
    { from: [middle, centre - 100], to: [middle, centre - 40] },
    { from: [middle, centre + 100], to: [middle, centre + 40] },
  );
  await expect(told).toHaveText([/ 13$/, /^16\.4\d+ 107\.5\d+ 11\.\d+$/]);
});
