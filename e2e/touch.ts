import type { Page } from "@playwright/test";

type Spot = [x: number, y: number];

interface Finger {
  readonly from: Spot;
  readonly to: Spot;
}

async function moveIn(steps: number, page: Page, fingers: readonly Finger[]): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const at = (step: number) =>
    fingers.map(({ from, to }, id) => ({
      id,
      x: from[0] + ((to[0] - from[0]) * step) / steps,
      y: from[1] + ((to[1] - from[1]) * step) / steps,
    }));
  await session.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: at(0) });
  for (let step = 1; step <= steps; step++) {
    await session.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: at(step) });
  }
  await session.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await session.detach();
}

/** Moves fingers over the screen, as a hand would, and lets go. */
export const move = (page: Page, ...fingers: Finger[]): Promise<void> => moveIn(10, page, fingers);

export const drag = (page: Page, from: Spot, to: Spot): Promise<void> => move(page, { from, to });

/** So fast that a busy phone tells of a single movement. */
export const flick = (page: Page, from: Spot, to: Spot): Promise<void> => moveIn(1, page, [{ from, to }]);

/** Rests a finger on a spot until something has come of it. */
export async function hold(page: Page, [x, y]: Spot, until: () => Promise<unknown>): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [{ x, y }] });
  await until();
  await session.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await session.detach();
}
