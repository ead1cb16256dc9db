import { LastTap } from "./LastTap.ts";
import { controlOf, distance, type Spot } from "./Surroundings.ts";

/** So many pixels are a drag. */
const DRAG = 15;

/** A finger, or a mouse's button, that has come down. */
interface Press extends Spot {
  readonly time: number;
  readonly isMouse: boolean;
  isStray?: boolean;
}

/** Whether something lies on a page that is covered, or leaves. That one gets inert a moment later than it is covered. */
function isBeneath(target: Element): boolean {
  const layer = target.closest("[data-route]");
  return layer !== null && layer !== [...document.querySelectorAll("[data-route]:not([data-leaving])")].at(-1);
}

/**
 * What one taps twice is often not there any more at the second tap. Until the returned function is called, that one does
 * nothing to what has taken its place. Keyboards, screen readers and scripts click without pressing, and always mean what
 * they click.
 */
export function ignoreStrayTaps(): () => void {
  let last: LastTap | undefined;
  let press: Press | undefined;
  let wasStray = false;

  const forget = () => {
    last?.forget();
    last = press = undefined;
  };

  const begin = ({ isPrimary, clientX: x, clientY: y, timeStamp: time, pointerType }: PointerEvent) => {
    if (isPrimary) press = { x, y, time, isMouse: pointerType === "mouse" };
  };

  const end = ({ clientX: x, clientY: y }: PointerEvent) => {
    if (press && distance(press, { x, y }) > DRAG) forget();
  };

  const isStray = ({ target, detail }: MouseEvent): boolean => {
    if (isBeneath(target as Element)) return true;
    if (!press) return false;
    if (press.isStray !== undefined) return press.isStray;
    const control = controlOf(target as Element);
    // A mouse's clicks are counted by its system.
    const follows = press.isMouse ? detail > 1 : last?.isFollowedBy(press, press.time);
    press.isStray = follows === true && last?.around.offered(control, press) === false;
    if (press.isStray) {
      last!.renew(press, press.time);
    } else {
      last?.forget();
      last = new LastTap(control, press, press.time);
    }
    return press.isStray;
  };

  /** A field takes the focus, and brings the keyboard, before it is clicked. */
  const keepFocus = (event: MouseEvent) => {
    if (event.isTrusted && isStray(event)) event.preventDefault();
  };

  const click = (event: MouseEvent) => {
    if (!event.isTrusted) return;
    if (event.type === "click") {
      wasStray = isStray(event);
      press = undefined; // a label clicks its field as well
    }
    if (!wasStray) return;
    event.stopPropagation();
    event.preventDefault();
  };

  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  addEventListener("pointerdown", begin, options);
  addEventListener("pointerup", end, options);
  addEventListener("pointercancel", forget, options);
  addEventListener("keydown", forget, options);
  // The browser's way back, and Android's: whoever takes it has seen what came of the last tap.
  addEventListener("popstate", forget, options);
  document.addEventListener("backbutton", forget, options);
  addEventListener("mousedown", keepFocus, options);
  addEventListener("click", click, options);
  addEventListener("dblclick", click, options);
  return () => {
    forget();
    listening.abort();
  };
}
