import type { Page } from "@playwright/test";

type Spot = [x: number, y: number];

/** Moves fingers over the screen, as a hand would, and lets go. */
export async function move(page: Page, ...fingers: { from: Spot; to: Spot }[]): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const steps = 10;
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

export const drag = (page: Page, from: Spot, to: Spot): Promise<void> => move(page, { from, to });
