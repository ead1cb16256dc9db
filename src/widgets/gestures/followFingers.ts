import { FingerWay, type Hand, type Spot } from "./FingerWay.ts";

/** Movements below this are a tap. */
export const SLACK = 8;

export interface Gesture {
  /** How many fingers count: one, unless it says two. Further ones are ignored. */
  readonly most?: 1 | 2;
  /**
   * Goes on while the browser scrolls with the same finger; a mouse then moves nothing. Otherwise the browser takes over
   * what the element leaves to it, so it needs "touch-pan-y" to be moved aside, or "touch-none" to be moved anywhere.
   */
  readonly besideScrolling?: boolean;
  /** A finger has come, or one of two has left. Movements count from here. */
  hold?(hand: Hand, target: EventTarget | null): void;
  /** Whether a movement begins the gesture. It is asked until it says so; without it, each movement does. */
  begins?(hand: Hand): boolean;
  move?(hand: Hand): void;
  /** The gesture is over. Where the browser took the finger away, before or after it began, the hand hasn't moved at all. */
  end?(hand: Hand): void;
  tap?(at: Spot, time: number): void;
}

/**
 * Follows fingers, or a mouse, on an element, until the returned function is called. Every gesture of the app is written
 * with it. What lies beneath a finger takes no click from it once the gesture has begun.
 */
export function followFingers(element: HTMLElement, gesture: Gesture): () => void {
  const { most = 1, besideScrolling = false } = gesture;
  const fingers = new Map<number, Spot>();
  let way = new FingerWay(0, [{ x: 0, y: 0 }]);
  let hasBegun = false;

  const hold = ({ timeStamp, target }: Event) => {
    way = new FingerWay(timeStamp, [...fingers.values()]);
    gesture.hold?.(way.handAt(timeStamp), target);
  };

  const touch = (id: number, spot: Spot, event: Event, isFirst: boolean) => {
    // What became of the fingers before it, the browser never told.
    if (isFirst) for (const lost of fingers.keys()) lift(lost, event, true);
    if (fingers.size === 0) hasBegun = false;
    if (fingers.size === most) return;
    fingers.set(id, spot);
    hasBegun ||= fingers.size === 2;
    hold(event);
  };

  const move = (id: number, spot: Spot, { timeStamp }: Event) => {
    if (!fingers.has(id)) return;
    fingers.set(id, spot);
    way.goTo(timeStamp, [...fingers.values()]);
    const hand = way.handAt(timeStamp);
    if (!hasBegun) {
      if (isTap(hand) || gesture.begins?.(hand) === false) return;
      hasBegun = true;
      // Else a mouse that is let go of beside the element would click there.
      if (!besideScrolling) element.setPointerCapture(id);
    }
    // Else some browsers go on gliding where nothing scrolls, and swallow taps meanwhile.
    if (!besideScrolling) element.addEventListener("touchmove", keep, { passive: false, signal: listening.signal });
    gesture.move?.(hand);
  };

  const lift = (id: number, event: Event, isCalledOff: boolean) => {
    if (!fingers.delete(id)) return;
    if (fingers.size === 0) element.removeEventListener("touchmove", keep);
    const hand = isCalledOff ? way.handCalledOff() : way.handAt(event.timeStamp);
    if (fingers.size > 0) hold(event);
    else if (hasBegun || isCalledOff) gesture.end?.(hand);
    else if (isTap(hand)) gesture.tap?.(hand.at, event.timeStamp);
  };

  const listening = new AbortController();
  const on = <Type extends keyof HTMLElementEventMap>(type: Type, act: (event: HTMLElementEventMap[Type]) => void) =>
    element.addEventListener(type, act, { passive: true, signal: listening.signal });

  if (besideScrolling) {
    const each = (event: TouchEvent, act: (id: number, spot: Spot) => void) => {
      for (const { identifier, clientX, clientY } of event.changedTouches) act(identifier, { x: clientX, y: clientY });
    };
    on("touchstart", (event) => each(event, (id, spot) => touch(id, spot, event, event.touches.length === 1)));
    on("touchmove", (event) => each(event, (id, spot) => move(id, spot, event)));
    on("touchend", (event) => each(event, (id) => lift(id, event, false)));
    on("touchcancel", (event) => each(event, (id) => lift(id, event, true)));
  } else {
    const spotOf = ({ clientX, clientY }: PointerEvent): Spot => ({ x: clientX, y: clientY });
    on("pointerdown", (event) => event.button === 0 && touch(event.pointerId, spotOf(event), event, event.isPrimary));
    // A mouse can leave, be let go of outside and come back.
    on("pointermove", (event) =>
      event.buttons === 0 ? lift(event.pointerId, event, true) : move(event.pointerId, spotOf(event), event),
    );
    on("pointerup", (event) => lift(event.pointerId, event, false));
    on("pointercancel", (event) => lift(event.pointerId, event, true));
    const { signal } = listening;
    // It would carry a picture away instead.
    element.addEventListener("dragstart", (event) => event.preventDefault(), { signal });
    // Without a count, the click is a keyboard's or a screen reader's, which no finger went before.
    const stop = (event: MouseEvent) => hasBegun && event.detail > 0 && event.stopPropagation();
    element.addEventListener("click", stop, { capture: true, signal });
  }
  return () => listening.abort();
}

/** Leaves the browser nothing of a movement. */
const keep = (event: Event) => event.cancelable && event.preventDefault();

const isTap = ({ moved }: Hand): boolean => Math.max(Math.abs(moved.x), Math.abs(moved.y)) < SLACK;
