import type { Page } from "@playwright/test";
import sharp from "sharp";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { becomePhone, PHONES } from "../phoneShell.ts";
import { drag, flick, move, tapTwice } from "../touch.ts";

/** Somebody else's post with several photos. */
const album = (world: World) =>
  world.content.posts.find(({ type, medias, owner, deleted }) => {
    const photos = medias.filter((medium) => medium.type === "PHOTO");
    return !deleted && type === "MEDIA" && photos.length > 2 && owner.username !== "lan" && owner.username !== "quan";
  })!;

const postPage = (page: Page) => page.locator('[data-route="/post_detail"]');

async function openPost(page: Page, id: string, username = "lan"): Promise<void> {
  await openApp(page);
  await signIn(page, username);
  await page.goto(`/post/${id}`);
}

async function choose(page: Page, entry: string | RegExp, from = postPage(page)): Promise<void> {
  await from.getByRole("button", { name: "Tùy chọn khác" }).first().click();
  await page.getByRole("dialog", { name: "Tùy chọn khác" }).getByRole("button", { name: entry }).click();
}

test("a link opens a post; each failure says so and has a way out", async ({ page, world }) => {
  const post = album(world);
  const path = `post/${post.id}`;
  const text = postPage(page).getByText(post.content!);
  const refusal = { path, status: 400, body: { code: 400, error_code: "too-many-readers" }, times: 1 };
  await page.route("**/api/**", (route) => route.abort()); // the feed may know it as well
  await openApp(page, `/${path}`);
  await expect(postPage(page).getByRole("heading", { name: "Không có kết nối" })).toBeVisible();
  await page.unroute("**/api/**");
  world.switches.faults.push(refusal);
  await page.getByRole("button", { name: "Tải lại" }).click();
  await expect(postPage(page).getByRole("heading", { name: "Trang này đang gặp sự cố" })).toBeVisible();
  await page.getByRole("button", { name: "Tải lại" }).click();
  await expect(text).toBeVisible();

  // What is on screen stays until the server says that it is gone.
  const reload = () => drag(page, [200, 200], [200, 600]);
  world.switches.faults.push({ ...refusal });
  await reload();
  await expect(page.getByText("Không tải được.")).toBeVisible();
  await expect(text).toBeVisible();
  post.deleted = true;
  await reload();
  await postPage(page).getByRole("button", { name: "Quay lại" }).click();
  await expect(postPage(page)).toHaveCount(0);
});

test("photos fill the screen: fingers turn to the next, enlarge, and pull them down to leave", async ({
  page,
  world,
}) => {
  const post = album(world);
  post.medias[1]!.caption = "Bữa trưa ở điểm trường";
  await openApp(page, `/post/${post.id}`);
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
  const viewer = page.locator('[data-route="/media_view"]');
  const count = post.medias.length;
  await expect(viewer.getByText(`1/${count}`)).toBeVisible();
  await drag(page, [300, 400], [100, 420]);
  await expect(viewer.getByText(`2/${count}`)).toBeVisible();
  const caption = viewer.getByText("Bữa trưa ở điểm trường");
  await expect(caption).toBeVisible();
  const { y } = (await caption.boundingBox())!;
  await drag(page, [300, y], [100, y]);
  await expect(viewer.getByText(`3/${count}`)).toBeVisible();
  await drag(page, [100, y], [300, y]);

  const photo = viewer
    .getByRole("img", { name: `Ảnh 2 trên ${count}` })
    .locator("img")
    .last();
  const width = async () => Math.round((await photo.boundingBox())!.width);
  await move(page, { from: [150, 400], to: [50, 400] }, { from: [250, 400], to: [350, 400] });
  expect(await width()).toBe(390 * 3);
  // An enlarged photo moves beneath the finger before the next one comes.
  await drag(page, [300, 400], [200, 400]);
  await expect(viewer.getByText(`2/${count}`)).toBeVisible();
  await tapTwice(page, [200, 400]);
  expect(await width()).toBe(390);

  await drag(page, [200, 300], [200, 340]);
  await expect(viewer).toBeVisible();
  await drag(page, [200, 300], [200, 700]);
  await expect(viewer).toHaveCount(0);
  await expect(postPage(page)).toBeVisible();

  await page.goto(`/post/${world.content.posts.find(({ type }) => type === "UPDATE_PROFILE_PHOTO")!.id}`);
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).click();
  await expect(page.getByRole("img", { name: "Ảnh 1 trên 1" })).toBeVisible();
  await drag(page, [200, 300], [200, 700]);
  await expect(page.getByRole("img", { name: "Ảnh 1 trên 1" })).toHaveCount(0);
});

test("a photo shows to its ends, without its best size and on a phone that is turned; a fast flick leads on", async ({
  page,
  world,
}) => {
  const post = album(world);
  const { medium, large } = post.medias[0]!.urls;
  await page.route(`**${large.url}`, (route) => route.abort());
  await openApp(page, `/post/${post.id}`);
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
  const photo = page.getByRole("img", { name: "Ảnh 1 trên" }).locator("img").last();
  await expect(photo).toHaveAttribute("src", medium.url);

  for (let times = 0; times < 2; times++) {
    await move(page, { from: [150, 400], to: [50, 400] }, { from: [250, 400], to: [350, 400] });
  }
  for (let times = 0; times < 3; times++) await drag(page, [200, 100], [200, 700]);
  await page.setViewportSize({ width: 844, height: 390 });
  const barHeight = 56;
  await expect.poll(async () => (await photo.boundingBox())!.y).toBeLessThanOrEqual(barHeight);

  await page.setViewportSize({ width: 390, height: 844 });
  const middle = [200, 400] as const;
  await tapTwice(page, middle);
  await tapTwice(page, middle);
  await drag(page, [200, 700], [200, 100]);
  const { y, width, height } = (await photo.boundingBox())!;
  const lowerEnd = y + height / 2 + width / Number(post.medias[0]!.ratio) / 2;
  const caption = page.locator('[data-route="/media_view"]').getByText(post.owner.fullname);
  expect(lowerEnd).toBeLessThanOrEqual((await caption.boundingBox())!.y);
  await tapTwice(page, middle);
  await flick(page, [300, 400], [90, 400]);
  await expect(page.locator('[data-route="/media_view"]').getByText(`2/${post.medias.length}`)).toBeVisible();
});

test("a swipe that begins on a video's button turns the page as well; a tap plays it", async ({ page, world }) => {
  const post = album(world);
  Object.assign(post.medias[0]!, { type: "VIDEO", video: "/server/videos/bien.webm" });
  await openApp(page, `/user/${post.owner.username}`);
  await page.getByRole("button", { name: "Video 1 trên" }).click();
  const viewer = page.locator('[data-route="/media_view"]');
  const play = viewer.getByRole("button", { name: "Phát" });
  await expect(play).toBeVisible();
  await drag(page, [195, 422], [40, 425]);
  await expect(viewer.getByText("2/")).toBeVisible();
  await drag(page, [40, 422], [195, 425]);
  await play.click();
  await expect(page.locator("video")).toBeVisible();
});

test("a photo that doesn't arrive leaves no broken picture, and comes once there is a connection", async ({
  page,
  world,
}) => {
  const post = album(world);
  await openApp(page, `/post/${post.id}`);
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().waitFor();
  await page.route("**/server/pictures/**", (route) => route.abort());
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
  await expect(page.getByRole("img", { name: "Ảnh 1 trên" })).toBeVisible();
  await flick(page, [300, 400], [90, 400]);
  const pictures = page.getByRole("img", { name: "Ảnh 2 trên" }).locator("img");
  const broken = () =>
    pictures.evaluateAll((all: HTMLImageElement[]) => all.filter((each) => each.naturalWidth === 0).length);
  await expect(pictures).toHaveCount(2);
  await expect.poll(broken).toBe(0);
  await page.unroute("**/server/pictures/**");
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(pictures.last()).toHaveAttribute("src", post.medias[1]!.urls.large.url);
});

async function actOnPhoto(page: Page, name: string): Promise<void> {
  await page.locator('[data-route="/media_view"]').getByRole("button", { name: "Tùy chọn khác" }).click();
  await page.getByRole("button", { name }).click();
}

test("a photo can be kept and passed on", async ({ page, world }) => {
  const post = album(world);
  const { url } = post.medias[0]!.urls.large;
  await openApp(page, `/post/${post.id}`);
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
  const saved = page.waitForEvent("download");
  await actOnPhoto(page, "Lưu ảnh");
  expect((await saved).suggestedFilename()).toBe(url.split("/").at(-1));
  await expect(page.getByText("Đã lưu ảnh")).toBeVisible();
  await page.route(`**${url}`, (route) => route.abort());
  await actOnPhoto(page, "Chia sẻ ảnh");
  await expect(page.getByRole("dialog", { name: "Không có kết nối" })).toBeVisible();
});

for (const platform of PHONES)
  test(`a photo can be kept and passed on from a phone (${platform})`, async ({ page, world }) => {
    const post = album(world);
    const { large } = post.medias[0]!.urls;
    const { url } = large;
    // Other apps would learn of no kind of file when its name has blanks or accents.
    const named = url.replace(/[^/]*$/, "Cầu mới.jpg");
    Object.assign(large, { url: named });
    await page.route(`**${encodeURI(named)}`, (route) =>
      route.continue({ url: new URL(url, route.request().url()).href }),
    );
    await becomePhone(page, {
      platform,
      waiting: { "App.appUrlOpen": { url: `https://example.org/post/${post.id}` } },
    });
    await page.goto("/");
    await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
    await actOnPhoto(page, "Lưu ảnh");
    await expect(page.getByText("Đã lưu ảnh")).toBeVisible();
    const saved = platform === "ios" ? "Media.savePhoto" : "PhotoSaver.save";
    expect(await page.evaluate((name) => shell.calls[name], saved)).toEqual([
      { path: expect.stringMatching(/^file:/) },
    ]);
    await actOnPhoto(page, "Chia sẻ ảnh");
    await expect
      .poll(() => page.evaluate(() => shell.calls["Share.share"]))
      .toEqual([{ files: ["file:///phone/CACHE/Cau_moi.jpg"], dialogTitle: "Chia sẻ" }]);
    expect(await page.evaluate(() => [...phoneFiles.keys()])).toEqual(["file:///phone/CACHE/Cau_moi.jpg"]);
  });

test("a report tells the server what is wrong, in the words that the user chose", async ({ page, world }) => {
  const post = album(world);
  await openPost(page, post.id);
  await choose(page, /^Báo cáo nội dung/);
  await page.getByRole("button", { name: "Lừa đảo" }).click();
  const description = await page.getByRole("dialog", { name: "Lừa đảo" }).getByRole("paragraph").innerText();
  await page.getByRole("button", { name: "Gửi báo cáo" }).click();
  await expect(page.getByRole("dialog", { name: "Cảm ơn bạn đã báo cáo" })).toContainText(post.owner.fullname);
  expect(world.reports).toEqual([
    { by: "1", thingId: post.id, reasonCode: "SCAM_OR_FRAUD", reasonMessage: description },
  ]);
  await page.getByRole("button", { name: "Đóng" }).click();
  await expect(postPage(page).getByText(post.content!)).toBeVisible();
});

test("nothing is left to see of somebody who was blocked, whichever way", async ({ page, world }) => {
  const post = album(world);
  const { fullname } = post.owner;
  await openPost(page, post.id);
  await choose(page, `Chặn ${fullname}`);
  await page
    .getByRole("dialog", { name: `Chặn ${fullname}?` })
    .getByRole("button", { name: "Chặn" })
    .click();
  await expect(page.getByText("Nội dung này không hiển thị")).toBeVisible();
  await page.locator('[data-route="/account_block_screen"]').getByRole("button", { name: "Quay lại" }).click();
  await expect(postPage(page)).toHaveCount(0);
  await expect(page.getByRole("navigation")).toBeVisible();

  const another = album(world);
  await page.goto(`/post/${another.id}`);
  await expect(postPage(page).getByRole("heading")).toBeVisible();

  const other = world.content.posts.find(({ owner, content }) => owner !== post.owner && owner.id !== "1" && content)!;
  await page.goto(`/post/${other.id}`);
  await choose(page, `Báo cáo ${other.owner.fullname}`);
  await page.getByRole("button", { name: "Bắt nạt hoặc quấy rối" }).click();
  await page.getByRole("button", { name: "Gửi báo cáo" }).click();
  const thanks = page.getByRole("dialog", { name: "Cảm ơn bạn đã báo cáo" });
  world.switches.faults.push({ path: `user/${other.owner.id}/block`, status: 500, times: 1 });
  await thanks.getByRole("button", { name: "Chặn" }).click();
  await page.getByRole("button", { name: "Để sau" }).click();
  await expect(postPage(page).getByText(other.content!)).toBeVisible();
  await choose(page, `Chặn ${other.owner.fullname}`);
  await page.getByRole("dialog").getByRole("button", { name: "Chặn" }).click();
  await expect(page.getByText("Nội dung này không hiển thị")).toBeVisible();
  expect(world.reports.at(-1)?.reasonCode).toBe("BULYING_OR_HARASSMENT");

  const { id, owner } = world.content.campaigns.find(
    (each) => each.state === "running" && ![post.owner, other.owner, world.person("lan")].includes(each.owner),
  )!;
  await page.goto(`/donate-target/${id}`);
  const campaign = page.locator('[data-route="/donate_target_detail"]');
  await campaign.getByRole("button", { name: `Tạo bởi ${owner.fullname}` }).click();
  await choose(page, `Chặn ${owner.fullname}`, page.locator('[data-route="/user_page"]'));
  await page.getByRole("dialog").getByRole("button", { name: "Chặn" }).click();
  await page.getByRole("button", { name: "Quay lại" }).last().click();
  await expect(campaign.getByRole("alert")).toContainText("Không tìm thấy");
});

test("what a picture leaves clear is white on the black page, and only there", async ({ page, world }) => {
  const create = { width: 400, height: 300, channels: 4, background: "transparent" } as const;
  const body = await sharp({ create }).png().toBuffer();
  await page.route("**/server/pictures/**", (route) => route.fulfill({ contentType: "image/png", body }));
  await openApp(page, `/post/${album(world).id}`);
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
  await expect(page.locator('[data-route="/media_view"] [role=status]')).toHaveCount(0);
  const colorAt = async (y: number) => {
    const dot = sharp(await page.screenshot()).extract({ left: 195, top: y, width: 1, height: 1 });
    return [...(await dot.removeAlpha().raw().toBuffer())];
  };
  await expect.poll(() => colorAt(422)).toEqual([255, 255, 255]);
  expect(await colorAt(422 - 160)).toEqual([0, 0, 0]);
});

test("an owner deletes a photo, and with the last one or from the menu the post", async ({ page, world }) => {
  const post = album(world);
  Object.assign(post, { owner: world.person("quan"), campaign: null, medias: post.medias.slice(0, 2) });
  await openPost(page, post.id, "quan");
  await postPage(page).getByRole("button", { name: "Xem ảnh" }).first().click();
  const viewer = page.locator('[data-route="/media_view"]');
  const deletePhoto = async (question: string) => {
    await viewer.getByRole("button", { name: "Tùy chọn khác" }).click();
    await page.getByRole("button", { name: "Xóa ảnh" }).click();
    await page.getByRole("dialog", { name: question }).getByRole("button", { name: "Xóa ảnh" }).click();
  };
  await expect(viewer.getByText("1/2")).toBeVisible();
  await deletePhoto("Xóa ảnh này?");
  await expect(viewer.getByText("1/2")).toHaveCount(0);
  expect(post.medias).toHaveLength(1);
  await deletePhoto("Xóa ảnh và bài viết?");
  await expect(viewer).toHaveCount(0);
  await expect(postPage(page)).toHaveCount(0);
  expect(post.deleted).toBe(true);

  const other = album(world);
  Object.assign(other, { owner: world.person("quan") });
  await page.goto(`/post/${other.id}`);
  const sure = page.getByRole("dialog", { name: "Xóa bài viết này?" });
  await choose(page, /^Xóa bài viết/);
  world.switches.faults = [{ path: `post/${other.id}`, status: 500 }];
  await sure.getByRole("button", { name: "Xóa" }).click();
  await page.getByRole("button", { name: "Để sau" }).click();
  world.switches.faults = [];
  await expect(postPage(page).getByText(other.content!)).toBeVisible();

  await choose(page, /^Xóa bài viết/);
  await sure.getByRole("button", { name: "Xóa" }).click();
  await expect(page.getByText("Đã xóa bài viết.")).toBeVisible();
  await expect(postPage(page)).toHaveCount(0);
  expect(other.deleted).toBe(true);
});
