import type { Page } from "@playwright/test";

type Spot = readonly [x: number, y: number];

interface Finger {
  readonly from: Spot;
  readonly to: Spot;
}

/** Where the fingers are after so many seconds. Nowhere, they have left the screen. */
type Moment = readonly [seconds: number, spots: readonly Spot[]];

/**
 * The fingers keep their own pace, however busy the machine is: by it, a list runs on after they have left it, and two taps
 * are a double one.
 */
async function touch(page: Page, moments: readonly Moment[]): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const start = Date.now() / 1000;
  let wasTouched = false;
  for (const [seconds, spots] of moments) {
    const isTouched = spots.length > 0;
    await session.send("Input.dispatchTouchEvent", {
      type: !isTouched ? "touchEnd" : wasTouched ? "touchMove" : "touchStart",
      touchPoints: spots.map(([x, y], id) => ({ id, x, y })),
      timestamp: start + seconds,
    });
    wasTouched = isTouched;
  }
  await session.detach();
}

/** Seconds from one movement to the next, as phones tell them. */
const FRAME = 0.016;

function moveIn(steps: number, page: Page, fingers: readonly Finger[]): Promise<void> {
  const way = Array.from({ length: steps + 1 }, (_, step): Moment => {
    const between = (from: number, to: number) => from + ((to - from) * step) / steps;
    return [step * FRAME, fingers.map(({ from, to }) => [between(from[0], to[0]), between(from[1], to[1])])];
  });
  return touch(page, [...way, [steps * FRAME, []]]);
}

/** Moves fingers over the screen, as a hand would, and lets go. */
export const move = (page: Page, ...fingers: Finger[]): Promise<void> => moveIn(10, page, fingers);

export const drag = (page: Page, from: Spot, to: Spot): Promise<void> => move(page, { from, to });

/** So fast that a busy phone tells of a single movement. */
export const flick = (page: Page, from: Spot, to: Spot): Promise<void> => moveIn(1, page, [{ from, to }]);

/** Taps twice so quickly that both mean the same. */
export const tapTwice = (page: Page, first: Spot, second = first): Promise<void> =>
  touch(page, [
    [0, [first]],
    [0.05, []],
    [0.15, [second]],
    [0.2, []],
  ]);

/** Rests a finger on a spot until something has come of it. */
export async function hold(page: Page, [x, y]: Spot, until: () => Promise<unknown>): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [{ x, y }] });
  await until();
  await session.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await session.detach();
}
