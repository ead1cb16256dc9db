import type { Locator, Page, Route } from "@playwright/test";
import { likersOf } from "../../backend/data/comments.ts";
import type { Post } from "../../backend/data/posts.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";
import { drag } from "../touch.ts";

/** Leaves only so many videos, in the order in which they follow each other. */
function keepVideos(world: World, files: readonly string[]): Post[] {
  const all = world.content.posts
    .filter(({ medias, deleted }) => medias[0]?.type === "VIDEO" && !deleted)
    .toSorted((a, b) => likersOf(b).size - likersOf(a).size);
  for (const post of all.slice(files.length)) post.deleted = true;
  for (const [index, file] of files.entries()) {
    Object.assign(all[index]!, { content: `Video thứ ${index + 1}` });
    Object.assign(all[index]!.medias[0]!, { video: `/server/videos/${file}.webm` });
  }
  return all.slice(0, files.length);
}

const viewer = (page: Page): Locator => page.locator('[data-route="/detail_video_screen"]');

/** The only player there is, and what it does. */
async function expectPlayer(page: Page, file: string, doing: "plays" | "rests"): Promise<void> {
  const player = page.locator("video");
  await expect(player).toHaveCount(1);
  await expect(player).toHaveAttribute("src", `/server/videos/${file}.webm`);
  const isPlaying = () => player.evaluate((video: HTMLVideoElement) => !video.paused && video.currentTime > 0);
  await expect.poll(isPlaying).toBe(doing === "plays");
}

const next = (page: Page) => drag(page, [300, 450], [300, 150]);
const previous = (page: Page) => drag(page, [300, 150], [300, 450]);

test("a swipe brings the next video; each rests while another page lies over it", async ({ page, world }) => {
  const [first, second] = keepVideos(world, ["bien", "nui", "bep"]);
  await openApp(page, `/post/${first!.id}`);
  await press(page, "Phát");
  await expectPlayer(page, "bien", "plays");
  await page.goBack(); // a finger that slips off the edge does that
  await expectPlayer(page, "bien", "plays");

  await page.touchscreen.tap(195, 200);
  await press(page, "Tạm dừng");
  await expectPlayer(page, "bien", "rests");
  await press(page, "Phát");
  await expectPlayer(page, "bien", "plays");

  await next(page);
  await expectPlayer(page, "nui", "plays");
  await previous(page);
  await expectPlayer(page, "bien", "plays");
  await next(page);
  await expectPlayer(page, "nui", "plays");

  await top(page).getByRole("button", { name: second!.owner.fullname }).click();
  await expect(page.locator('[data-route="/user_page"]')).toBeVisible();
  await expectPlayer(page, "nui", "rests");
  await page.goBack();
  await expectPlayer(page, "nui", "plays");

  await press(page, "Bình luận");
  await expect(page.getByRole("dialog", { name: "Bình luận" })).toBeVisible();
  await expectPlayer(page, "nui", "plays");
  await page.goBack();
  await press(page, "Thích");
  await press(page, "Để sau");
  await press(page, "Quay lại");
  await expect(page.locator("video")).toHaveCount(0);
});

test("what can't be played or loaded says so, and comes by a tap or once there is a connection; a last page follows", async ({
  page,
  world,
}) => {
  const [first] = keepVideos(world, ["bien", "bep", "chop"]);
  await page.route("**/bep.webm", (route) => route.abort());
  // Behind a full page more may follow. Of this one, the app can read two alone.
  const fill = async (route: Route) => {
    const { list } = await (await route.fetch()).json();
    await route.fulfill({ json: { list: [...list, ...Array.from({ length: 18 }, () => ({}))] } });
  };
  await page.route("**/post/list-video?*", fill, { times: 1 });
  await openApp(page, `/post/${first!.id}`);
  await press(page, "Phát");
  await expectPlayer(page, "bien", "plays");
  await next(page);
  await expect(top(page).getByText("Không phát được video này.")).toBeVisible();
  await page.unroute("**/bep.webm");
  await press(page, "Thử lại");
  await expectPlayer(page, "bep", "plays");

  await page.route("**/post/list-video?*", (route) => route.abort());
  await page.route("**/chop.webm", (route) => route.abort());
  await next(page);
  await expect(top(page).getByText("Không phát được video này.")).toBeVisible();
  await page.unroute("**/chop.webm");
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expectPlayer(page, "chop", "rests"); // over in less than a second
  await expect(top(page).getByRole("button", { name: "Phát", exact: true })).toBeVisible();
  await next(page);
  await expect(top(page).getByRole("heading", { name: "Không có kết nối" })).toBeVisible();
  await page.unroute("**/post/list-video?*");
  await press(page, "Tải lại trang");
  await press(page, "Về bảng tin");
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
});

test("the menu beside a video is its owner's or another's; a deleted one closes the player", async ({
  page,
  world,
}) => {
  const [theirs, mine] = keepVideos(world, ["bien", "nui"]);
  Object.assign(mine!, { owner: world.people.find(({ username }) => username === "lan") });
  await openApp(page);
  await signIn(page, "lan");
  await page.goto(`/post/${theirs!.id}`);
  await press(page, "Phát");
  await press(page, "Thích");
  await expect(top(page).getByRole("button", { name: "Thích", pressed: true })).toBeVisible();
  await press(page, "Tùy chọn khác");
  const menu = page.getByRole("dialog", { name: "Tùy chọn khác" });
  await expect(menu.getByRole("button")).toHaveCount(6);
  await menu.getByRole("button", { name: "Lưu bài viết" }).click();
  await expect(page.getByText("Đã lưu bài viết.")).toBeVisible();

  // Who reports its owner and blocks them goes on watching.
  await press(page, "Tùy chọn khác");
  await menu.getByRole("button", { name: `Báo cáo ${theirs!.owner.fullname}` }).click();
  await page.getByRole("button", { name: "Lừa đảo" }).click();
  await press(page, "Gửi báo cáo");
  await tell(page, "Cảm ơn bạn đã báo cáo", "Chặn");
  await expect(top(page)).toContainText("Video thứ 1");

  await next(page);
  await press(page, "Tùy chọn khác");
  await menu.getByRole("button", { name: "Xóa bài viết" }).click();
  await page.getByRole("dialog", { name: "Xóa bài viết này?" }).getByRole("button", { name: "Xóa" }).click();
  await expect(viewer(page)).toHaveCount(0);
  expect(mine!.deleted).toBe(true);
});

test("a chosen video is shown before it is posted, also where it starts only by a tap", async ({ page }) => {
  await page.addInitScript(() => {
    const { prototype } = HTMLMediaElement;
    const play = Object.getOwnPropertyDescriptor(prototype, "play")!;
    prototype.play = () => {
      Object.defineProperty(prototype, "play", play);
      return Promise.reject(new DOMException("It needs a tap", "NotAllowedError"));
    };
  });
  await page.goto("/e2e/gallery.html?videoPreview");
  await press(page, "chosen");
  await press(page, "Phát");
  const player = page.locator("video");
  const read = (name: "currentTime" | "muted" | "paused") =>
    player.evaluate((video: HTMLVideoElement, key) => video[key], name);
  await expect.poll(() => read("paused")).toBe(false);
  await expect(player).toHaveAttribute("src", /^blob:/);

  await page.touchscreen.tap(195, 200);
  await press(page, "Tắt tiếng");
  expect(await read("muted")).toBe(true);
  await top(page).getByRole("slider", { name: "Tua video" }).fill("5");
  await expect.poll(() => read("currentTime")).toBeGreaterThanOrEqual(5);
  await press(page, "Quay lại");
  await expect(player).toHaveCount(0);
});
