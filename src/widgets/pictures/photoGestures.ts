/** The room between two photos, in pixels. */
export const GAP = 16;

/** How much larger than the screen a photo gets, and how much a double tap enlarges it. */
const LARGEST = 5;
const DOUBLE_TAP = 2.5;

/** Movements below this are a tap. */
const SLACK = 8;
const DOUBLE_TAP_TIME = 300;
const DOUBLE_TAP_DISTANCE = 40;

/** How fast a finger flicks, in pixels a millisecond; how far it goes without, as a share of the screen. */
const FLICK = 0.3;
const FAR_ASIDE = 0.4;
const FAR_DOWN = 0.2;

/** How long what was moved goes on by itself, in milliseconds. */
const GLIDE = 200;

interface Spot {
  readonly x: number;
  readonly y: number;
}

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

const average = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

/** The pace of a movement's last moments. A finger that rested before it let go has none. */
class Pace {
  private spots: { readonly time: number; readonly spot: Spot }[];

  constructor(time: number, spot: Spot) {
    this.spots = [{ time, spot }];
  }

  add(time: number, spot: Spot): void {
    this.spots = [...this.spots.filter((each) => time - each.time < 100), { time, spot }];
  }

  at(time: number): Spot {
    const first = this.spots[0]!;
    const last = this.spots.at(-1)!;
    if (time - last.time > 50) return { x: 0, y: 0 };
    const duration = Math.max(1, last.time - first.time);
    return { x: (last.spot.x - first.spot.x) / duration, y: (last.spot.y - first.spot.y) / duration };
  }
}

/**
 * Moves photos under the fingers: aside to the next one, two fingers or a double tap to enlarge, down to leave. It
 * writes nothing but transforms, and takes hold of what is still gliding.
 */
export class PhotoGestures {
  private readonly stage: HTMLElement;
  private readonly row: HTMLElement;
  private readonly hooks: Hooks;
  private readonly fingers = new Map<number, Spot>();
  private index: number;
  private place = FITTED;
  /** How far the row of photos is from where the current one fills the screen. */
  private shift = 0;
  private way: "aside" | "down" | "free" | undefined;
  private start = { centre: { x: 0, y: 0 }, distance: 1, place: FITTED, shift: 0 };
  private pace = new Pace(0, this.start.centre);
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
    const controller = new AbortController();
    const { signal } = controller;
    const on = (type: "pointerdown" | "pointermove" | "pointerup" | "pointercancel", act: (e: PointerEvent) => void) =>
      this.stage.addEventListener(type, act, { signal });
    on("pointerdown", (event) => this.touch(event));
    on("pointermove", (event) => this.follow(event));
    on("pointerup", (event) => this.letGo(event));
    on("pointercancel", (event) => this.letGo(event));
    // On a phone that was turned, an enlarged photo has other edges.
    addEventListener("resize", () => this.settle(), { signal });
    return () => controller.abort();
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

  private spotOf({ clientX, clientY }: PointerEvent): Spot {
    const { left, top, width, height } = this.stage.getBoundingClientRect();
    return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
  }

  private get centre(): Spot {
    const spots = [...this.fingers.values()];
    return { x: average(spots.map(({ x }) => x)), y: average(spots.map(({ y }) => y)) };
  }

  private get distance(): number {
    const [a, b] = [...this.fingers.values()];
    return a && b ? Math.max(1, Math.hypot(a.x - b.x, a.y - b.y)) : 1;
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

  private touch(event: PointerEvent): void {
    if (event.button !== 0 || this.fingers.size === 2) return;
    this.stage.setPointerCapture(event.pointerId);
    this.fingers.set(event.pointerId, this.spotOf(event));
    if (this.fingers.size === 1) {
      this.catchGliding();
      this.way = undefined;
    } else {
      // Of two fingers that enlarge, one often comes first and has already begun to pull.
      if (this.way === "down") this.hooks.pull(0, false);
      this.way = "free";
    }
    this.begin(event.timeStamp);
  }

  /** Movements count from here. */
  private begin(time: number): void {
    const { centre, distance, place, shift } = this;
    this.start = { centre, distance, place, shift };
    this.pace = new Pace(time, centre);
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

  private follow(event: PointerEvent): void {
    if (!this.fingers.has(event.pointerId)) return;
    this.fingers.set(event.pointerId, this.spotOf(event));
    const { centre, start } = this;
    this.pace.add(event.timeStamp, centre);
    this.held = centre;
    const moved = { x: centre.x - start.centre.x, y: centre.y - start.centre.y };
    if (!this.way) {
      if (Math.hypot(moved.x, moved.y) < SLACK) return;
      const isAside = Math.abs(moved.x) > Math.abs(moved.y);
      this.way = this.place.scale > 1.01 ? "free" : isAside || this.shift !== 0 || moved.y < 0 ? "aside" : "down";
    }
    if (this.way === "down") this.pullTo(moved);
    else if (this.fingers.size === 2) this.pinch();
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
  private pinch(): void {
    const { centre, distance, place } = this.start;
    const wanted = (place.scale * this.distance) / distance;
    const scale = wanted < 1 ? 1 - (1 - wanted) / 2 : Math.min(wanted, LARGEST + (wanted - LARGEST) / 3);
    this.place = this.around(centre, place, scale, this.centre);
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

  private letGo(event: PointerEvent): void {
    if (!this.fingers.delete(event.pointerId)) return;
    if (this.fingers.size > 0) {
      this.begin(event.timeStamp);
      return;
    }
    const pace = event.type === "pointercancel" ? { x: 0, y: 0 } : this.pace.at(event.timeStamp);
    if (!this.way) this.tap(event);
    else if (this.way === "down") this.endPull(pace);
    else if (!this.turns(pace)) this.settle(pace);
  }

  private tap(event: PointerEvent): void {
    const { lastTap } = this;
    const spot = this.spotOf(event);
    const isSecond =
      event.timeStamp - lastTap.time < DOUBLE_TAP_TIME &&
      Math.hypot(spot.x - lastTap.spot.x, spot.y - lastTap.spot.y) < DOUBLE_TAP_DISTANCE;
    this.lastTap = { time: isSecond ? -Infinity : event.timeStamp, spot };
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
