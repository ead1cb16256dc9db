import { expect, openApp, test } from "../app.ts";

/** A computer, whose browser opens no camera by itself; the browser makes up what its camera sees. */
test.use({
  isMobile: false,
  hasTouch: false,
  permissions: ["camera", "microphone"],
  launchOptions: ({ launchOptions }, use) =>
    use({ ...launchOptions, args: ["--use-fake-device-for-media-stream", "--use-fake-ui-for-media-stream"] }),
});

test("the page shows what the camera sees, until a photo is taken or a video recorded", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?chooser");
  await page.getByRole("button", { name: "several" }).click();
  const camera = page.getByRole("button", { name: "Chụp ảnh" });
  const view = page.locator("dialog");
  await camera.click();
  await expect(view).toBeVisible();
  await page.keyboard.press("Escape"); // leaves the camera, not the sheet
  await expect(view).toHaveCount(0);
  await camera.click();
  await view.getByRole("button", { name: "Chụp ảnh" }).click();
  await expect(page.locator("output")).toHaveText(/^photo\.jpg \d{3,} × \d{3,}$/);

  await page.getByRole("button", { name: "video" }).click();
  await page.getByRole("button", { name: "Quay video" }).click();
  const shutter = view.getByRole("button", { name: "Quay video" });
  await shutter.click();
  await expect(shutter).toHaveAttribute("aria-pressed", "true");
  await page.waitForTimeout(1000); // the length of the video
  await shutter.click();
  await expect(page.locator("output")).toHaveText(/^video\/\w+ \d+\nvideo\.jpg \d+ × \d+$/, { timeout: 30_000 });
});
