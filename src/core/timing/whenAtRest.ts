/** So many milliseconds the work may take. */
const LONGEST_WORK = 20;

/**
 * Does something that can wait once nothing moves on the screen, or at last after so many milliseconds. Older iPhones
 * don't tell; there it is done soon. The result calls it off.
 */
export function whenAtRest(work: () => void, longestWait = Infinity): () => void {
  if (!("requestIdleCallback" in globalThis)) {
    const timer = setTimeout(work, Math.min(500, longestWait));
    return () => clearTimeout(timer);
  }
  const latest = performance.now() + longestWait;
  const ask = () =>
    requestIdleCallback((rest) => {
      if (rest.timeRemaining() > LONGEST_WORK || performance.now() > latest) work();
      else asked = ask();
    });
  let asked = ask();
  return () => cancelIdleCallback(asked);
}
