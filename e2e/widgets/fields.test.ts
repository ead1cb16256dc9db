import type { Locator, Page } from "@playwright/test";
import { expect, test } from "../app.ts";
import { compose, finishWord } from "../inputMethod.ts";

const caretOf = (field: Locator) => field.evaluate((input: HTMLInputElement) => input.selectionStart);
const field = (page: Page, name: string) => page.getByRole("textbox", { name });

test.beforeEach(({ page }) => page.goto("/e2e/gallery.html?fields").then(() => {}));

test("an amount is grouped while one types, erases and pastes, and the caret stays there", async ({ page }) => {
  const money = field(page, "Số tiền");
  await expect(money).toHaveAttribute("placeholder", "0");
  await money.pressSequentially("1234567");
  await expect(money).toHaveValue("1.234.567");
  expect(await caretOf(money)).toBe(9);

  await money.press("ArrowLeft");
  await money.press("ArrowLeft");
  await money.press("Backspace"); // the 5 of 567
  await expect(money).toHaveValue("123.467");
  await money.press("8");
  await expect(money).toHaveValue("1.234.867");
  expect(await caretOf(money)).toBe(7);
  await money.press("x");
  await expect(money).toHaveValue("1.234.867");

  // Beside a dot, the next digit goes.
  await money.press("ArrowLeft");
  await money.press("Backspace");
  await expect(money).toHaveValue("123.867");
  await money.press("Delete");
  await expect(money).toHaveValue("12.367");

  await money.fill("");
  await money.fill("0");
  await expect(money).toHaveValue("");
  await money.fill("+2000000.00 VND");
  await expect(money).toHaveValue("2.000.000");

  await money.fill("1000000");
  for (let times = 0; times < 3; times++) await money.press("ArrowLeft");
  await money.pressSequentially("52");
  await expect(money).toHaveValue("100.052.000");

  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.evaluate(() => navigator.clipboard.writeText("100052000")); // the same, without its dots
  await money.press("ControlOrMeta+A");
  await money.press("ControlOrMeta+V");
  await expect(money).toHaveValue("100.052.000");
});

test("the first digit of an amount can be corrected, and what waits for it is no amount", async ({ page }) => {
  const money = field(page, "Số tiền");
  await money.fill("5020000");
  await money.press("Home");
  await money.press("Delete");
  await expect(money).toHaveValue("020.000");
  await money.press("7");
  await expect(money).toHaveValue("7.020.000");
  expect(await caretOf(money)).toBe(1);

  await money.fill("5000000");
  await money.press("Home");
  await money.press("ArrowRight");
  await money.press("Backspace");
  await expect(money).toHaveValue("000.000");
  await field(page, "Email").focus();
  await expect(money).toHaveValue("");
});

test("a password drops white space, typed or pasted, before its length counts", async ({ page }) => {
  const password = field(page, "Mật khẩu");
  await password.pressSequentially("ab cd");
  await expect(password).toHaveValue("abcd");
  await password.press("ArrowLeft");
  await password.press("Space");
  expect(await caretOf(password)).toBe(3);

  await password.fill(` ${"x".repeat(15)} ${"y".repeat(15)} `);
  await expect(password).toHaveValue("x".repeat(15) + "y".repeat(15));
  await password.press("Home");
  await password.press("z");
  await expect(password).toHaveValue("x".repeat(15) + "y".repeat(15));
});

test("an e-mail address loses the space that phones put after what they suggest", async ({ page }) => {
  const email = field(page, "Email");
  await email.focus();
  await compose(page, ["lan@exa"]);
  await finishWord(page, "lan@example.com ");
  await expect(email).toHaveValue("lan@example.com");
});

test("a word that an input method composes is left alone until it is finished", async ({ page }) => {
  const password = field(page, "Mật khẩu");
  await page.getByRole("button", { name: "Hiện mật khẩu" }).tap();
  await password.focus();
  await compose(page, ["v", "vi", "vie", "viê", "việ", "việt n"]);
  await expect(password).toHaveValue("việt n");
  await finishWord(page, "việt nam");
  await expect(password).toHaveValue("việtnam");
  expect(await caretOf(password)).toBe(7);
});

test("the eye shows and hides a password without taking the keyboard away", async ({ page }) => {
  const password = field(page, "Mật khẩu");
  await password.pressSequentially("bí mật");
  await page.getByRole("button", { name: "Hiện mật khẩu" }).tap();
  await expect(password).toHaveAttribute("type", "text");
  await expect(password).toBeFocused();
  await password.press("1");
  await expect(password).toHaveValue("bímật1");
  await page.getByRole("button", { name: "Ẩn mật khẩu" }).tap();
  await expect(password).toHaveAttribute("type", "password");
});

test("the keyboard's key leads to the next field, and from the last one submits", async ({ page }) => {
  const email = field(page, "Email");
  await email.fill("a");
  await email.fill("");
  await expect(email).toHaveAccessibleDescription("Bạn chưa nhập email");
  await email.press("Enter");
  const password = field(page, "Mật khẩu");
  await expect(password).toBeFocused();
  await password.pressSequentially("12345678");
  await password.press("Enter");
  await expect(page.getByText("Đã gửi: 12345678")).toBeVisible();
  await expect(password).not.toBeFocused();
});

test("a long text grows its field up to its lines, and Enter starts a new one", async ({ page }) => {
  const story = field(page, "Câu chuyện");
  const height = async () => (await story.boundingBox())!.height;
  expect(await height()).toBe(2 * 21 + 22);
  await story.pressSequentially("một\nhai\nba");
  await expect(story).toHaveValue("một\nhai\nba");
  expect(await height()).toBe(3 * 21 + 22);
  await story.fill("dòng\n".repeat(30));
  expect(await height()).toBe(4 * 21 + 22);
});

test("the bar's search takes the title's place until one goes back", async ({ page }) => {
  await page.goto("/e2e/gallery.html?bars");
  await page.getByRole("button", { name: "Mở" }).tap();
  await page.getByRole("button", { name: "Tìm kiếm" }).tap();
  const keyword = page.getByPlaceholder("Tìm kiếm");
  await expect(keyword).toBeFocused();
  await keyword.pressSequentially("Huế");
  await expect(page.getByRole("listitem")).toHaveText(["Huế"]);

  await page.getByRole("button", { name: "Xóa" }).tap();
  await expect(keyword).toHaveValue("");
  await expect(keyword).toBeFocused();
  await expect(page.getByRole("button", { name: "Xóa" })).toHaveCount(0);

  const back = page.getByRole("button", { name: "Quay lại" }).first();
  await back.tap();
  await expect(page.getByRole("heading", { name: "Nơi cần giúp đỡ" })).toBeVisible();
  await back.click(); // a finger that tapped again so soon would mean the search alone
  await expect(page.locator("[data-route='/search']")).toHaveCount(0);
});
