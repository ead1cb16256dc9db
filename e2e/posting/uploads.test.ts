import { expect, openApp, test } from "../app.ts";

test("a video on its way shows how far it has got, and can only be given up", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?uploads");
  const progress = page.getByRole("progressbar", { name: "Đang đăng" });
  await expect(progress).not.toHaveAttribute("aria-valuenow");
  await page.getByRole("button", { name: "half" }).click();
  await expect(progress).toHaveAttribute("aria-valuenow", "75");
  await page.getByRole("button", { name: "all" }).click();
  await expect(progress).not.toHaveAttribute("aria-valuenow");

  const like = page.getByRole("button", { name: "Thích" });
  await expect(like.click({ trial: true, timeout: 500 })).rejects.toThrow();
  const more = page.getByRole("button", { name: "Tùy chọn khác" }).last(); // the post's own can't be reached
  await more.click();
  await page.getByRole("button", { name: "Đóng" }).click();
  await expect(progress).toBeVisible();
  await more.click();
  await page.getByRole("button", { name: "Hủy đăng video" }).click();
  await expect(progress).toHaveCount(0);
});
