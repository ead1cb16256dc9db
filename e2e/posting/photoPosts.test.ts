import type { Locator, Page } from "@playwright/test";
import sharp from "sharp";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const tile = (page: Page, number: number): Locator =>
  top(page).getByRole("button", { name: new RegExp(`^Ảnh ${number} trên`) });
const text = (page: Page): Locator => top(page).getByPlaceholder("Bạn muốn kể điều gì?");
const caption = (page: Page, index: number): Locator => top(page).getByPlaceholder("Viết chú thích cho ảnh").nth(index);
const card = (page: Page, words: string): Locator => page.getByRole("article").filter({ hasText: words });

async function openEditor(page: Page): Promise<void> {
  await press(page, "Tạo mới");
  await press(page, "Đăng ảnh");
}

test("photos are chosen, written about and published for a campaign, and edited from their card", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns.find(({ owner }) => owner.username === "quan")!;
  await openApp(page);
  await signIn(page, "quan");
  await openEditor(page);
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "true");
  await press(page, "Chọn nhiều ảnh");
  for (const number of [3, 2]) await tile(page, number).click();
  await press(page, "Tiếp tục");
  await expect(text(page)).toBeFocused();
  await text(page).fill("Sáng nay ở Lũng Cú");

  await press(page, "Viết chú thích cho ảnh");
  await caption(page, 0).fill("Góc đọc mới");
  await caption(page, 2).fill("Bể nước");
  await press(page, "Bỏ ảnh 2");
  await page.goBack(); // only closes the list
  await expect(text(page)).toHaveValue("Sáng nay ở Lũng Cú");
  await press(page, "Quay lại");
  await expect(tile(page, 3)).toHaveAttribute("aria-pressed", "false");
  await press(page, "Tiếp tục");
  await expect(text(page)).toHaveValue("Sáng nay ở Lũng Cú");

  await press(page, "Gắn chiến dịch");
  await top(page).getByRole("textbox").fill(campaign.name);
  await top(page)
    .getByRole("button", { name: new RegExp(campaign.name) })
    .click();
  await press(page, "Xong");
  await press(page, "Gắn giao dịch");
  await top(page).getByRole("tab", { name: "Tiền ra" }).click();
  const line = top(page).getByRole("tabpanel", { name: "Tiền ra" }).getByRole("button").first();
  await line.click();
  await press(page, "Xong");
  await expect(top(page)).toContainText(`- Cho chiến dịch ${campaign.name} kèm khoản chuyển cho`);
  // On a small phone the keyboard leaves less room than all of that takes.
  await page.setViewportSize({ width: 320, height: 298 });
  await expect(text(page)).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });

  world.switches.faults = [{ path: "post", status: 500, times: 1 }];
  await press(page, "Đăng");
  await press(page, "Để sau");
  await press(page, "Đăng");
  await expect(page.getByText("Đã đăng bài viết.")).toBeVisible();
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
  const [post] = world.content.posts;
  expect(post).toMatchObject({
    campaign: { id: campaign.id },
    transaction: { type: "DEBIT" },
    medias: [{ caption: "Góc đọc mới" }, { caption: "Bể nước" }],
  });

  const published = card(page, "Sáng nay ở Lũng Cú");
  await published.getByRole("button", { name: "Tùy chọn khác" }).click();
  post!.content = "Trưa nay ở Lũng Cú"; // on another phone
  await press(page, "Sửa bài viết");
  await expect(text(page)).toHaveValue("Trưa nay ở Lũng Cú");
  await expect(text(page)).toBeFocused();
  await text(page).fill("Chiều nay ở Lũng Cú");
  await press(page, "Viết chú thích cho ảnh");
  await press(page, "Bỏ ảnh 1");
  await press(page, "Quay lại"); // brings it back
  await press(page, "Viết chú thích cho ảnh");
  await expect(caption(page, 0)).toHaveValue("Góc đọc mới");
  await press(page, "Bỏ ảnh 1");
  await caption(page, 0).fill("Bể nước đầu bản");
  await press(page, "Xong");
  await press(page, "Quay lại");
  await tell(page, "Dừng chỉnh sửa?", "Ở lại");
  await press(page, "Đăng");
  await expect(page.getByText("Đã lưu thay đổi.")).toBeVisible();
  await expect(card(page, "Chiều nay ở Lũng Cú")).toHaveCount(1);
  expect(post).toMatchObject({ campaign: { id: campaign.id }, medias: [{ caption: "Bể nước đầu bản" }] });
});

test("what is written about a shot photo waits while another is taken, and leaving always asks", async ({ page }) => {
  await openApp(page);
  await signIn(page, "ha");
  await openEditor(page);
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "true");
  const shoot = async () => {
    const shot = page.waitForEvent("filechooser");
    await press(page, "Chụp ảnh");
    const picture = sharp({ create: { width: 900, height: 1200, channels: 3, background: "teal" } }).jpeg();
    await (await shot).setFiles({ name: "1.jpg", mimeType: "image/jpeg", buffer: await picture.toBuffer() });
  };
  await press(page, "Chọn nhiều ảnh");
  await shoot();
  await text(page).fill("Vừa chụp xong");
  await press(page, "Quay lại");

  // The shot photo counts alone, so none is marked, until the chosen one is brought back.
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "false");
  await tile(page, 1).click();
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "true");
  await shoot();
  await expect(text(page)).toHaveValue("Vừa chụp xong");
  await expect(top(page).getByRole("img", { name: "Ảnh 1 trên 1" })).toBeVisible();
  await page.goBack();
  // Another one is chosen alone, not with the one that was marked at the start.
  await tile(page, 3).click();
  await expect(tile(page, 3)).toHaveAttribute("aria-pressed", "true");
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "false");
  await press(page, "Đóng");
  await tell(page, "Bỏ bài viết này?", "Ở lại");
  await page.goBack();
  await tell(page, "Bỏ bài viết này?", "Bỏ bài viết");
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
});

test("who doesn't wait for the album can't go on without a photo, and the tap that it meets counts", async ({
  page,
}) => {
  let letThrough = () => {};
  const arrived = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route("**/server/library/**", async (route) => {
    await arrived;
    await route.continue();
  });
  await openApp(page);
  await signIn(page, "ha");
  await openEditor(page);
  const goOn = top(page).getByRole("button", { name: "Tiếp tục" });
  await expect(goOn).toBeDisabled();
  const picker = page.waitForEvent("filechooser");
  await top(page).getByRole("button", { name: "Chọn tệp" }).hover();
  await page.mouse.down();
  letThrough();
  await expect(goOn).toBeEnabled();
  await page.mouse.up();
  await picker;
});

test("what its author opened and typed while their photos were on the way stays, and only the editor is gone", async ({
  page,
  world,
}) => {
  let letThrough = () => {};
  const sent = new Promise<void>((resolve) => (letThrough = resolve));
  const [mine] = world.content.posts.filter(({ owner, deleted }) => owner.username === "quan" && !deleted);
  await openApp(page);
  await signIn(page, "quan");
  await expect.poll(() => world.listeners.get(mine!.owner.id)?.size).toBe(1);
  await openEditor(page);
  await expect(tile(page, 1)).toHaveAttribute("aria-pressed", "true");
  await press(page, "Tiếp tục");
  await text(page).fill("Mạng chậm quá");
  world.switches.faults = [{ path: "post", method: "POST", until: sent, times: 1 }];
  await press(page, "Đăng");
  await expect(page.getByRole("status", { name: "Đang tải" })).toBeVisible();

  const told = { type: "ACTIVITY_COMMENT_POST_NOTIFICATION", postId: mine!.id, title: "Lan", body: "đã bình luận" };
  world.notify(mine!.owner.id, told);
  await page.getByRole("button", { name: "đã bình luận" }).click();
  const reply = top(page).getByPlaceholder("Viết bình luận");
  await reply.fill("Cảm ơn Lan nhé");
  letThrough();
  await expect(page.getByText("Đã đăng bài viết.")).toBeVisible();
  await expect(reply).toHaveValue("Cảm ơn Lan nhé");
  await page.goBack();
  await expect(card(page, "Mạng chậm quá")).toBeVisible();
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
});
