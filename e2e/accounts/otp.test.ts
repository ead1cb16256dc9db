import type { Page } from "@playwright/test";
import { expect, test } from "../app.ts";

/** Time stands still until the test lets it pass. */
async function openStill(page: Page): Promise<void> {
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(1000);
  await page.goto("/e2e/gallery.html?otp");
}

test("a pasted code keeps its first six digits, and is complete once each time", async ({ page }) => {
  await openStill(page);
  const code = page.getByRole("textbox", { name: "Mã xác thực" });
  const told = page.getByRole("status");
  await expect(code).toBeFocused();
  await page.keyboard.insertText("12a3 45-678");
  await expect(code).toHaveValue("123456");
  await expect(told).toHaveText("123456: 0");
  await page.clock.runFor(200);
  await expect(told).toHaveText("123456: 1");

  await code.press("ArrowLeft");
  await code.press("7");
  await page.clock.runFor(1000);
  await expect(told).toHaveText("123456: 1");
  await code.press("Backspace");
  await code.press("5");
  await page.clock.runFor(1000);
  await expect(told).toHaveText("123456: 2");

  await page.getByRole("button", { name: "Xóa mã" }).click();
  await expect(code).toHaveValue("");
});

test("a new code can be asked for after a minute, also when the app was away meanwhile", async ({ page }) => {
  await openStill(page);
  const resend = page.getByRole("button", { name: "Gửi lại mã" });
  await expect(page.getByText("01:00")).toBeVisible();
  await expect(resend).toBeDisabled();
  await page.clock.runFor(15_000);
  await expect(page.getByText("00:45")).toBeVisible();
  await page.clock.fastForward(20_000); // timers stand still, as on a phone that sleeps
  await expect(page.getByText("00:25")).toBeVisible();
  await page.clock.runFor(25_000);
  await resend.click();
  await expect(page.getByText("01:00")).toBeVisible();
});
