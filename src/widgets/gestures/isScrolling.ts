/** So many milliseconds after its last step a list has come to rest. */
const RESTS_AFTER = 150;

let lastScroll = -Infinity;
globalThis.document?.addEventListener("scroll", () => (lastScroll = performance.now()), {
  capture: true,
  passive: true,
});

/** Whether anything scrolls just now: what can be left out or put off then leaves the next picture its time. */
export const isScrolling = (): boolean => performance.now() - lastScroll < RESTS_AFTER;
