/** So many milliseconds after each other, and so many pixels apart, two taps are one double tap. */
const DOUBLE_TAP = 600;
const SAME_PLACE = 40;

/** Older browsers don't tell what one clicks with. */
type Click = MouseEvent & { readonly pointerType?: string };

let last = { layer: 0, time: -Infinity, x: 0, y: 0 };
let isRepeated = false;

/** A mouse's clicks are counted by its system. Of a finger's, iPhones count none, and others only the quickest. */
function repeatsLast({ pointerType, detail, timeStamp, clientX, clientY }: Click): boolean {
  if (pointerType === "mouse" || detail === 0) return detail > 1;
  return timeStamp - last.time < DOUBLE_TAP && Math.hypot(clientX - last.x, clientY - last.y) < SAME_PLACE;
}

/**
 * Whether the tap that is being answered is the second one of a double tap. Who taps twice means what they saw at first,
 * not what has taken its place since.
 */
export const isSecondTap = (): boolean => isRepeated;

/** Whether a press on a layer of the navigator begins the second tap of a double one that was meant for another layer. */
export const isStray = (layer: number, press: MouseEvent): boolean => layer !== last.layer && repeatsLast(press);

/** Takes note of a tap on a layer of the navigator. False when it was meant for another one. */
export function isMeant(layer: number, click: Click): boolean {
  isRepeated = repeatsLast(click);
  if (isRepeated && layer !== last.layer) return false;
  last = { layer, time: click.timeStamp, x: click.clientX, y: click.clientY };
  return true;
}
