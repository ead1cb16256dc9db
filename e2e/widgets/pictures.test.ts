import type { Page } from "@playwright/test";
import { expect, openApp, test } from "../app.ts";

/** Notes of each picture whether it fades in as it arrives. */
async function watchArrivals(page: Page): Promise<void> {
  await page.addInitScript(() => {
    document.addEventListener(
      "load",
      ({ target }) => {
        if (!(target instanceof HTMLImageElement)) return;
        // It comes after the picture's own listeners.
        const tell = () => (target.dataset.arrival = target.getAnimations().length > 0 ? "fades" : "shows");
        target.addEventListener("load", tell, { once: true });
      },
      true,
    );
  });
}

test("a photo that keeps its reader waiting fades in", async ({ page }) => {
  await page.emulateMedia({ reducedMotion: "no-preference" });
  await watchArrivals(page);
  let send = () => {};
  const sent = new Promise<void>((resolve) => (send = resolve));
  await page.route(/avatar-known/, async (route) => {
    await sent;
    await route.continue();
  });
  await openApp(page, "/e2e/gallery.html?avatars");
  const photo = page.locator('img[src*="avatar-known"]').first();
  await photo.waitFor();
  // While a page opens, its pictures show without ado.
  await page.waitForFunction(() => performance.now() > 2500);
  await expect(photo).not.toHaveAttribute("data-arrival");
  send();
  await expect(photo).toHaveAttribute("data-arrival", "fades");
  await expect(photo).toHaveCSS("object-position", "50% 50%");
  await expect(photo).toHaveCSS("opacity", "1");
});
