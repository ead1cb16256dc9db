import type { Locator, Page } from "@playwright/test";
import { openRoom, write as writeInto } from "../../backend/data/rooms.ts";
import { roomOf, sendMessage } from "../../backend/rooms.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";
import { drag } from "../touch.ts";

test.beforeEach(async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("button", { name: "Tin nhắn", exact: true }).click();
});

const write = (world: World, from: string, content: string) =>
  sendMessage(world, { from: world.person(from)!, to: world.person("lan")!, content });

/** The conversations, without the buttons that delete them. */
const rows = (page: Page) =>
  top(page)
    .getByRole("button")
    .filter({ has: page.getByRole("time") });

test("the newest conversation comes first; one is pushed aside to delete it, several are picked", async ({
  page,
  world,
}) => {
  await expect(rows(page).first()).toContainText("Trần Minh Quân");
  await expect.poll(() => world.listeners.get("1")?.size).toBe(1);
  for (let count = 1; count <= 5; count++) write(world, "ha", `Tin thứ ${count}`);
  await expect(rows(page).first()).toContainText("Tin thứ 5");
  await expect(rows(page).first()).toContainText("5+");

  const { x, y, width, height } = (await rows(page).first().boundingBox())!;
  await drag(page, [x + width - 40, y + height / 2], [x + 60, y + height / 2]);
  await top(page)
    .getByRole("button", { name: /^Xóa cuộc trò chuyện/ })
    .first()
    .click();
  await tell(page, "Xóa cuộc trò chuyện này?", "Xóa");
  await expect(rows(page).first()).toContainText("Trần Minh Quân");

  // Back leaves the picking first, and a message that comes meanwhile changes nothing about what is picked.
  await press(page, "Chọn");
  const boxes = top(page).getByRole("checkbox");
  await boxes.nth(0).check();
  await page.goBack();
  await expect(boxes).toHaveCount(0);
  await press(page, "Chọn");
  await boxes.nth(0).check();
  await press(page, "Xóa (1)");
  write(world, "ha", "Lan ơi");
  // The list goes on beneath the question.
  await expect(page.locator('[data-route="/ListMessageScreen"] input[type=checkbox]').nth(1)).toBeChecked();
  await tell(page, "Xóa cuộc trò chuyện này?", "Xóa");
  await expect(top(page).getByText("Lan ơi")).toBeVisible();
  await expect(top(page).getByText("Trần Minh Quân")).toHaveCount(0);
  await press(page, "Đánh dấu tất cả đã đọc");
  await press(page, "Xong");
  await page.goBack();
  await expect(page.getByRole("img", { name: "Có tin nhắn chưa đọc" })).toHaveCount(0);
});

test("what came without a push shows before its conversation is deleted", async ({ page, world }) => {
  const [lan, quan] = [world.person("lan")!, world.person("quan")!];
  await press(page, "Chọn");
  const boxes = top(page).getByRole("checkbox");
  await boxes.nth(1).check();
  await boxes.nth(0).check();
  writeInto(roomOf(world, lan, quan)!, { sender: quan, created: Date.now(), content: "Mai gặp nhé" });
  await press(page, "Xóa (2)");
  await tell(page, "Xóa các cuộc trò chuyện này?", "Xóa");
  await expect(page.getByText("Vừa có tin nhắn mới. Bạn xem trước khi xóa nhé.")).toBeVisible();
  await expect(top(page).getByText("Mai gặp nhé")).toBeVisible();
  await press(page, "Xóa (2)");
  await tell(page, "Xóa các cuộc trò chuyện này?", "Xóa");
  await expect(top(page).getByText("Trần Minh Quân")).toHaveCount(0);
});

test("when all that had come are deleted, the others follow", async ({ page, world }) => {
  const [lan, ...others] = world.people;
  for (const other of others.filter((each) => !roomOf(world, lan!, each)).slice(0, 40)) {
    const room = openRoom(lan!, other, 0);
    writeInto(room, { sender: other, created: 0, content: "Tin từ ngày xưa" });
    world.rooms.push(room);
  }
  await openApp(page);
  await page.getByRole("button", { name: "Tin nhắn", exact: true }).click();
  await expect(rows(page).first()).toBeVisible();
  await press(page, "Chọn");
  await press(page, "Xóa tất cả");
  await tell(page, "Xóa các cuộc trò chuyện này?", "Xóa");
  await expect(top(page).getByText("Tin từ ngày xưa").first()).toBeVisible();
});

/** Searches all conversations, and gives the messages that were found. */
async function findMessages(page: Page, text: string): Promise<Locator> {
  await press(page, "Tìm kiếm");
  const field = top(page).getByPlaceholder("Tìm kiếm");
  await expect(field).toBeFocused();
  await field.fill(text);
  await top(page).getByRole("tab", { name: "Tin nhắn" }).click();
  return top(page).getByRole("tabpanel", { name: "Tin nhắn" }).getByRole("button");
}

test("a message is found, opens its conversation at its place, and the search is remembered", async ({ page }) => {
  const found = await findMessages(page, "vở ô");
  await expect(found.first().locator("mark")).toHaveText(["vở", "ô"]);
  await found.filter({ hasText: "Bạn:" }).first().click(); // an own one, which doesn't tell whom it was for
  await expect(top(page).getByText("Các em cần vở ô ly").first()).toBeInViewport();
  await expect(top(page).getByRole("heading")).not.toHaveText("Nguyễn Thị Lan");
  await top(page).getByRole("button", { name: "Tin nhắn mới nhất" }).click();
  await expect(top(page).getByRole("button", { name: "Tin nhắn mới nhất" })).toHaveCount(0);
  await page.goBack();

  await press(page, "Xóa");
  await press(page, "vở ô");
  await expect(top(page).getByPlaceholder("Tìm kiếm")).toHaveValue("vở ô");
  await expect(found.first()).toBeVisible();
});

test("who has read a found part of a conversation to its end reads on there when the next messages come", async ({
  page,
}) => {
  let bring = () => {};
  const wanted = new Promise<void>((resolve) => (bring = resolve));
  await page.route(/previousId/, async (route) => {
    await wanted;
    await route.continue();
  });
  const found = await findMessages(page, "vở ô");
  await found.filter({ hasText: "Bạn:" }).first().click();
  await expect(top(page).getByRole("article").filter({ hasText: "Các em cần vở ô ly" })).toBeInViewport();
  await page.mouse.move(195, 400);
  await page.mouse.wheel(0, 5000);
  const read = await top(page).getByRole("article").last().elementHandle();
  const isShown = () => read.evaluate((message) => message.getBoundingClientRect().top > 0);
  await expect.poll(isShown).toBe(true);
  const height = () => read.evaluate((message) => message.closest(".overflow-y-auto")!.scrollHeight);
  const before = await height();
  bring();
  await expect.poll(height).toBeGreaterThan(before + 1000);
  expect(await isShown()).toBe(true);
});

test("a conversation is muted and deleted; without the list beneath, its end leads to where it was opened", async ({
  page,
  world,
}) => {
  const openSettings = () => press(page, "Trần Minh Quân");
  const room = world.rooms[0]!;
  await rows(page).first().click();
  await openSettings();
  const heard = top(page).getByRole("switch", { name: "Thông báo tin nhắn" });
  await expect(heard).toBeChecked();
  await heard.click();
  await expect(page.getByText("Đã tắt thông báo.")).toBeVisible();
  expect(room.mutedBy.has(world.person("lan")!)).toBe(true);
  await press(page, "Xóa cuộc trò chuyện");
  await tell(page, "Xóa cuộc trò chuyện này?", "Xóa");
  await expect(top(page).getByRole("button", { name: "Chọn", exact: true })).toBeVisible();
  await expect(top(page).getByText("Trần Minh Quân")).toHaveCount(0);

  write(world, "quan", "Lan còn đó không?");
  await page.goto("/user/quan");
  await page.getByRole("button", { name: "Nhắn tin cho Trần Minh Quân" }).click();
  await expect(top(page).getByText("Lan còn đó không?")).toBeVisible();
  await openSettings();
  await press(page, "Chặn");
  await tell(page, "Chặn Trần Minh Quân?", "Chặn");
  await expect(page.locator('[data-route="/account_block_screen"]')).toBeVisible();
  await expect(page.locator('[data-route="/DetailMessageScreen"]')).toHaveCount(0);
  await press(page, "Quay lại");
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("who blocks somebody on their page comes back to the list, without the conversation with them", async ({
  page,
}) => {
  await rows(page).filter({ hasText: "Trần Văn Phong" }).click();
  await press(page, "Trần Văn Phong");
  await press(page, "Xem trang cá nhân");
  await press(page, "Tùy chọn khác");
  await press(page, "Chặn Trần Văn Phong");
  await tell(page, "Chặn Trần Văn Phong?", "Chặn");
  await press(page, "Quay lại");
  await expect(top(page)).toHaveAttribute("data-route", "/ListMessageScreen");
  await expect(rows(page).first()).toBeVisible();
  await expect(top(page).getByText("Trần Văn Phong")).toHaveCount(0);
});
