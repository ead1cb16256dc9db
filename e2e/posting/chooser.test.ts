import { readFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import sharp from "sharp";
import { expect, openApp, test } from "../app.ts";
import { becomePhone, PHONES } from "../phoneShell.ts";
import { leaveAndReturn } from "../steps.ts";

const GALLERY = "/e2e/gallery.html?chooser";

const photo = (page: Page, number: number) => page.getByRole("button", { name: new RegExp(`^Ảnh ${number} trên `) });

async function openAlbum(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: "Gần đây" }).click();
  await page.getByRole("button", { name }).click();
}

/** Gives the next file that the page asks for. */
async function give(page: Page, button: string, file: { name: string; mimeType: string; buffer: Buffer }) {
  const [picker] = await Promise.all([
    page.waitForEvent("filechooser"),
    page.getByRole("button", { name: button }).click(),
  ]);
  await picker.setFiles(file);
}

/** Wide, but to be looked at upright. */
const turned = async () => ({
  name: "turned.jpg",
  mimeType: "image/jpeg",
  buffer: await sharp({ create: { width: 800, height: 400, channels: 3, background: "#f54a00" } })
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer(),
});

const nothing = { name: "photo.jpg", mimeType: "image/jpeg", buffer: Buffer.from("no picture") };

test("several photos come in the order in which they were chosen, or a new one instead", async ({ page }) => {
  await openApp(page, GALLERY);
  await page.getByRole("button", { name: "several" }).click();
  const confirm = page.getByRole("button", { name: /^Thêm \d ảnh$/ });
  for (const number of [3, 1, 2]) await photo(page, number).click();
  await photo(page, 4).click(); // beyond the limit
  await expect(photo(page, 4)).toHaveAttribute("aria-pressed", "false");
  await photo(page, 3).click();
  await expect(photo(page, 1)).toHaveText("1");
  await expect(photo(page, 2)).toHaveText("2");

  await openAlbum(page, "Tải xuống");
  await photo(page, 5).click(); // deleted from the phone meanwhile
  await confirm.click();
  await expect(page.getByText(/Có tệp không mở được/)).toBeVisible();
  await expect(photo(page, 5)).toHaveAttribute("aria-pressed", "false");
  await photo(page, 2).click();
  await expect(confirm).toHaveText("Thêm 3 ảnh");
  await confirm.click();
  const output = page.locator("output");
  await expect(output).toHaveText("recent-0 1600 × 1200\nrecent-1 1200 × 1600\ndownloads-1 1600 × 1200");

  await page.getByRole("button", { name: "several" }).click();
  await photo(page, 1).click();
  await give(page, "Chụp ảnh", await turned());
  await expect(output).toHaveText("turned.jpg 400 × 800");
});

test("one photo is cut to the size of posters: the newest, another, a shot one", async ({ page }) => {
  await openApp(page, GALLERY);
  const open = page.getByRole("button", { name: "one" });
  const confirm = page.getByRole("button", { name: "Chọn", exact: true });
  const output = page.locator("output");
  await open.click();
  await expect(photo(page, 1)).toHaveAttribute("aria-pressed", "true");
  await openAlbum(page, "Tải xuống");
  await photo(page, 1).click(); // HEIC
  await confirm.click();
  await expect(output).toHaveText("downloads-0.jpg 1200 × 840");

  await open.click();
  await openAlbum(page, "Tải xuống");
  await expect(photo(page, 1)).toHaveAttribute("aria-pressed", "true");
  await photo(page, 3).click(); // damaged
  await confirm.click();
  const message = page.getByText("Ảnh này không đọc được");
  await expect(message).toBeVisible();
  await page.locator("[aria-live]").getByRole("button", { name: "Đóng" }).click();
  await expect(message).toHaveCount(0);
  await give(page, "Chụp ảnh", nothing);
  await expect(message).toBeVisible();
  await give(page, "Chụp ảnh", await turned());
  await expect(output).toHaveText("turned.jpg 1200 × 840");

  // What the camera made belongs to no album: the sheet starts empty.
  await open.click();
  await expect(photo(page, 1)).toHaveAttribute("aria-pressed", "false");
  await expect(confirm).toHaveCount(0);
});

test("a video comes with its first picture, from an album, a file or the camera", async ({ page }) => {
  await openApp(page, GALLERY);
  const open = page.getByRole("button", { name: "video" });
  const confirm = page.getByRole("button", { name: "Chọn", exact: true });
  const preview = page.getByRole("img", { name: "Video đã chọn" });
  const output = page.locator("output");
  const video = { name: "bien.webm", mimeType: "video/webm", buffer: await readFile("backend/data/videos/bien.webm") };
  await open.click();
  await expect(confirm).toHaveCount(0); // none is chosen by itself
  await page.getByRole("button", { name: /^Video 2 trên 12/ }).click();
  await expect(preview).toBeVisible();
  await confirm.click();
  await expect(output).toHaveText(/^video\/webm \d+\nvideos-1\.jpg \d+ × \d+$/);

  await open.click();
  await expect(preview).toBeVisible();
  await give(page, "Chọn tệp", video);
  await expect(page.getByRole("button", { name: "Thiết bị này" })).toBeVisible();
  await expect(page.getByRole("button", { name: "Video 1 trên 1" })).toHaveAttribute("aria-pressed", "true");
  await confirm.click();
  await expect(output).toHaveText(new RegExp(`^video/webm ${video.buffer.length}\nbien\\.jpg `));

  await open.click();
  await give(page, "Quay video", { ...video, name: "quay.webm" });
  await expect(output).toHaveText(/\nquay\.jpg /);
  await open.click();
  await expect(preview).toHaveCount(0);
});

for (const platform of PHONES)
  test(`a phone's own video comes with its first picture, unless it is too large (${platform})`, async ({ page }) => {
    const uri = "file:///phone/CACHE/bien.mp4";
    await becomePhone(page, {
      platform,
      answers: {
        "PhotoLibrary.requestAuthorization": { state: "authorized" },
        "PhotoLibrary.getLibrary": { assets: [], totalCount: 0, hasMore: false },
        "PhotoAlbums.open": { ids: ["7"], created: [0], total: 1 },
        "PhotoFiles.get": { uri },
        "PhotoThumbnails.get": { url: "/server/library/media/recent-0/thumbnail?size=128" },
        "Camera.checkPermissions": { camera: "granted" },
        "Camera.requestPermissions": { camera: "granted" },
        "Camera.recordVideo": { webPath: uri.replace("file://", "/_capacitor_file_") },
      },
    });
    const base64 = await readFile("backend/data/videos/bien.webm", "base64");
    const keep = (size?: number) =>
      page.evaluate(
        async ([address, content, told]) => {
          const file = new Blob([Uint8Array.from(atob(content), (sign) => sign.charCodeAt(0))], { type: "video/mp4" });
          phoneFiles.set(address, told ? Object.defineProperty(file, "size", { value: told }) : file);
        },
        [uri, base64, size] as const,
      );
    await openApp(page, GALLERY);
    const open = page.getByRole("button", { name: "video" });
    const record = page.getByRole("button", { name: "Quay video" });
    const output = page.locator("output");
    await keep();
    await open.click();
    await record.click();
    await expect(output).toHaveText(/^video\/mp4 \d+\nbien\.jpg \d+ × \d+$/);

    await keep(200 * 2 ** 20 + 1);
    await open.click();
    await record.click();
    await expect(output).toHaveText("too large");
    if (platform === "android") return;

    const choose = async () => {
      await open.click();
      await page.getByRole("button", { name: "Video 1 trên 1" }).click();
      await page.getByRole("button", { name: "Chọn", exact: true }).click();
    };
    await keep();
    await choose();
    await expect(output).toHaveText(/^video\/mp4 \d+\nbien\.jpg /);
    // Not even the phone itself copies one of which it knows the size.
    await page.evaluate((size) => Object.assign(shell.answers, { "PhotoFiles.getSize": { size } }), 200 * 2 ** 20 + 1);
    await choose();
    await expect(output).toHaveText("too large");
    expect(await page.evaluate(() => shell.calls["PhotoFiles.get"])).toHaveLength(1);
  });

test("who keeps the photos from the app picks them in the device's own way, and can allow it later", async ({
  page,
  world,
}) => {
  const { permissions } = world.switches;
  await openApp(page, GALLERY);
  const open = page.getByRole("button", { name: "several" });
  const sheet = page.getByRole("dialog", { name: "Thêm ảnh" });
  const output = page.locator("output");

  permissions.camera = "permanentlyDenied";
  await open.click();
  await page.getByRole("button", { name: "Chụp ảnh" }).click();
  await page.getByRole("dialog", { name: "Ứng dụng chưa được cấp quyền" }).getByText("Để sau").click();
  await expect(sheet).toBeVisible();
  await sheet.getByRole("button", { name: "Đóng" }).click();
  await expect(output).toHaveText("nothing");

  permissions.photos = "permanentlyDenied";
  await open.click();
  await sheet.getByRole("button", { name: "Cho phép" }).click();
  await page.getByRole("dialog", { name: "Ứng dụng chưa được cấp quyền" }).getByText("Để sau").click();
  await give(page, "Chọn tệp", await turned());
  await expect(photo(page, 1)).toHaveAttribute("aria-pressed", "true");
  permissions.photos = "granted";
  await sheet.getByRole("button", { name: "Cho phép" }).click();
  await expect(sheet.getByRole("button", { name: "Cho phép" })).toHaveCount(0);
  await page.getByRole("button", { name: "Thêm 1 ảnh" }).click();
  await expect(output).toHaveText("turned.jpg 400 × 800");
});

test("photos that were deleted while the app was away are no longer chosen", async ({ page }) => {
  await openApp(page, GALLERY);
  await page.getByRole("button", { name: "several" }).click();
  await photo(page, 1).click();
  await photo(page, 2).click();
  await page.route("**/server/library/media/recent-0", (route) => route.fulfill({ status: 404 }));
  await leaveAndReturn(page);
  await expect(page.getByRole("button", { name: "Thêm 1 ảnh" })).toBeVisible();
  await expect(photo(page, 2)).toHaveText("1");
});

test("where a new photo takes the place of another, the former one doesn't show until its picture is there", async ({
  page,
}) => {
  const asset = { fileName: "a.jpg", type: "image", width: 40, height: 30, mimeType: "image/jpeg" };
  const library = (...ids: string[]) => ({
    assets: ids.map((id) => ({ ...asset, id })),
    totalCount: ids.length,
    hasMore: false,
  });
  await becomePhone(page, {
    answers: {
      "PhotoLibrary.requestAuthorization": { state: "authorized" },
      "PhotoLibrary.getLibrary": library("image:7"),
    },
    late: ["PhotoThumbnails.get"],
  });
  await openApp(page, GALLERY);
  await page.getByRole("button", { name: "several" }).click();
  const picture = photo(page, 1).locator("img");
  await expect.poll(() => page.evaluate(() => shell.calls["PhotoThumbnails.get"]?.length)).toBe(1);
  const url = "/server/library/media/recent-0/thumbnail?size=128";
  await page.evaluate((answer) => shell.tell("PhotoThumbnails.get", answer), { url });
  await expect(picture).toHaveAttribute("src", url);

  await page.evaluate((now) => (shell.answers["PhotoLibrary.getLibrary"] = now), library("image:8", "image:7"));
  await leaveAndReturn(page);
  await expect(photo(page, 2)).toBeVisible();
  await expect(picture).not.toHaveAttribute("src");
});

test("a phone's own photos are asked for by the page, and their albums once somebody looks for them", async ({
  page,
}) => {
  const asset = { id: "image:7", fileName: "a.jpg", type: "image", width: 40, height: 30, mimeType: "image/jpeg" };
  await becomePhone(page, {
    answers: {
      "PhotoLibrary.requestAuthorization": { state: "limited" },
      "PhotoLibrary.getLibrary": { assets: [{ ...asset, albumIds: ["12"] }], totalCount: 1, hasMore: false },
      "PhotoLibrary.getAlbums": { albums: [{ id: "12", title: "Camera", assetCount: 9 }] },
      "PhotoThumbnails.get": { url: "/server/library/media/recent-0/thumbnail?size=128" },
    },
  });
  await openApp(page, GALLERY);
  // The phone's own file, not a copy of it, which wouldn't change with it.
  const { origin } = new URL(page.url());
  await page.route("**/_capacitor_content_/media/external/images/media/7", async (route) =>
    route.fulfill({ response: await route.fetch({ url: `${origin}/server/library/media/recent-0` }) }),
  );
  await page.getByRole("button", { name: "several" }).click();
  await photo(page, 1).click();
  await expect.poll(() => page.evaluate(() => shell.calls["PhotoLibrary.getAlbums"])).toBeUndefined();
  await openAlbum(page, "Camera 1");
  await expect(photo(page, 1)).toHaveAttribute("aria-pressed", "true");
  await page.getByRole("button", { name: "Thêm 1 ảnh" }).click();
  await expect(page.locator("output")).toHaveText("a.jpg 1600 × 1200");
});
