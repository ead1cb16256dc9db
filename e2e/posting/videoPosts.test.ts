import type { Page } from "@playwright/test";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { top } from "../steps.ts";

const VIDEO = "backend/data/videos/bien.webm";
const LARGEST = 200 * 2 ** 20;

const editor = (page: Page) => page.locator('[data-route="CreateVideoPostScreen"]');
const cover = (page: Page, number: number) =>
  editor(page).getByRole("button", { name: `Ảnh bìa ${number}`, exact: true });
const dialog = (page: Page) => page.getByRole("dialog", { name: "Bỏ video này?" });

async function openEditor(page: Page): Promise<void> {
  await page.getByRole("navigation").getByRole("button", { name: "Tạo mới" }).click();
  await page.getByRole("button", { name: "Đăng video" }).click();
}

/** Chooses a file of the device. */
async function choose(page: Page, button: string, file = VIDEO): Promise<void> {
  await editor(page).getByRole("button", { name: button }).click();
  const [picker] = await Promise.all([
    page.waitForEvent("filechooser"),
    page.getByRole("button", { name: "Chọn tệp" }).click(),
  ]);
  await picker.setFiles(file);
  await page.getByRole("button", { name: "Chọn", exact: true }).click();
  await expect(top(page)).toHaveAttribute("data-route", "CreateVideoPostScreen"); // before that, nobody can write in it
}

async function publish(page: Page, text: string): Promise<void> {
  await openEditor(page);
  await choose(page, "Chọn video");
  await editor(page).getByRole("textbox").fill(text);
  await editor(page).getByRole("button", { name: "Đăng", exact: true }).click();
  await expect(editor(page)).toHaveCount(0);
}

const underWay = (page: Page) => page.locator("article[aria-busy]");
const posted = (world: World, text: string) => world.content.posts.find(({ content }) => content === text);

test("a video is published with the chosen cover while its author is back at the feed, who then edits it", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await openEditor(page);
  await expect(editor(page).getByRole("textbox")).toBeFocused();
  await editor(page).getByRole("button", { name: "Đăng", exact: true }).click();
  await expect(editor(page).getByText("Bạn chưa chọn video")).toBeVisible();
  await choose(page, "Chọn video");
  await expect(editor(page).getByText("Bạn chưa chọn video")).toHaveCount(0);
  await expect(editor(page).getByText(/^00:0\d$/)).toBeVisible();
  await cover(page, 15).waitFor();
  await expect(editor(page).getByRole("status")).toHaveCount(0);
  await expect(editor(page).getByRole("button", { pressed: true })).toHaveCount(0);
  await cover(page, 5).click();
  await expect(cover(page, 5)).toHaveAttribute("aria-pressed", "true");
  await editor(page).getByRole("textbox").fill("Thuyền mới ra khơi");

  let letGo = () => {};
  world.switches.faults.push({ path: "media/session/", until: new Promise<void>((resolve) => (letGo = resolve)) });
  await editor(page).getByRole("button", { name: "Đăng", exact: true }).click();
  await expect(underWay(page)).toBeInViewport();
  await expect(underWay(page)).toContainText("Thuyền mới ra khơi");
  letGo();
  await expect(page.getByText("Đã đăng video.")).toBeVisible();
  await expect(underWay(page)).toHaveCount(0);
  const post = page.getByRole("article").filter({ hasText: "Thuyền mới ra khơi" });
  await expect(post).toHaveCount(1);
  const [medium] = posted(world, "Thuyền mới ra khơi")!.medias;
  expect(medium).toMatchObject({ type: "VIDEO", ratio: "0.5625" });

  await post.getByRole("button", { name: "Tùy chọn khác" }).click();
  await page.getByRole("button", { name: "Sửa bài viết" }).click();
  await expect(editor(page).getByRole("button", { name: "Đổi video" })).toHaveCount(0);
  await editor(page).getByRole("textbox").fill("Thuyền đã về bến");
  world.switches.faults.push({ path: `post/${posted(world, "Thuyền mới ra khơi")!.id}`, status: 500, times: 1 });
  await editor(page).getByRole("button", { name: "Cập nhật" }).click();
  await expect(page.getByText("Chưa lưu được thay đổi.")).toBeVisible();
  await editor(page).getByRole("button", { name: "Cập nhật" }).click();
  await expect(editor(page)).toHaveCount(0);
  await expect(page.getByRole("article").filter({ hasText: "Thuyền đã về bến" })).toHaveCount(1);
  expect(posted(world, "Thuyền đã về bến")!.medias).toEqual([medium]);
});

test("a video that is cancelled isn't published, and one that fails says so and waits in the editor", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  const before = world.content.posts.length;
  let letGo = () => {};
  const fault = { path: "media/session/", until: new Promise<void>((resolve) => (letGo = resolve)) };
  world.switches.faults.push(fault);
  await publish(page, "Thôi không đăng");
  await expect(underWay(page)).toBeVisible();
  await underWay(page).getByRole("button", { name: "Tùy chọn khác" }).last().click(); // the post's own can't be reached
  await page.getByRole("button", { name: "Hủy đăng video" }).click();
  await expect(underWay(page)).toHaveCount(0);
  letGo();

  await page.route("**/complete-upload", (route) => route.abort());
  await publish(page, "Mất mạng");
  await expect(page.getByText("Chưa đăng được video.")).toBeVisible();
  await expect(underWay(page)).toHaveCount(0);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(world.content.posts).toHaveLength(before);

  await page.unroute("**/complete-upload");
  await openEditor(page);
  await expect(editor(page).getByRole("textbox")).toHaveValue("Mất mạng");
  await editor(page).getByRole("button", { name: "Đăng", exact: true }).click();
  await expect(page.getByText("Đã đăng video.")).toBeVisible();
  expect(posted(world, "Mất mạng")!.medias).toHaveLength(1);
  await openEditor(page);
  await expect(editor(page).getByRole("textbox")).toHaveValue("");
});

test("a video of more than 200 MB takes the place of none, and only what was begun is asked about", async ({
  page,
}) => {
  // A file that is really so large would keep the browser busy for long.
  await page.addInitScript((size) => {
    const own = Object.getOwnPropertyDescriptor(Blob.prototype, "size")!;
    Object.defineProperty(File.prototype, "size", {
      get(this: File) {
        return this.name === "nui.webm" ? size : own.get!.call(this);
      },
    });
  }, LARGEST + 1);
  await openApp(page);
  await signIn(page, "nangam");
  await openEditor(page);
  await editor(page).getByRole("button", { name: "Đóng" }).click();
  await expect(editor(page)).toHaveCount(0);

  await openEditor(page);
  await choose(page, "Chọn video");
  await cover(page, 1).waitFor();
  await choose(page, "Đổi video", "backend/data/videos/nui.webm");
  await expect(editor(page).getByText(/nặng hơn 200 MB/)).toBeVisible();
  await expect(cover(page, 1)).toHaveCount(0);
  await choose(page, "Chọn video khác");
  await cover(page, 1).waitFor();

  await page.goBack();
  await dialog(page).getByRole("button", { name: "Ở lại" }).click();
  await expect(cover(page, 1)).toBeVisible();
  await editor(page).getByRole("button", { name: "Đóng" }).click();
  await dialog(page).getByRole("button", { name: "Bỏ bài viết" }).click();
  await expect(editor(page)).toHaveCount(0);
});
