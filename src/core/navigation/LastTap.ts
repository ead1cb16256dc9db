import { distance, Surroundings, type Spot } from "./Surroundings.ts";

/** Who taps again after so few milliseconds, and so few pixels away, hasn't seen yet what has become of the last tap. */
const SOON = 500;
const NEAR = 40;

/** For so many milliseconds after a tap, what it has asked for can still take the place of what was tapped. */
const LATE = 3000;

/** The last tap that counted, and what has become of the place where the finger still is. */
export class LastTap {
  readonly around: Surroundings;
  private spot: Spot;
  private time: number;
  /** Since when the finger has rested, and finds the same. */
  private since: number;
  private shown: readonly unknown[] = [];
  private frame = 0;

  constructor(control: Element, spot: Spot, time: number) {
    this.around = new Surroundings(control, spot);
    this.spot = spot;
    this.time = this.since = time;
    this.renew(spot, time);
  }

  /**
   * Whether a finger that came down then was still at the same, and hadn't seen what it finds now. After a long answer,
   * nobody knows since when that is there.
   */
  isFollowedBy(spot: Spot, time: number): boolean {
    if (time - this.time > LATE || distance(this.spot, spot) > NEAR) return false;
    this.look();
    return time - this.since < SOON;
  }

  /** The finger has tapped once more. */
  renew(spot: Spot, time: number): void {
    this.spot = spot;
    this.time = time;
    this.since = Math.max(this.since, time);
    this.shown = this.around.lookAt(spot);
    this.watch();
  }

  forget(): void {
    cancelAnimationFrame(this.frame);
  }

  private look(): void {
    const now = this.around.lookAt(this.spot);
    if (now.some((each, index) => each !== this.shown[index])) this.since = performance.now();
    this.shown = now;
  }

  private watch(): void {
    cancelAnimationFrame(this.frame);
    if (performance.now() - this.time > LATE) return;
    this.look();
    this.frame = requestAnimationFrame(() => this.watch());
  }
}
