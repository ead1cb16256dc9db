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

interface Identified {
  readonly id: string;
}

interface KeptPlace<Row> {
  /** What to draw. Of a list that has just changed, that is first only what changed above those that are read. */
  readonly rows: readonly Row[] | undefined;
  /** Rows came or went above, and those that are read have to stay where they are. */
  readonly keepsPlace: boolean;
  /** So many more came than went since the list was last read from its top. */
  readonly newAbove: number;
}

const fromTop = <Row>(rows: readonly Row[] | undefined) => ({ rows, keepsPlace: false, newAbove: 0 });

/** How a change of the rows moves what is read, of which the first row in sight that is still there tells. */
function placeAfter<Row extends Identified>(
  rows: readonly Row[],
  { rows: shown = [], newAbove }: KeptPlace<Row>,
  inSight: number,
): KeptPlace<Row> {
  const places = new Map(rows.map(({ id }, index) => [id, index]));
  // What comes first now may have been put there alone, from among the others.
  const before = shown.findIndex(({ id }, index) => index >= inSight && (places.get(id) ?? 0) > 0);
  if (before < 0) return fromTop(rows);
  const now = places.get(shown[before]!.id)!;
  if (now === before) return { rows, keepsPlace: false, newAbove };
  const below = shown.slice(before).filter(({ id }) => (places.get(id) ?? now) >= now);
  const isSameBelow = now + below.length === rows.length;
  return {
    rows: isSameBelow ? rows : [...rows.slice(0, now), ...below],
    keepsPlace: true,
    newAbove: newAbove + now - before,
  };
}

/**
 * Minds where somebody is in a list whose rows change. `findInSight` gives the first row in sight, or nothing while the
 * list is read from its top, as one that is all new is.
 */
export function useKeptPlace<Row extends Identified>(
  rows: readonly Row[] | undefined,
  scroller: HTMLElement | null,
  findInSight: () => number | undefined,
): KeptPlace<Row> {
  const [latest, setLatest] = useState(rows);
  const [place, setPlace] = useState<KeptPlace<Row>>(() => fromTop(rows));
  if (rows !== latest) {
    const inSight = findInSight();
    setLatest(rows);
    setPlace(rows && inSight !== undefined ? placeAfter(rows, place, inSight) : fromTop(rows));
  }
  useLayoutEffect(() => {
    // The virtualizer can't take what changed below together with what changed above.
    // oxlint-disable-next-line react/set-state-in-effect
    if (place.rows !== rows) setPlace({ ...place, rows, keepsPlace: false });
  }, [place, rows]);

  const before = useRef(rows);
  useLayoutEffect(() => {
    const known = new Set(before.current?.map(({ id }) => id));
    before.current = rows;
    if (scroller && known.size > 0 && rows && !rows.some(({ id }) => known.has(id)))
      scroller.scrollTo({ top: 0, behavior: "instant" });
  }, [rows, scroller]);
  return place;
}
