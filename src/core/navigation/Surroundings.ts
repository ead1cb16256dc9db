export interface Spot {
  readonly x: number;
  readonly y: number;
}

const CONTROLS = "a, button, input, select, textarea, label";

/**
 * What `data-taps` says where nothing on screen tells what a quick second tap is for. A button that goes back ends a search
 * first and leaves the page next, and a tab brings its page first and scrolls it up next, which nobody means "once" they
 * have tapped. On a wheel "each" tap turns on, and over a video it reaches the button that the last one has brought.
 */
const ONCE = "[data-taps=once]";
const EACH = "[data-taps=each]";

/** So many pixels apart, whatever is as large as a thumb is found. */
const STEP = 20;
const STEPS = [-2, -1, 0, 1, 2].map((step) => step * STEP);

/** So far something moves under a press, or by a changed border. */
const SLACK = 5;

export const distance = (one: Spot, other: Spot): number => Math.hypot(one.x - other.x, one.y - other.y);

/** What a tap on an element is for: the control that it belongs to, else the ground of the layer that it lies on. */
export function controlOf(target: Element): Element {
  const control = target.closest(EACH) ?? target.closest(CONTROLS);
  const labelled = control instanceof HTMLLabelElement && control.control;
  return labelled || control || target.closest("[data-route]") || document.documentElement;
}

const controlAt = ({ x, y }: Spot): Element => controlOf(document.elementFromPoint(x, y) ?? document.documentElement);

/** What a control is called. Digits may tick. */
function nameOf(control: Element): string {
  if (!control.matches(CONTROLS)) return "";
  const text = control instanceof HTMLInputElement ? control.labels?.[0]?.textContent : control.textContent;
  return `${control.ariaLabel} ${text}`.replaceAll(/\d[\d.,:]*/g, "0");
}

/** The control that a tap is for, and its neighbours, as they are before it does anything. */
export class Surroundings {
  private readonly tapped: Element;
  private readonly found: readonly { readonly spot: Spot; readonly control: Element }[];
  private readonly seen = new Map<Element, { readonly name: string; readonly box: DOMRect }>();

  constructor(tapped: Element, { x, y }: Spot) {
    this.tapped = tapped;
    const spots = STEPS.flatMap((right) => STEPS.map((down) => ({ x: x + right, y: y + down })));
    this.found = spots.map((spot) => ({ spot, control: controlAt(spot) }));
    for (const control of new Set([tapped, ...this.found.map((each) => each.control)])) {
      this.seen.set(control, { name: nameOf(control), box: control.getBoundingClientRect() });
    }
  }

  /** Tells apart whatever a finger could find at a spot. */
  lookAt(spot: Spot): readonly unknown[] {
    const control = controlAt(spot);
    const layer = control.closest("[data-route]");
    // What the tap has asked for lies over it, as the app's wait does. When that has gone, the tap has been heard.
    if (layer && layer !== this.tapped.closest("[data-route]")) this.seen.delete(this.tapped);
    return [control, nameOf(control)];
  }

  /**
   * Whether who taps a control now can have meant it then: it still says the same, and was tapped, or has long been at that
   * very spot. What is pressed, checked or played can be taken back at once.
   */
  offered(control: Element, spot: Spot): boolean {
    const then = this.seen.get(control);
    if (then?.name !== nameOf(control)) return false;
    if (control === this.tapped) return !control.matches(ONCE);
    const hasStayed = distance(then.box, control.getBoundingClientRect()) < SLACK;
    return hasStayed && this.isUncovered(spot);
  }

  /** Whether nothing that lay over a spot has gone. */
  private isUncovered(spot: Spot): boolean {
    const around = this.found.filter((each) => distance(each.spot, spot) < STEP * Math.SQRT2);
    return around.every((each) => controlAt(each.spot) === each.control);
  }
}
