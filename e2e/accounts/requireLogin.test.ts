import { expect, giveLogin, openApp, test } from "../app.ts";
import { press, top } from "../steps.ts";

test("what needs an account offers to sign in, and works once somebody is signed in", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?requireLogin");
  const dialog = page.getByRole("dialog");
  const like = page.getByRole("button", { name: "Thích" });
  await like.click();
  await dialog.getByRole("button", { name: "Để sau" }).click();
  await page.getByRole("link", { name: "Nhắn tin" }).press("Enter");
  await dialog.getByRole("button", { name: "Để sau" }).click();
  await expect(page.getByRole("status")).toHaveText("0");

  await page.getByRole("button", { name: "Đăng nhập" }).click();
  await like.click();
  await expect(page.getByRole("status")).not.toHaveText("0");
  await expect(dialog).toHaveCount(0);
});

test("a visitor who signs in to follow somebody is back on their page, and with the next step back at home", async ({
  page,
}) => {
  await openApp(page, "/user/quan");
  await press(page, "Theo dõi");
  await page.getByRole("dialog").getByRole("button", { name: "Đăng nhập hoặc đăng ký" }).click();
  await page.context().grantPermissions(["notifications"]);
  await giveLogin(page, "lan");
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("navigation")).toBeVisible();
});
