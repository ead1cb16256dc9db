import type { Page } from "@playwright/test";
import { likersOf } from "../../backend/data/comments.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";
import { field, press, top } from "../steps.ts";

const mediaOf = (world: World, id: string) =>
  world.content.posts
    .filter(({ owner, deleted }) => owner.id === id && !deleted)
    .flatMap(({ medias }) => medias.map((each) => each.id));

async function deleteShownPhoto(page: Page, question = "Xóa ảnh này?"): Promise<void> {
  await press(page, "Tùy chọn khác");
  await press(page, "Xóa ảnh");
  await page.getByRole("dialog", { name: question }).getByRole("button", { name: "Xóa ảnh" }).click();
}

test("a photo is deleted, taken back, and gone once its owner has left; with the last one they are asked for its post", async ({
  page,
  world,
}) => {
  const post = world.content.posts.find(({ owner, deleted, medias }) => owner.id === "2" && !deleted && medias[0])!;
  post.medias = post.medias.slice(0, 1).flatMap((photo) => [photo, { ...photo, id: "other" }]);
  await openApp(page);
  await signIn(page, "quan");
  await page.goto("/user/quan");
  await press(page, "Ảnh");
  const before = mediaOf(world, "2");
  await press(page, `Ảnh 1 trên ${before.length}`);
  await deleteShownPhoto(page);
  await expect(top(page)).toContainText(`1/${before.length - 1}`);
  await deleteShownPhoto(page, "Xóa ảnh và bài viết?"); // the first one is no longer waiting to be taken back
  await expect(top(page)).toContainText(`1/${before.length - 2}`);
  await page.getByRole("button", { name: "Hoàn tác" }).last().click();
  await expect(top(page)).toContainText(`1/${before.length - 1}`);
  expect(mediaOf(world, "2")).toEqual(before.slice(1));
  await deleteShownPhoto(page, "Xóa ảnh và bài viết?");
  await expect(top(page)).toContainText(`1/${before.length - 2}`);
  await page.goBack();
  await expect(top(page).getByRole("button", { name: new RegExp(`^\\S+ 1 trên ${before.length - 2}$`) })).toBeVisible();

  await page.goto("/home");
  await expect.poll(() => mediaOf(world, "2")).toEqual(before.slice(2));

  await page.goto("/user/nangam");
  const photos = top(page).locator("section", { hasText: "Hình ảnh và video" });
  await photos.getByRole("button", { name: "Xem tất cả" }).click();
  await press(page, `Ảnh 1 trên ${mediaOf(world, "3").length}`);
  await press(page, "Tùy chọn khác");
  await expect(top(page).getByRole("button")).toHaveText(["Lưu ảnh", "Chia sẻ ảnh", "Đóng"]);
});

test("owners find a campaign far down their list by its name, and see what they changed", async ({ page, world }) => {
  const [first] = world.content.campaigns.filter(({ owner }) => owner.id === "2");
  for (let index = 0; index < 45; index++)
    world.content.campaigns.push({
      ...first!,
      id: `more-${index}`,
      name: `Chiến dịch ${index}`,
      syntax: "",
      created: index,
    });
  Object.assign(
    world.content.campaigns.find(({ id }) => id === "more-0")!,
    { name: "Đường lên Mường Lống" },
  );
  await openApp(page);
  await signIn(page, "quan");

  // Who they are may be known before the page itself is there.
  const known = page.waitForResponse("**/user/quan/v1");
  await page.route("**/UserPageScreen*.js", async (route) => {
    await (await known).finished();
    await route.continue();
  });
  await page.goto("/user/quan");
  await press(page, "Quản lý chiến dịch");
  await field(page).fill(" DUONG len ");
  const found = top(page).getByRole("article");
  await expect(found).toHaveCount(1);
  await found.getByRole("button", { name: "Sửa" }).click();
  await top(page).getByRole("switch").click();
  await press(page, "Cập nhật");
  await expect(found).toContainText("Tạm dừng");
  await top(page).getByRole("tab", { name: "Tạm dừng" }).click();
  await expect(found).toHaveAccessibleName("Đường lên Mường Lống");
  await top(page).getByRole("tab", { name: "Đã kết thúc" }).click();
  await expect(top(page)).toContainText("Không tìm thấy kết quả");
});

test("from a post to those who like it, to one of them, who is then blocked", async ({ page, world }) => {
  const post = world.content.posts.find(({ owner, deleted }) => owner.id === "3" && !deleted)!;
  const likers = likersOf(post);
  likers.clear();
  for (const { id, status } of world.people.slice(10, 60)) if (status === "active") likers.add(id);
  const last = world.person([...likers].at(-1)!)!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto(`/post/${post.id}`);
  await press(page, `${likers.size} lượt thích`);
  const rows = top(page).getByRole("button", { name: `@${last.username}` });
  await expect(top(page)).toContainText(world.person([...likers][0]!)!.fullname);
  await scrollTo(page, rows);
  await field(page).fill(last.fullname);
  await rows.click();
  await expect(top(page).getByRole("heading", { name: last.fullname })).toBeVisible();

  const block = async () => {
    await press(page, "Tùy chọn khác");
    await press(page, `Chặn ${last.fullname}`);
    const question = page.getByRole("dialog", { name: `Chặn ${last.fullname}?` });
    await question.getByRole("button", { name: "Chặn" }).click();
  };
  world.switches.faults.push({ path: `user/${last.id}/block`, status: 500, times: 1 });
  await block();
  await press(page, "Để sau");
  await block();
  await expect(top(page)).toContainText("Nội dung này không hiển thị");
  expect(world.blocks.has("1", last.id)).toBe(true);
  await page.goBack();
  await expect(page.getByRole("navigation")).toBeVisible();
});
