/*
 * Sends photos through the cropping frame, the photo fields of a form, the picker for posts and
 * the profile page, then checks what comes out. The first four tests use a gallery page whose
 * query picks the part to show; the last uses the app itself and looks into `world` for what the
 * server received. Where the chosen section matters, the photo is a picture of coloured quarters,
 * and the colours near the result's corners tell which part was kept and which way up it lies.
 * `sharp` both makes the test photos and reads the results.
 */
import { readFile } from "node:fs/promises";
import type { Locator, Page } from "@playwright/test";
import sharp, { type Sharp } from "sharp";
import { expect, openApp, signIn, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { press, tell, top } from "../steps.ts";
import { drag, move } from "../touch.ts";

/**
 * Red upper left and lower right, lime upper right, blue lower left. No turn by 90 or 180 degrees
 * other than the right one puts lime and blue where they belong.
 */
const QUARTERS = `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="1200"><rect width="900" height="1200" fill="red"/>
  <rect x="450" width="450" height="600" fill="lime"/><rect y="600" width="450" height="600" fill="blue"/></svg>`;

/** As a phone that was held upright stores a photo: it lies on its side and says how to turn it. */
const turned = async () =>
  sharp(await sharp(Buffer.from(QUARTERS)).rotate(-90).png().toBuffer())
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer();

/** The file behind a picture on the page. */
async function fileOf(page: Page, name: string): Promise<Sharp> {
  const image = page.getByRole("img", { name });
  // The fetch runs inside the page, where the picture's address is valid, and the bytes come back
  // as a plain array of numbers.
  const content = await image.evaluate(async (element: HTMLImageElement) =>
    Array.from(new Uint8Array(await (await fetch(element.src)).arrayBuffer())),
  );
  return sharp(Buffer.from(content));
}

const COLOURS = { "255,0,0": "red", "0,255,0": "lime", "0,0,255": "blue" } as const;

/** The colours near the corners, from the upper left on, row by row. */
async function corners(picture: Sharp): Promise<readonly (string | undefined)[]> {
  // Without alpha a pixel takes three bytes, which the factor 3 below relies on.
  const { data, info } = await picture.removeAlpha().raw().toBuffer({ resolveWithObject: true });
  return [0.05, 0.95].flatMap((y) =>
    [0.05, 0.95].map((x) => {
      // In a picture of 1200 by 840, the upper right sample is row 42, column 1140, so it starts
      // at byte (42 × 1200 + 1140) × 3 = 154620.
      const at = (Math.floor(y * info.height) * info.width + Math.floor(x * info.width)) * 3;
      // JPEG shifts colours a little, so each part is rounded to 0 or 255: 254,1,0 becomes
      // "255,0,0". A mixture outside the table gives undefined and fails the comparison.
      const colour = [...data.subarray(at, at + 3)].map((part) => (part > 127 ? 255 : 0)).join(",");
      return COLOURS[colour as keyof typeof COLOURS];
    }),
  );
}

test("photos come out upright, as they lay in the frame; what can't be read is told", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?cropping");
  const heic = await readFile("backend/data/photos/cau-moi.heic");
  const buffer = await turned();
  await page.getByLabel("files").setInputFiles([
    { name: "1.jpg", mimeType: "image/jpeg", buffer },
    { name: "2.JPG", mimeType: "image/jpeg", buffer: heic }, // whatever it is called
    { name: "3.png", mimeType: "image/png", buffer: await sharp(Buffer.from(QUARTERS)).png().toBuffer() },
    { name: "4.heic", mimeType: "image/heic", buffer: heic.subarray(0, 400) },
    { name: "5.jpg", mimeType: "image/jpeg", buffer },
    { name: "6.jpg", mimeType: "image/jpeg", buffer },
  ]);
  const frame = page.getByRole("application", { name: "Cắt ảnh" });
  // A photo appears only after it has been read; a drag or key before that would not move it.
  const isThere = () => expect(frame.locator("img:not(.invisible)")).toBeVisible();

  await isThere();
  await drag(page, [200, 50], [200, 250]); // shows what was above
  await press(page, "5.jpg");
  await isThere();
  // The fingers go from 20 to 360 pixels apart, which zooms in far enough for one quarter to fill
  // the frame.
  await move(page, { from: [180, 150], to: [20, 150] }, { from: [200, 150], to: [380, 150] });
  await drag(page, [50, 150], [380, 150]);
  await drag(page, [50, 50], [50, 260]); // into the upper left quarter
  await press(page, "6.jpg");
  await isThere();
  await frame.focus();
  // The arrows move the photo, not the frame: left uncovers its right side, down its upper part.
  // The frame needs the focus to get the keys.
  for (const [key, times] of [
    ["+", 5],
    ["ArrowLeft", 14],
    ["ArrowDown", 10],
  ] as const)
    for (let time = 0; time < times; time++) await page.keyboard.press(key); // into the upper right quarter
  // Returning to the first photo checks that its position survived the work on the others.
  await press(page, "1.jpg");
  await isThere();
  await press(page, "crop");

  await expect(page.getByText("Ảnh này không đọc được.")).toBeVisible();
  // The frame is 10 to 7, so at full width it covers 630 of the 1200 rows. Untouched, it lies in
  // the middle, rows 285 to 915, and shows all four quarters, as for 3.png. Dragged to the top, it
  // covers rows 0 to 630, and even its lower samples, near row 598, lie in the upper quarters. The
  // HEIC photo has no known colours, so just its format and size are checked.
  for (const [name, format, colours] of [
    ["cropped 1.jpg", "jpeg", ["red", "lime", "red", "lime"]],
    ["cropped 2.jpg", "jpeg", undefined],
    ["cropped 3.png", "png", ["red", "lime", "blue", "red"]],
    ["cropped 5.jpg", "jpeg", ["red", "red", "red", "red"]],
    ["cropped 6.jpg", "jpeg", ["lime", "lime", "lime", "lime"]],
  ] as const) {
    await expect(page.getByRole("img", { name })).toBeVisible();
    const picture = await fileOf(page, name);
    expect(await picture.metadata()).toMatchObject({ format, width: 1200, height: 840 });
    if (colours) expect(await corners(picture)).toEqual(colours);
  }
  await expect(page.getByRole("img", { name: "cropped 4" })).toHaveCount(0);
});

test("the frame goes on showing the same part of a photo when it gets narrower or wider", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?cropping");
  const png = await sharp(Buffer.from(QUARTERS)).png().toBuffer();
  await page.getByLabel("files").setInputFiles({ name: "1.png", mimeType: "image/png", buffer: png });
  const frame = page.getByRole("application", { name: "Cắt ảnh" });
  const picture = frame.locator("img:not(.invisible)");
  await expect(picture).toBeVisible();
  await frame.focus();
  // Zooms in and moves off the centre; a centred photo could keep its place by symmetry alone.
  for (const key of ["+", "+", "+", "ArrowLeft", "ArrowLeft", "ArrowLeft", "ArrowDown"]) await page.keyboard.press(key);
  /** How far into the picture the frame's upper left corner lies, in hundredths of the picture. */
  const corner = async () => {
    const [outer, inner] = [(await frame.boundingBox())!, (await picture.boundingBox())!];
    // With the frame at 0 and a picture 520 wide starting at -130, the share is 130 / 520, so 25.
    // Being relative to the picture's size, it stays the same when both are scaled.
    const share = (from: number, to: number, size: number) => Math.round(((from - to) / size) * 100);
    return [share(outer.x, inner.x, inner.width), share(outer.y, inner.y, inner.height)];
  };
  // While the picture is still moving, its box would give a value in between.
  await expect.poll(() => picture.evaluate((image) => image.getAnimations().length)).toBe(0);
  const chosen = await corner();
  for (const width of [320, 460]) {
    await page.setViewportSize({ width, height: 844 });
    await expect.poll(corner).toEqual(chosen);
  }
});

/** Opens an album of the phone, in the sheet or page that shows them. */
async function openAlbum(page: Page, name: string): Promise<void> {
  await press(page, "Gần đây");
  await top(page).getByRole("button", { name }).click();
}

/**
 * Numbers start at 1, and the word after the number keeps 1 from matching 10.
 */
const tile = (page: Page, number: number) => top(page).getByRole("button", { name: new RegExp(`^Ảnh ${number} trên`) });

test("a form takes each photo once, leaves out what it can't use, and gives photos back", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?imageInputs");
  const [ofNew, ofEdited] = [0, 1].map((at) => page.getByRole("button", { name: "Thêm ảnh", exact: true }).nth(at));
  const choose = async (button: Locator, album: string, numbers: readonly number[]) => {
    await button.click();
    await openAlbum(page, album);
    for (const number of numbers) await tile(page, number).click();
    await press(page, `Thêm ${numbers.length} ảnh`);
  };
  const removals = page.getByRole("button", { name: /^Bỏ ảnh/ });

  await choose(ofNew!, "Tải xuống", [1, 2]); // HEIC and PNG
  // Counts both forms together: 7 photos the edited one starts with, and 2 just added to the new
  // one.
  await expect(removals).toHaveCount(7 + 2);
  await choose(ofNew!, "Tải xuống", [2]);
  // Once the sheet has closed, the choice has been handed over, so the unchanged count means the
  // repeated photo was left out.
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(removals).toHaveCount(7 + 2);

  await choose(ofNew!, "Tải xuống", [3]); // damaged
  await expect(page.getByText("Ảnh này không đọc được")).toBeVisible();
  await expect(removals).toHaveCount(7 + 2);

  // One photo that is too large makes the form refuse the whole choice. Had the other been kept,
  // the three added next would bring the count above 10 + 2.
  await choose(ofEdited!, "Tải xuống", [2, 4]);
  await expect(page.getByText("Mỗi ảnh chỉ được tối đa 15 MB.")).toBeVisible();
  await expect(removals).toHaveCount(7 + 2);
  await choose(ofEdited!, "Máy ảnh", [1, 2, 3]);
  await expect(removals).toHaveCount(10 + 2);
  // Ten photos are the most a form takes, so its button is disabled until some are removed.
  await expect(ofEdited!).toBeDisabled();
  // Number 8 goes before number 7, because removing a photo renumbers those after it. The other
  // form has just two, so these names are unambiguous.
  await page.getByRole("button", { name: "Bỏ ảnh 8", exact: true }).click();
  await page.getByRole("button", { name: "Bỏ ảnh 7", exact: true }).click();
  await expect(removals).toHaveCount(8 + 2);
  await expect(ofEdited!).toBeEnabled();
});

test("each photo of a post comes out, in the order of choice", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?imagePoster");
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "true"); // the newest, by itself
  await press(page, "Chọn nhiều ảnh");
  for (const number of [3, 2]) await tile(page, number).click();
  await press(page, "next");
  const results = page.getByRole("img", { name: "result" });
  // `evaluateAll` doesn't wait, so all three pictures have to be there before their names are
  // read.
  await expect(results).toHaveCount(3);
  const names = await results.evaluateAll((images) => images.map((image) => image.getAttribute("alt")));
  // Tile 1 is recent-0, so choosing 1, 3, 2 has to give 0, 2, 1.
  expect(names).toEqual(["result recent-0.jpg", "result recent-2.jpg", "result recent-1.jpg"]);
  expect(await (await fileOf(page, "result recent-2.jpg")).metadata()).toMatchObject({ width: 1200, height: 840 });
});

test("one's own photo is changed, given up for the default one, and deleted", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  const me = world.person("lan")!;
  const { posts } = world.content;
  const post = posts.find(({ owner }) => owner === me)!;
  // Negative times put these copies behind the other posts, with number 9 the oldest, and make the
  // page long enough to scroll far down.
  for (let age = 1; age < 10; age++) posts.push({ ...post, id: `old-${age}`, created: -age, content: `Bài cũ ${age}` });
  await page.goto("/user/lan");
  const oldest = top(page).getByRole("article").filter({ hasText: "Bài cũ 9" });
  await scrollTo(page, oldest);
  const former = (await oldest.locator("header img").getAttribute("src"))!;
  await press(page, "Đổi ảnh đại diện");
  await press(page, "Chọn từ thư viện ảnh");
  await openAlbum(page, "Máy ảnh");
  await tile(page, 2).click();
  world.switches.faults = [{ path: "account/profile-photo", status: 500, times: 1 }];
  await press(page, "Chọn");
  // The first upload fails with 500; trying again must send the chosen photo without asking for it
  // once more.
  await press(page, "Thử lại"); // with the same photo
  await expect.poll(() => me.profilePhoto).toMatchObject({ large: {} });
  expect(await sharp(world.uploads.at(-1)).metadata()).toMatchObject({ format: "jpeg", width: 512, height: 512 });
  // Far down, where nothing is loaded anew.
  await scrollTo(page, oldest);
  await expect(oldest.locator("header img")).not.toHaveAttribute("src", former);

  // What the server has done stands, also when the page can't be loaded anew.
  world.switches.faults = [{ path: "user/lan", status: 500, body: {} }];
  await press(page, "Đổi ảnh đại diện");
  await press(page, "Dùng ảnh mặc định");
  await tell(page, "Dùng ảnh mặc định?", "Xác nhận");
  await expect(page.getByText("Đã dùng ảnh mặc định.")).toBeVisible();
  expect(me.profilePhoto).toBe("default");
  world.switches.faults = [];

  await press(page, "Đổi ảnh đại diện");
  await expect(page.getByRole("button", { name: "Dùng ảnh mặc định" })).toHaveCount(0);
  await press(page, "Đóng");

  // The promise is kept, not awaited, since the file chooser opens only with the presses that
  // follow.
  const shot = page.waitForEvent("filechooser");
  await press(page, "Đổi ảnh bìa");
  await press(page, "Chụp ảnh");
  await (await shot).setFiles({ name: "1.jpg", mimeType: "image/jpeg", buffer: await turned() });
  await expect(top(page)).toHaveAttribute("data-route", "/crop_image");
  await press(page, "Xong");
  await expect.poll(() => me.bannerPhoto).toMatchObject({ large: {} });
  // 1020 by 714 has the same 10 to 7 shape as the photos of posts.
  expect(await sharp(world.uploads.at(-1)).metadata()).toMatchObject({ width: 1020, height: 714 });
  await expect(top(page)).toHaveAttribute("data-route", "/user_page");

  await press(page, "Xem ảnh bìa");
  await press(page, "Tùy chọn khác");
  await press(page, "Xóa ảnh");
  await tell(page, "Xóa ảnh này?", "Xóa ảnh");
  await expect(top(page)).toHaveAttribute("data-route", "/user_page");
  expect(me.bannerPhoto).toBe("default");
});
