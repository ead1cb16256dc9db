import type { Hand, Spot } from "../gestures/FingerWay.ts";
import { followFingers } from "../gestures/followFingers.ts";

/** The room between two photos, in pixels. */
export const GAP = 16;

/** How much larger than the screen a photo gets, and how much a double tap enlarges it. */
const LARGEST = 5;
const DOUBLE_TAP = 2.5;

const DOUBLE_TAP_TIME = 300;
const DOUBLE_TAP_DISTANCE = 40;

/** How fast a finger flicks, in pixels a millisecond; how far it goes without, as a share of the screen. */
const FLICK = 0.3;
const FAR_ASIDE = 0.4;
const FAR_DOWN = 0.2;

/** How long what was moved goes on by itself, in milliseconds. */
const GLIDE = 200;

/** Where a photo is, from the middle of the screen. */
interface Place extends Spot {
  readonly scale: number;
}

const FITTED: Place = { x: 0, y: 0, scale: 1 };

interface Hooks {
  readonly count: () => number;
  readonly photoAt: (index: number) => HTMLElement | null | undefined;
  /** How much lies over the photo at its upper and lower end, in pixels. */
  readonly covered: () => readonly [above: number, below: number];
  /** Another photo is the current one. */
  readonly turn: (index: number) => void;
  /** The photo is pulled down, so that what lies beneath shows through: 0 is not at all, 1 is all of it. */
  readonly pull: (share: number, isHeld: boolean) => void;
  readonly leave: () => void;
}

/** The least and the most that something can be. */
type Range = readonly [least: number, most: number];

const limit = (value: number, [least, most]: Range) => Math.min(most, Math.max(least, value));

/** What goes too far follows the finger at a third of its pace. What was too far already counts from there. */
function resist(from: number, moved: number, [least, most]: Range): number {
  const free = limit(from + moved, [Math.min(least, from), Math.max(most, from)]);
  return free + (from + moved - free) / 3;
}

/**
 * Moves photos under the fingers: aside to the next one, two fingers or a double tap to enlarge, down to leave. It
 * writes nothing but transforms, and takes hold of what is still gliding.
 */
export class PhotoGestures {
  private readonly stage: HTMLElement;
  private readonly row: HTMLElement;
  private readonly hooks: Hooks;
  private index: number;
  private place = FITTED;
  /** How far the row of photos is from where the current one fills the screen. */
  private shift = 0;
  private way: "aside" | "down" | "free" | undefined;
  /** Where all was when a finger last came or left. */
  private start = { place: FITTED, shift: 0 };
  /** The middle of the fingers when they last moved. */
  private held: Spot = { x: 0, y: 0 };
  private lastTap = { time: -Infinity, spot: { x: 0, y: 0 } };

  constructor(stage: HTMLElement, row: HTMLElement, hooks: Hooks, index: number) {
    this.stage = stage;
    this.row = row;
    this.hooks = hooks;
    this.index = index;
    this.draw();
  }

  /** Listens until the returned function is called. */
  listen(): () => void {
    const stop = followFingers(this.stage, {
      most: 2,
      hold: (hand) => this.hold(hand),
      begins: (hand) => this.begin(hand),
      move: (hand) => this.follow(hand),
      end: ({ pace }) => this.letGo(pace),
      tap: (at, time) => this.tap(this.onStage(at), time),
    });
    // On a phone that was turned, an enlarged photo has other edges.
    const turn = () => this.settle();
    addEventListener("resize", turn);
    return () => {
      stop();
      removeEventListener("resize", turn);
    };
  }

  /** Shows another photo, as when one was deleted. */
  show(index: number): void {
    if (index === this.index) return;
    this.index = index;
    this.shift = 0;
    this.place = FITTED;
    this.draw();
  }

  /** Goes on by so many photos, if there are any. */
  turnBy(step: number): void {
    const next = this.index + step;
    if (next < 0 || next >= this.hooks.count()) return;
    // The photo that leaves is fitted again, for whoever comes back.
    this.place = FITTED;
    this.draw(true);
    this.index = next;
    this.shift = 0;
    this.draw(true);
    this.hooks.turn(next);
  }

  /** Counted from the middle of the screen, as places are. */
  private onStage({ x, y }: Spot): Spot {
    const { left, top, width, height } = this.stage.getBoundingClientRect();
    return { x: x - left - width / 2, y: y - top - height / 2 };
  }

  /** How far an enlarged photo can be moved: until its edge comes into the screen, from beneath what lies over it. */
  private room(scale: number): { readonly x: Range; readonly y: Range } {
    const { clientWidth: width, clientHeight: height } = this.stage;
    const images = [...(this.hooks.photoAt(this.index)?.querySelectorAll("img") ?? [])];
    const image = images.find(({ naturalWidth }) => naturalWidth > 0);
    const [w, h] = image ? [image.naturalWidth, image.naturalHeight] : [width, height];
    const fit = Math.min(width / w, height / h) * scale;
    const [above, below] = scale > 1 ? this.hooks.covered() : [0, 0];
    const aside = Math.max(0, (w * fit - width) / 2);
    const hidden = (h * fit - height) / 2;
    return { x: [-aside, aside], y: [Math.min(0, -hidden - below), Math.max(0, hidden + above)] };
  }

  private hold({ fingers, at }: Hand): void {
    if (!this.way) this.catchGliding();
    if (fingers === 2) {
      // Of two fingers that enlarge, one often comes first and has already begun to pull.
      if (this.way === "down") this.hooks.pull(0, false);
      this.way = "free";
    }
    this.held = this.onStage(at);
    this.start = { place: this.place, shift: this.shift };
  }

  /** What still glides stops where it is seen. */
  private catchGliding(): void {
    const seen = (element: Element) => new DOMMatrix(getComputedStyle(element).transform);
    this.shift = seen(this.row).e + this.index * this.step;
    const photo = this.hooks.photoAt(this.index);
    if (photo) {
      const { a, e, f } = seen(photo);
      this.place = { x: e, y: f, scale: a };
    }
    this.draw();
  }

  private get step(): number {
    return this.stage.clientWidth + GAP;
  }

  private begin({ moved }: Hand): boolean {
    const isAside = Math.abs(moved.x) > Math.abs(moved.y) || this.shift !== 0 || moved.y < 0;
    this.way = this.place.scale > 1.01 ? "free" : isAside ? "aside" : "down";
    return true;
  }

  private follow({ fingers, at, moved, spread }: Hand): void {
    this.held = this.onStage(at);
    if (this.way === "down") this.pullTo(moved);
    else if (fingers === 2) this.pinch(moved, spread);
    else this.pan(moved);
    this.draw();
  }

  /** Follows the finger, and gives way to what lies beneath. */
  private pullTo(moved: Spot): void {
    const { place } = this.start;
    const y = Math.max(0, place.y + moved.y);
    const share = y / this.stage.clientHeight;
    this.place = { x: place.x + moved.x, y, scale: 1 - share * 0.4 };
    this.hooks.pull(Math.min(1, share / FAR_DOWN / 2), true);
  }

  /** What lies between the fingers stays between them. */
  private pinch(moved: Spot, spread: number): void {
    const { held } = this;
    const { place } = this.start;
    const wanted = place.scale * spread;
    const scale = wanted < 1 ? 1 - (1 - wanted) / 2 : Math.min(wanted, LARGEST + (wanted - LARGEST) / 3);
    this.place = this.around({ x: held.x - moved.x, y: held.y - moved.y }, place, scale, held);
  }

  /** Where a photo has to be to show at one spot, in another size, what it showed at that or another one. */
  private around(from: Spot, place: Place, scale: number, to = from): Place {
    const growth = scale / place.scale;
    return { x: to.x - (from.x - place.x) * growth, y: to.y - (from.y - place.y) * growth, scale };
  }

  /** An enlarged photo moves up to its edge, then the row does. */
  private pan(moved: Spot): void {
    const { place, shift } = this.start;
    const room = this.room(place.scale);
    const beyond = (x: number) => x - limit(x, room.x);
    const from = place.x + shift;
    const x = from + moved.x;
    const isLast = this.index === (beyond(x) > 0 ? 0 : this.hooks.count() - 1);
    this.shift = isLast ? resist(beyond(from), beyond(x) - beyond(from), [0, 0]) : beyond(x);
    const y = this.way === "aside" ? place.y : resist(place.y, moved.y, room.y);
    this.place = { x: limit(x, room.x), y, scale: place.scale };
  }

  private letGo(pace: Spot): void {
    if (this.way === "down") this.endPull(pace);
    else if (!this.turns(pace)) this.settle(pace);
    this.way = undefined;
  }

  private tap(spot: Spot, time: number): void {
    const { lastTap } = this;
    const isSecond =
      time - lastTap.time < DOUBLE_TAP_TIME &&
      Math.hypot(spot.x - lastTap.spot.x, spot.y - lastTap.spot.y) < DOUBLE_TAP_DISTANCE;
    this.lastTap = { time: isSecond ? -Infinity : time, spot };
    if (isSecond) this.place = this.place.scale > 1.01 ? FITTED : this.around(spot, this.place, DOUBLE_TAP);
    this.settle();
  }

  private endPull(pace: Spot): void {
    const { clientHeight: height } = this.stage;
    if (this.place.y > height * FAR_DOWN || (this.place.y > 0 && pace.y > FLICK)) {
      this.place = { ...this.place, y: height };
      this.draw(true);
      this.hooks.leave();
    } else {
      this.hooks.pull(0, false);
      this.settle();
    }
  }

  /** Whether the movement led to another photo. */
  private turns(pace: Spot): boolean {
    if (this.shift === 0) return false;
    const step = this.shift < 0 ? 1 : -1;
    const next = this.index + step;
    const isFlicked = -pace.x * step > FLICK;
    if ((!isFlicked && Math.abs(this.shift) < this.step * FAR_ASIDE) || next < 0 || next >= this.hooks.count())
      return false;
    this.turnBy(step);
    return true;
  }

  /** Glides to where it can stay. */
  private settle(pace: Spot = { x: 0, y: 0 }): void {
    const { place } = this;
    const scale = Math.min(LARGEST, Math.max(1, place.scale));
    const { x, y } = this.around(this.held, place, scale);
    const room = this.room(scale);
    this.place = { x: limit(x + pace.x * GLIDE, room.x), y: limit(y + pace.y * GLIDE, room.y), scale };
    this.shift = 0;
    this.draw(true);
  }

  private draw(glides = false): void {
    const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
    const transition = glides && !isCalm ? "transform 300ms cubic-bezier(0.2, 0.8, 0.2, 1)" : "none";
    const { x, y, scale } = this.place;
    const photo = this.hooks.photoAt(this.index);
    if (photo) Object.assign(photo.style, { transition, transform: `translate(${x}px, ${y}px) scale(${scale})` });
    const transform = `translateX(calc(${-this.index} * (100% + ${GAP}px) + ${this.shift}px))`;
    Object.assign(this.row.style, { transition, transform });
  }
}
