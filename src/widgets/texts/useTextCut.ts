import { useLayoutEffect, useState, type RefObject } from "react";
import { flushSync } from "react-dom";
import { findCut } from "./textCut.ts";

interface Cut {
  /** The text, and all else that its layout depends on but the width. */
  readonly of: string;
  readonly width: number;
  readonly length: number;
}

/** The cards of a long list come and go, but each text is measured only once. */
const known = new Map<string, Cut>();
const MOST_KNOWN = 500;

interface Measured {
  /** Shows the whole text again when it has to be measured. */
  prepare(width: number): void;
  measure(width: number): void;
}

const onScreen = new Map<Element, Measured>();

const measure = (entries: readonly ResizeObserverEntry[]) =>
  flushSync(() => entries.forEach((entry) => onScreen.get(entry.target)?.measure(entry.contentRect.width)));

const isBelow = ({ target }: ResizeObserverEntry) => target.getBoundingClientRect().top > innerHeight;

/** Measures after the browser's own layout and before it paints: what to show is settled before anybody sees it. */
function watchWidths(): ResizeObserver {
  const observer = new ResizeObserver((entries) => {
    flushSync(() => entries.forEach((entry) => onScreen.get(entry.target)?.prepare(entry.contentRect.width)));
    const below = entries.filter(isBelow);
    measure(entries.filter((entry) => !below.includes(entry)));
    // A list that moves has just drawn these, which is enough for one picture.
    if (below.length > 0) requestAnimationFrame(() => measure(below));
  });
  // Fonts arrive after the first texts, and change their widths.
  document.fonts.addEventListener("loadingdone", () => {
    known.clear();
    for (const element of onScreen.keys()) {
      observer.unobserve(element);
      observer.observe(element);
    }
  });
  return observer;
}

/** Made before the lists make theirs, which move their rows: asking for places after that costs another layout. */
const widths = globalThis.document && watchWidths();

interface MeasuredText {
  /** As high as the allowed lines while the cut isn't known. */
  readonly box: RefObject<HTMLElement | null>;
  /** Holds the whole text, and nothing else, while the cut isn't known. */
  readonly body: RefObject<HTMLElement | null>;
  /** Stands behind what shows of a text that is too long. */
  readonly label: string;
  /** The text, and all else that its layout depends on but the width. */
  readonly of: string;
  /** It surely fits. */
  readonly isShort: boolean;
  /** If it fits, it already looks as it will. */
  readonly isPlain: boolean;
}

/** How many letters of a text show in front of the label: all when it fits, nothing while that isn't known. */
export function useTextCut({ box, body, label, of, isShort, isPlain }: MeasuredText): number | undefined {
  const [cut, setCut] = useState(() => known.get(of));

  useLayoutEffect(() => {
    const element = box.current;
    if (isShort || !element) return undefined;
    const isKnown = (width: number) => known.get(of)?.width === width;
    onScreen.set(element, {
      prepare(width) {
        if (!isKnown(width)) setCut(undefined);
      },
      measure(width) {
        const text = body.current?.firstChild;
        if (!isKnown(width) && text instanceof Text) {
          if (known.size >= MOST_KNOWN) known.clear();
          known.set(of, { of, width, length: findCut(element, text, label) });
          if (isPlain && known.get(of)!.length === text.length) return;
        }
        setCut(known.get(of));
      },
    });
    widths.observe(element);
    return () => {
      onScreen.delete(element);
      widths.unobserve(element);
    };
  }, [box, body, label, of, isShort, isPlain]);

  if (isShort) return Infinity;
  return cut?.of === of ? cut.length : undefined;
}
