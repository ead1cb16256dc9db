interface Pull {
  /** How far the finger has pulled so far. */
  move(distance: number): void;
  /** The finger has let go, after so many pixels and with so many in the last millisecond. */
  release(distance: number, speed: number): void;
}

/** Movements below this are a tap. */
const SLACK = 8;

function isScrolled(from: EventTarget | null, within: HTMLElement): boolean {
  let element = from instanceof Element ? from : null;
  while (element && element !== within) {
    if (element.scrollTop > 0) return true;
    element = element.parentElement;
  }
  return within.scrollTop > 0;
}

/**
 * Follows a finger that pulls down what is at its top already. It only listens and never holds up the browser's own
 * scrolling, so the element needs `overscroll-none`.
 */
export function watchPull(element: HTMLElement, pull: Pull): () => void {
  const controller = new AbortController();
  const options = { passive: true, signal: controller.signal };
  let start: { readonly x: number; readonly y: number } | undefined;
  let pulling = false;
  let last = { distance: 0, time: 0, speed: 0 };

  const end = (distance: number, speed: number) => {
    start = undefined;
    if (pulling) pull.release(distance, speed);
    pulling = false;
  };

  element.addEventListener(
    "touchstart",
    ({ touches, target }) => {
      end(0, 0);
      const [finger] = touches;
      start =
        touches.length === 1 && finger && !isScrolled(target, element)
          ? { x: finger.clientX, y: finger.clientY }
          : undefined;
      last = { distance: 0, time: 0, speed: 0 };
    },
    options,
  );
  element.addEventListener(
    "touchmove",
    ({ touches, timeStamp }) => {
      const [finger] = touches;
      if (!start || !finger) return;
      const down = finger.clientY - start.y;
      const aside = Math.abs(finger.clientX - start.x);
      if (!pulling) {
        if (Math.max(Math.abs(down), aside) < SLACK) return;
        pulling = down > aside;
        if (!pulling) {
          start = undefined;
          return;
        }
      }
      const distance = Math.max(0, down - SLACK);
      last = { distance, time: timeStamp, speed: (distance - last.distance) / Math.max(1, timeStamp - last.time) };
      pull.move(distance);
    },
    options,
  );
  element.addEventListener("touchend", () => end(last.distance, last.speed), options);
  element.addEventListener("touchcancel", () => end(0, 0), options);
  return () => controller.abort();
}
