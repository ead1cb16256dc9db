import type { Locator, Page } from "@playwright/test";
import type { World } from "../backend/world.ts";
import { expect } from "./app.ts";

// What tests do on pages that ask one thing after the other.

/** The page or dialog that the user is on. */
export const top = (page: Page): Locator => page.locator("[data-route]:not([inert])").last();

/** Its only field. */
export const field = (page: Page): Locator => top(page).getByRole("textbox");

export const press = (page: Page, name: string): Promise<void> =>
  top(page).getByRole("button", { name, exact: true }).click();

/** Goes on to the control of that name, as one does who can't point at it. */
export async function tabTo(page: Page, name: string | RegExp, key: "Tab" | "Shift+Tab" = "Tab"): Promise<void> {
  const named = top(page)
    .getByRole("button", { name, exact: true })
    .or(top(page).getByLabel(name, { exact: true }));
  const reached = named.and(page.locator(":focus"));
  await expect(named.first()).toBeVisible();
  for (let stops = 0; (await reached.count()) === 0; stops++) {
    expect(stops, `stops before ${name}`).toBeLessThan(30);
    await page.keyboard.press(key);
  }
}

/** Reads a dialog and answers it. */
export async function tell(page: Page, title: string, button: string): Promise<void> {
  const dialog = page.getByRole("dialog", { name: title });
  await dialog.getByRole("button", { name: button }).click();
  await expect(dialog).toHaveCount(0);
}

/** Puts the app out of sight for a moment. */
export async function leaveAndReturn(page: Page): Promise<void> {
  for (const state of ["hidden", "visible"])
    await page.evaluate((now) => {
      Object.defineProperty(document, "hidden", { value: now === "hidden", configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
}

export const sentCode = (world: World): string => world.mails.at(-1)!.code;
export const wrongCode = (world: World): string => (sentCode(world) === "111111" ? "222222" : "111111");

/** Keeps the position from the app, as somebody who has read its question. At once, it would mean that they can't be asked. */
export async function refusePosition(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const error = {} as GeolocationPositionError;
    navigator.geolocation.getCurrentPosition = (_found, refused) => void setTimeout(() => refused?.(error), 400);
  });
}
