import type { Hand, Spot } from "../gestures/FingerWay.ts";
import { followFingers } from "../gestures/followFingers.ts";
import {
  DoubleTap,
  draw,
  FITTED,
  fromMiddle,
  limit,
  pinch,
  placeOf,
  resist,
  settle,
  transition,
  zoom,
  type Range,
} from "../gestures/place.ts";

/** So soon after each other, in milliseconds, taps belong to the one before them. */
const TAPS_ON = 500;

/** The room between two photos, in pixels. */
export const GAP = 16;

/** How fast a finger flicks, in pixels a millisecond; how far it goes without, as a share of the screen. */
const FLICK = 0.3;
const FAR_ASIDE = 0.4;
const FAR_DOWN = 0.2;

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
  private readonly doubleTap = new DoubleTap();
  /** Who has opened the photo by a tap may tap on and on, and doesn't mean to enlarge it. */
  private opensUntil = performance.now() + TAPS_ON;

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
      tap: (at, time) => this.tap(fromMiddle(this.stage, at), time),
    });
    // On a phone that was turned, an enlarged photo has other edges.
    const turn = () => this.settle();
    addEventListener("resize", turn);
    return () => {
      stop();
      removeEventListener("resize", turn);
    };
  }

  /** The same for fingers that come down on what lies over the photos: they turn them, and scroll what is there. */
  listenOn(overlay: HTMLElement): () => void {
    return followFingers(overlay, {
      begins: (hand) => {
        if (Math.abs(hand.moved.x) <= Math.abs(hand.moved.y)) return false;
        this.hold(hand);
        return this.begin(hand);
      },
      move: (hand) => this.follow(hand),
      end: ({ pace }) => this.letGo(pace),
    });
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

  /** How far an enlarged photo can be moved: until its edge comes into the screen, from beneath what lies over it. */
  private room(scale: number): { readonly x: Range; readonly y: Range } {
    const { clientWidth: width, clientHeight: height } = this.stage;
    const images = [...(this.hooks.photoAt(this.index)?.querySelectorAll("img") ?? [])];
    const image = images.findLast(({ naturalWidth }) => naturalWidth > 0);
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
    this.held = fromMiddle(this.stage, at);
    this.start = { place: this.place, shift: this.shift };
  }

  /** What still glides stops where it is seen. */
  private catchGliding(): void {
    this.shift = new DOMMatrix(getComputedStyle(this.row).transform).e + this.index * this.step;
    const photo = this.hooks.photoAt(this.index);
    if (photo) this.place = placeOf(photo);
    this.draw();
  }

  private get step(): number {
    return this.stage.clientWidth + GAP;
  }

  private begin({ moved }: Hand): boolean {
    const isAside = Math.abs(moved.x) > Math.abs(moved.y) || this.shift !== 0 || moved.y < 0;
    this.opensUntil = 0; // who moves it has seen it
    this.way = this.place.scale > 1.01 ? "free" : isAside ? "aside" : "down";
    return true;
  }

  private follow(hand: Hand): void {
    this.held = fromMiddle(this.stage, hand.at);
    if (this.way === "down") this.pullTo(hand.moved);
    else if (hand.fingers === 2) this.place = pinch(this.start.place, this.held, hand);
    else this.pan(hand.moved);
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
    if (time < this.opensUntil) this.opensUntil = time + TAPS_ON;
    else if (this.doubleTap.endsWith(spot, time)) this.place = zoom(this.place, spot);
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
    this.place = settle(this.place, this.held, pace, (scale) => this.room(scale));
    this.shift = 0;
    this.draw(true);
  }

  private draw(glides = false): void {
    const photo = this.hooks.photoAt(this.index);
    if (photo) draw(photo, this.place, glides);
    const transform = `translateX(calc(${-this.index} * (100% + ${GAP}px) + ${this.shift}px))`;
    Object.assign(this.row.style, { transition: transition(glides), transform });
  }
}
