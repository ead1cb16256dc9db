import { distance, lookAt, Surroundings, type Spot } from "./Surroundings.ts";

/** Who taps again after so few milliseconds, and so few pixels away, hasn't seen yet what has become of the last tap. */
const SOON = 500;
const NEAR = 40;

/** For so many milliseconds after a tap, what it has asked for can still take the place of what was tapped. */
const LATE = 3000;

/** The last tap that counted, and what has become of the place where the finger still is. */
export class LastTap {
  private readonly around: Surroundings;
  private spot: Spot;
  private time: number;
  /** Since when the finger has rested, and finds the same. */
  private since: number;
  private shown: readonly unknown[] = [];
  /** What the tap has asked for has lain over it, as the app's wait does. When that has gone, the tap has been heard. */
  private wasCovered = false;
  private frame = 0;

  constructor(control: Element, spot: Spot, time: number) {
    this.around = new Surroundings(control, spot);
    this.spot = spot;
    this.time = this.since = time;
    this.renew(spot, time);
  }

  /** Whether a finger that comes down may still be at the same. After a long answer, nobody knows since when it is there. */
  isFollowedBy(spot: Spot, time: number): boolean {
    return time - this.time < LATE && distance(this.spot, spot) < NEAR;
  }

  isSoonBefore(time: number): boolean {
    this.look();
    return time - this.since < SOON;
  }

  hasChangedSince(time: number): boolean {
    this.look();
    return this.since > time;
  }

  /** Whether somebody who taps a control now can have meant it when they began to tap. */
  offered(control: Element, spot: Spot): boolean {
    return !(this.wasCovered && this.around.isTapped(control)) && this.around.offered(control, spot);
  }

  /** The finger has tapped once more. */
  renew(spot: Spot, time: number): void {
    this.spot = spot;
    this.time = this.since = time;
    this.shown = lookAt(spot);
    this.wasCovered ||= this.around.isCovered(spot);
    this.watch();
  }

  forget(): void {
    cancelAnimationFrame(this.frame);
  }

  private look(): void {
    const now = lookAt(this.spot);
    if (now.some((each, index) => each !== this.shown[index])) {
      this.since = performance.now();
      this.wasCovered ||= this.around.isCovered(this.spot);
    }
    this.shown = now;
  }

  private watch(): void {
    cancelAnimationFrame(this.frame);
    if (performance.now() - this.time > LATE) return;
    this.look();
    this.frame = requestAnimationFrame(() => this.watch());
  }
}
