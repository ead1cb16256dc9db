import type { Locator, Page } from "@playwright/test";
import { expect } from "./app.ts";

/**
 * Waits until the page has drawn all that it knows by now. On a busy machine, Chromium 156 sometimes doesn't tell that it
 * rests after a turn of the wheel, until something else happens.
 */
export const drawn = (page: Page): Promise<void> =>
  page.evaluate(
    () =>
      new Promise((done) =>
        requestIdleCallback(() => requestAnimationFrame(() => requestAnimationFrame(() => done())), { timeout: 2000 }),
      ),
  );

/** Waits until an answer of the server has come and is drawn, also where it changes nothing in sight. */
export async function takenIn(page: Page, address: string): Promise<void> {
  const answer = await page.waitForResponse(address);
  await answer.finished();
  await drawn(page);
}

/** Turns the wheel until something is in sight, drawing each step before the next, so that none goes past it. */
export async function scrollTo(page: Page, seen: Locator, step = 500): Promise<void> {
  await page.mouse.move(200, 500);
  let turn = 0; // it may be in sight already
  await expect(async () => {
    await page.mouse.wheel(0, turn);
    turn = step;
    await drawn(page);
    await expect(seen).toBeInViewport({ timeout: 1 });
  }).toPass({ intervals: [0] });
}
