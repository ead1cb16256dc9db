import type { Locator, Page } from "@playwright/test";
import { companionsOf } from "../backend/data/companions.ts";
import { sendMessage } from "../backend/rooms.ts";
import { expect, openApp, signIn, test } from "./app.ts";
import { tabTo, top } from "./steps.ts";

// What somebody does who hears the app: by keys, and by what it says.

/** What screen readers say by themselves. */
const heard = (page: Page): Locator => page.locator("[aria-live]").last();

const focused = (page: Page): Locator => page.locator(":focus");

const photo = (number: number) => new RegExp(`^Ảnh ${number} trên 5.000, .+ tháng \\d+, \\d{4}$`);

async function enter(page: Page, name: string | RegExp): Promise<void> {
  await tabTo(page, name);
  await page.keyboard.press("Enter");
}

async function openChat(page: Page): Promise<void> {
  await openApp(page);
  await signIn(page, "lan");
  await enter(page, "Tin nhắn");
  await enter(page, /^Trần Minh Quân/);
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
}

test("of three who want to accompany a campaign, one is accepted and another refused", async ({ page, world }) => {
  const companions = companionsOf(world.content.campaigns.find(({ id }) => id === "c2")!);
  const [first, second, third] = companions.filter(({ decided }) => decided === 1);
  companions.splice(0, companions.length, first!, second!, third!);
  const names = companions.map(({ personId }) => world.person(personId)!.fullname);
  await openApp(page);
  await signIn(page, "nangam");
  await enter(page, "Tổ chức");
  await enter(page, "Chiến dịch có người đồng hành");
  await enter(page, /^Xây điểm trường Tà Tổng/);
  await tabTo(page, "Tìm người đồng hành");
  await page.keyboard.type("không ai");
  await expect(top(page).locator("[aria-live]", { hasText: "Không tìm thấy kết quả" })).toBeVisible();
  await enter(page, "Xóa");
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: `companion/${first!.id}/update-status`, until, times: 1 }];
  await enter(page, `Xác nhận: ${names[0]}`);
  await expect(focused(page)).toHaveAccessibleName("Đang tải…");
  answer();
  await expect(heard(page)).toContainText(`Đã duyệt ${names[0]}.`);
  await expect(focused(page)).toHaveAccessibleName(new RegExp(`^${names[1]}`));

  await enter(page, `Từ chối đồng hành: ${names[1]}`);
  await expect(focused(page)).toHaveAccessibleName("Từ chối đồng hành");
  await tabTo(page, /^Lý do từ chối/);
  await page.keyboard.type("Chiến dịch đã đủ người đồng hành.");
  await tabTo(page, "Từ chối");
  await expect(focused(page)).toHaveAccessibleDescription("Cần viết thêm 17 ký tự");
  await page.keyboard.press("Enter");
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.type(" Hẹn bạn ở dịp khác!");
  await enter(page, "Từ chối");
  await expect(heard(page)).toContainText(`Đã từ chối ${names[1]}.`);
  expect(companions.map(({ decided }) => decided)).toEqual([2, 4, 1]);
});

test("an answer in a conversation is heard", async ({ page, world }) => {
  await openChat(page);
  await tabTo(page, "Nhập tin nhắn");
  await page.keyboard.type("Anh đến nơi chưa?");
  await enter(page, "Gửi");
  await expect(heard(page)).toContainText("Đã gửi tin nhắn.");
  const [from, to] = [world.person("quan")!, world.person("lan")!];
  sendMessage(world, { from, to, content: "Anh vừa tới." });
  await expect(heard(page)).toContainText("Trần Minh Quân: Anh vừa tới.");
  await expect(focused(page)).toHaveAccessibleName("Gửi");
  await expect(focused(page)).toBeDisabled(); // nothing is written yet
  await tabTo(page, "Tùy chọn khác");
  await expect(focused(page)).toHaveAccessibleDescription(/^(Bạn|Trần Minh Quân): ?\S/);
});

test("the seventieth photo is sent", async ({ page, world }) => {
  await openChat(page);
  await enter(page, "Gửi ảnh");
  await tabTo(page, "Chụp ảnh");
  await expect(top(page).getByRole("button", { name: photo(1) })).toBeVisible();
  // A photo stands where the second page of them begins, which doesn't come at first.
  const library = "**/library/albums/recent/media?skip=40";
  await page.route(library, (route) => route.abort());
  for (let number = 3; number < 40; number += 4) {
    await page.keyboard.press("ArrowDown");
    await expect(focused(page)).toHaveAccessibleName(photo(number));
  }
  await page.keyboard.press("ArrowDown");
  await expect(focused(page)).toHaveAccessibleName("Thử lại");
  await page.unroute(library);
  await expect(async () => {
    // Another tile may have asked just before the way was free. What has come by now mustn't be pressed in its place.
    await focused(page).evaluate((tile: HTMLElement) => tile.ariaLabel === "Thử lại" && tile.click());
    await expect(focused(page)).toHaveAccessibleName(photo(43), { timeout: 1000 });
  }).toPass();
  for (let number = 43; number < 70; number += 4) {
    await expect(focused(page)).toHaveAccessibleName(photo(number));
    await page.keyboard.press("ArrowDown");
  }
  await page.keyboard.press("ArrowLeft");
  await expect(focused(page)).toHaveAccessibleName(photo(70));
  await page.keyboard.press("Enter");
  await page.keyboard.press("Tab");
  await expect(focused(page)).toHaveAccessibleName("Gửi 1 ảnh");
  await page.keyboard.press("Enter");
  await expect(heard(page)).toContainText("Đã gửi tin nhắn.");
  const { messages } = world.rooms.find(({ id }) => id === "room-1-2")!;
  expect(messages.at(-1)!.medias).toHaveLength(1);
});

test("a video is paused, and the next one comes, by buttons that nobody sees", async ({ page, world }) => {
  const post = world.content.posts.find(({ medias, deleted }) => medias[0]?.type === "VIDEO" && !deleted)!;
  await openApp(page, `/post/${post.id}`);
  await enter(page, "Phát");
  const video = page.locator("video");
  const isPaused = () => video.evaluate(({ paused }: HTMLVideoElement) => paused);
  /** As a screen reader presses something: without a finger, and without the focus. */
  const press = (name: string) =>
    top(page)
      .getByRole("button", { name, exact: true })
      .evaluate((button: HTMLElement) => button.click());
  await press("Tạm dừng");
  await expect.poll(isPaused).toBe(true);
  await press("Phát");
  await expect.poll(isPaused).toBe(false);
  const first = page.locator(`video[src="${await video.getAttribute("src")}"]`);
  await press("Video tiếp theo");
  await expect(first).toHaveCount(0);
  await press("Video trước");
  await expect(first).toHaveCount(1);
  await expect(video).toHaveCount(1);

  await enter(page, "Hiện nút điều khiển");
  await enter(page, "Tạm dừng");
  await expect.poll(isPaused).toBe(true);
});

test("an event gets its day and its time", async ({ page }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await enter(page, "Tạo mới");
  await enter(page, "Tạo sự kiện");
  await enter(page, /^Thời gian bắt đầu/);
  await expect(focused(page)).toHaveAccessibleName("Chọn ngày");
  await enter(page, "Tháng sau");
  await expect(heard(page)).toContainText(/^tháng \d+ năm \d+$/);
  const month = await heard(page).textContent();
  await page.keyboard.press("Tab");
  await expect(focused(page)).toHaveAccessibleName(/, 1 tháng/);
  await page.keyboard.press("ArrowRight");
  await expect(focused(page)).toHaveAccessibleName(new RegExp(`, 2 ${month!.replace(" năm", ",")}$`));
  const day = (await focused(page).getAttribute("aria-label"))!;
  await enter(page, "Tiếp tục");
  await expect(focused(page)).toHaveAccessibleName("Chọn giờ");
  await expect(focused(page)).toHaveAccessibleDescription(new RegExp(`^${day}, \\d\\d:\\d\\d$`));
  await page.keyboard.press("Enter"); // once more, by mistake
  await page.keyboard.press("Tab");
  for (let hour = 0; hour < 24; hour++) await page.keyboard.press("ArrowDown");
  await expect(focused(page)).toHaveAccessibleName("23");
  await enter(page, "OK");
  await expect(focused(page)).toHaveAccessibleName(/^Thời gian bắt đầu.* 23:\d\d$/);

  await enter(page, "Thêm thời gian kết thúc");
  await page.keyboard.press("Tab");
  await expect(focused(page)).toHaveAccessibleName(/^Thời gian kết thúc/);
});
