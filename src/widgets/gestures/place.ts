import type { Hand, Spot } from "./FingerWay.ts";

/** How much larger than fitted a picture gets, and how much a double tap enlarges it. */
const LARGEST = 5;
const DOUBLE_TAP = 2.5;

const DOUBLE_TAP_TIME = 300;
const DOUBLE_TAP_DISTANCE = 40;

/** How long what was moved goes on by itself, in milliseconds. */
const GLIDE = 200;

/** Where a picture is, from the middle of what shows it. */
export interface Place extends Spot {
  readonly scale: number;
}

export const FITTED: Place = { x: 0, y: 0, scale: 1 };

/** The least and the most that something can be. */
export type Range = readonly [least: number, most: number];

/** How far a picture can be moved. */
export interface Room {
  readonly x: Range;
  readonly y: Range;
}

export const limit = (value: number, [least, most]: Range): number => Math.min(most, Math.max(least, value));

/** What goes too far follows the finger at a third of its pace. What was too far already counts from there. */
export function resist(from: number, moved: number, [least, most]: Range): number {
  const free = limit(from + moved, [Math.min(least, from), Math.max(most, from)]);
  return free + (from + moved - free) / 3;
}

/** Where a picture has to be to show at one spot, in another size, what it showed at that or another one. */
function around(from: Spot, place: Place, scale: number, to = from): Place {
  const growth = scale / place.scale;
  return { x: to.x - (from.x - place.x) * growth, y: to.y - (from.y - place.y) * growth, scale };
}

/** Where a finger is, counted from the middle of an element, as places are. */
export function fromMiddle(element: HTMLElement, { x, y }: Spot): Spot {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: x - left - width / 2, y: y - top - height / 2 };
}

/** What lies between two fingers stays between them. */
export function pinch(place: Place, held: Spot, { moved, spread }: Hand): Place {
  const wanted = place.scale * spread;
  const scale = wanted < 1 ? 1 - (1 - wanted) / 2 : Math.min(wanted, LARGEST + (wanted - LARGEST) / 3);
  return around({ x: held.x - moved.x, y: held.y - moved.y }, place, scale, held);
}

/** Enlarges a picture where it was tapped twice, or fits it again. */
export const zoom = (place: Place, spot: Spot): Place =>
  place.scale > 1.01 ? FITTED : around(spot, place, DOUBLE_TAP);

/** Where a picture that was let go of comes to rest. */
export function settle(place: Place, held: Spot, pace: Spot, roomAt: (scale: number) => Room): Place {
  const scale = limit(place.scale, [1, LARGEST]);
  const { x, y } = around(held, place, scale);
  const room = roomAt(scale);
  return { x: limit(x + pace.x * GLIDE, room.x), y: limit(y + pace.y * GLIDE, room.y), scale };
}

/** Knows the second of two taps. */
export class DoubleTap {
  private last = { time: -Infinity, spot: { x: 0, y: 0 } };

  endsWith(spot: Spot, time: number): boolean {
    const { last } = this;
    const isSecond =
      time - last.time < DOUBLE_TAP_TIME &&
      Math.hypot(spot.x - last.spot.x, spot.y - last.spot.y) < DOUBLE_TAP_DISTANCE;
    this.last = { time: isSecond ? -Infinity : time, spot };
    return isSecond;
  }
}

export function transition(glides: boolean): string {
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  return glides && !isCalm ? "transform 300ms cubic-bezier(0.2, 0.8, 0.2, 1)" : "none";
}

export function draw(picture: HTMLElement, { x, y, scale }: Place, glides = false): void {
  const transform = `translate(${x}px, ${y}px) scale(${scale})`;
  Object.assign(picture.style, { transition: transition(glides), transform });
}

/** Where a picture is seen, also while it glides. */
export function placeOf(picture: HTMLElement): Place {
  const { a, e, f } = new DOMMatrix(getComputedStyle(picture).transform);
  return { x: e, y: f, scale: a };
}
