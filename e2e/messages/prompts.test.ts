import { expect, test } from "../app.ts";

const open = "/e2e/gallery.html?prompts";

test("what needs an account leads to the sign-in page", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "needs a sign-in" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Đăng nhập hoặc đăng ký" }).click();
  await expect(page.locator('[data-route="/login"]')).toBeVisible();
  await expect(page.getByRole("dialog")).toBeHidden();
});

test("an action sheet closes before its action runs, and leaving it runs none", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "copy or delete" }).click();
  await page.getByRole("button", { name: "Hủy" }).click();
  await page.getByRole("button", { name: "copy or delete" }).click();
  await page.mouse.click(200, 20);
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.getByText(/^(copied|deleted)$/)).toHaveCount(0);

  await page.getByRole("button", { name: "copy or delete" }).click();
  await page.getByRole("button", { name: "Sao chép" }).click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.getByText("copied")).toBeVisible();
});

test("a card to save or share closes when that is done", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "save or share" }).click();
  await page.getByRole("button", { name: "Lưu ảnh" }).click();
  await expect(page.getByText("captured Cảm ơn bạn")).toBeVisible();
  await expect(page.getByRole("dialog")).toBeHidden();
});
