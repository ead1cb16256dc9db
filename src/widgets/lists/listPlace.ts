import { useEffect, useLayoutEffect, useRef, useState, type RefObject } from "react";
import { flushSync } from "react-dom";

/** Where the rows begin in what scrolls, however high the things above them become. */
export function useStart(rowsAt: RefObject<HTMLElement | null>, scrollerAt: RefObject<HTMLElement | null>): number {
  const [start, setStart] = useState(0);
  useEffect(() => {
    const [rows, scroller] = [rowsAt.current!, scrollerAt.current!];
    let before = Infinity;
    // Asked for right after a layout, which is when the observer calls, this costs nothing.
    const measure = () => {
      const now = rows.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
      // What grows above them moves nothing away that somebody is reading.
      if (scroller.scrollTop > before) scroller.scrollBy({ top: now - before, behavior: "instant" });
      // At once: rows that arrive in the next moment are drawn only as far as the screen reaches.
      if (now !== before) flushSync(() => setStart(now));
      before = now;
    };
    const observer = new ResizeObserver(measure);
    observer.observe(scroller.firstElementChild!);
    return () => observer.disconnect();
  }, [rowsAt, scrollerAt]);
  return start;
}

type Rows = readonly { readonly id: string }[];

interface KeptPlace {
  /** Rows came or went above those that somebody is reading, which then have to stay where they are. */
  readonly keepsPlace: boolean;
  /** So many more came than went since the list was last read from its top. */
  readonly newAbove: number;
}

const FROM_TOP: KeptPlace = { keepsPlace: false, newAbove: 0 };

/** How a change of the rows moves what is read, of which the first row in sight that is still there tells. */
function placeAfter(rows: Rows, shown: Rows, inSight: number, { newAbove }: KeptPlace): KeptPlace {
  const places = new Map(rows.map(({ id }, index) => [id, index]));
  // What comes first now may have been put there alone, from among the others.
  const before = shown.findIndex(({ id }, index) => index >= inSight && (places.get(id) ?? 0) > 0);
  if (before < 0) return FROM_TOP;
  const now = places.get(shown[before]!.id)!;
  const above = now - before;
  const below = rows.length - shown.length - above;
  // Rows can stay where they are seen from the top or from the end of the list: from where less has changed.
  return { keepsPlace: Math.abs(below) < Math.abs(above), newAbove: newAbove + above };
}

/**
 * Minds where somebody is in a list whose rows change. `findInSight` gives the first row in sight, or nothing while the
 * list is read from its top, as one that is all new is.
 */
export function useKeptPlace(
  rows: Rows | undefined,
  scroller: HTMLElement | null,
  findInSight: () => number | undefined,
): KeptPlace {
  const [shown, setShown] = useState(rows);
  const [place, setPlace] = useState(FROM_TOP);
  if (rows !== shown) {
    const inSight = findInSight();
    setShown(rows);
    setPlace(rows && shown && inSight !== undefined ? placeAfter(rows, shown, inSight, place) : FROM_TOP);
  }

  const before = useRef(rows);
  useLayoutEffect(() => {
    const known = new Set(before.current?.map(({ id }) => id));
    before.current = rows;
    if (scroller && known.size > 0 && rows && !rows.some(({ id }) => known.has(id)))
      scroller.scrollTo({ top: 0, behavior: "instant" });
  }, [rows, scroller]);
  return place;
}
