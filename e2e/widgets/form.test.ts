import { expect, test } from "../app.ts";

test("a form leads to what is wrong, sends once and asks before it is left", async ({ page }) => {
  await page.goto("/e2e/gallery.html?form");
  await page.getByRole("button", { name: "Mở" }).tap();
  const form = page.locator("[data-route='/register']");
  const email = page.getByRole("textbox", { name: "Email" });
  const password = page.getByRole("textbox", { name: "Mật khẩu" });
  const next = page.getByRole("button", { name: "Tiếp tục" });

  await next.tap();
  await expect(email).toBeFocused();
  await expect(email).toHaveAccessibleDescription("Bạn chưa nhập email");
  await email.pressSequentially("lan@example.vn");
  await expect(email).toHaveAccessibleDescription("");
  await email.press("Enter");
  await password.pressSequentially("1234");
  await password.press("Enter");
  await expect(password).toBeFocused();
  await expect(password).toHaveAccessibleDescription("Mật khẩu cần ít nhất 8 ký tự");
  await password.pressSequentially("5678");

  // The keyboard's key and the button, before the loading overlay can cover them.
  await password.evaluate((input) => {
    input.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
    [...document.querySelectorAll("button")].find((button) => button.textContent === "Tiếp tục")!.click();
  });
  await expect(email).toHaveAccessibleDescription("Email này đã được dùng");
  await expect(email).toBeFocused();
  await expect(page.getByText("Đã gửi 1 lần")).toBeVisible();
  await expect(password).toHaveValue("12345678");

  await page.goBack();
  await page.getByRole("button", { name: "Ở lại" }).tap();
  await expect(form).toBeVisible();
  await page.getByRole("button", { name: "Quay lại" }).tap();
  await page.getByRole("button", { name: "Thoát" }).tap();
  await expect(form).toHaveCount(0);
});
