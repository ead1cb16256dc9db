let lastThrottleCall = -Infinity;

/**
 * Runs an action unless another throttled one ran within the last so many milliseconds: of two quick taps, also on
 * two different buttons, the second is dropped.
 */
export function throttle(action: () => void, duration: number): void {
  const now = performance.now(); // the time of day can be set back
  if (now - lastThrottleCall <= duration) return;
  lastThrottleCall = now;
  action();
}

/**
 * Runs the latest of the actions that come within a while of the first one, at its end: a search that keeps up with
 * somebody who goes on typing.
 */
export class Sampler {
  private latest = () => {};
  private pending: ReturnType<typeof setTimeout> | undefined;

  run(action: () => void): void {
    this.latest = action;
    this.pending ??= setTimeout(() => {
      this.pending = undefined;
      this.latest();
    }, 500);
  }

  /** What waits is no longer wanted. */
  stop(): void {
    clearTimeout(this.pending);
    this.pending = undefined;
  }
}

/** Runs only the last of a burst of actions, once no other has come for a while: a search, after the last key. */
export class Debouncer {
  private readonly delay: number;
  private pending: ReturnType<typeof setTimeout> | undefined;

  constructor(delay = 300) {
    this.delay = delay;
  }

  run(action: () => void): void {
    clearTimeout(this.pending);
    this.pending = setTimeout(action, this.delay);
  }

  /** What waits is no longer wanted. */
  stop(): void {
    clearTimeout(this.pending);
  }
}
