import type { Request } from "@playwright/test";
import { announcements } from "../../backend/announcements.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { drawn } from "../scroll.ts";

test("news of versions come one after the other, and each is left in its own way", async ({ page, world }) => {
  const { popup: campaign } = announcements.popup();
  world.switches.config = { ...announcements["new-version"](), popup: { ...campaign, data: null } };
  await openApp(page);

  const version = page.getByRole("dialog", { name: "Đã có phiên bản mới" });
  const second = version.getByRole("button", { name: "Ảnh 2 trên 2" });
  await second.click();
  await expect(second).toHaveAttribute("aria-current", "true");
  await expect(version.locator("img[src*='poster']").nth(1)).toBeInViewport({ ratio: 0.9 });
  await page.keyboard.press("Escape");
  await page.touchscreen.tap(195, 5);
  await version.getByRole("button", { name: "Để sau" }).click();

  const popup = page.getByRole("dialog", { name: "Thông báo" });
  await popup.getByRole("button", { name: "Xem chi tiết" }).click();
  await expect(page.locator("[data-route='/donate_target_detail']")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("a forced update leaves no way but the store", async ({ page, context, world }) => {
  world.switches.config = announcements["forced-update"]();
  world.switches.faults = [{ path: "user/lan", delay: 1000 }];
  const lookedUp = page.waitForResponse("**/user/lan/v1");
  await openApp(page, "/user/lan");
  await lookedUp;

  const version = page.getByRole("dialog", { name: "Đã có phiên bản mới" });
  const update = version.getByRole("button", { name: "Cập nhật ngay" });
  await page.keyboard.press("Escape");
  const store = context.waitForEvent("page");
  await update.click();
  await expect((await store).getByRole("heading", { name: "quenara2" })).toBeVisible();
  await expect(update).toBeVisible();
  await expect(version.getByRole("button", { name: /Để sau|Đóng/ })).toHaveCount(0);
});

test("a version that may no longer run says so once its user is home", async ({ page, world }) => {
  const asked: Request[] = [];
  page.on("request", (request) => {
    if (request.url().endsWith("/common/config/v1")) asked.push(request);
  });
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  // Whoever asks while an answer is under way shares it.
  for (const request of asked) await (await request.response())?.finished();
  await drawn(page);
  world.switches.config = announcements["forced-update"]();
  const told = page.waitForResponse("**/common/config/v1");
  await page.getByRole("button", { name: "Cài đặt tài khoản" }).click();
  await told;

  const version = page.getByRole("dialog", { name: "Đã có phiên bản mới" });
  await expect(page.getByText("Đổi mật khẩu")).toBeVisible();
  await expect(version).toHaveCount(0);
  await page.getByRole("button", { name: "Quay lại" }).click();
  await expect(version.getByRole("button", { name: "Cập nhật ngay" })).toBeVisible();
});

test("a pop-up with a time closes itself, and nothing that was opened since", async ({ page, world }) => {
  const { popup } = announcements.popup();
  world.switches.config = { popup: { ...popup, displayTimeApp: 1 } };
  await openApp(page);
  await expect(page.getByRole("dialog", { name: "Thông báo" })).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.locator("[data-route='/main_menu']")).toBeVisible();
});
