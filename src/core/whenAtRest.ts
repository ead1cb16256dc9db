/** So many milliseconds the work may take. */
const LONGEST_WORK = 20;

/** Does something that can wait once nothing moves on the screen. Older iPhones don't tell; there it is done soon. */
export function whenAtRest(work: () => void): void {
  if (!("requestIdleCallback" in globalThis)) setTimeout(work, 500);
  else requestIdleCallback((rest) => (rest.timeRemaining() > LONGEST_WORK ? work() : whenAtRest(work)));
}
