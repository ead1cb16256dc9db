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
  /** New rows came in above those that somebody is reading, which then have to stay where they are. */
  readonly keepsPlace: boolean;
  /** So many came since the list was last read from its top. */
  readonly newAbove: number;
}

/** Minds where somebody is in a list whose rows change. A list that is all new is read from its top. */
export function useKeptPlace(rows: Rows | undefined, scroller: HTMLElement | null, start: number): KeptPlace {
  const [shown, setShown] = useState(rows);
  const [place, setPlace] = useState<KeptPlace>({ keepsPlace: false, newAbove: 0 });
  if (rows !== shown) {
    const first = shown?.[0]?.id;
    const came = (rows ?? []).findIndex(({ id }) => id === first);
    const isReading = scroller !== null && scroller.scrollTop > start && came >= 0;
    setShown(rows);
    setPlace({ keepsPlace: isReading && came > 0, newAbove: isReading ? place.newAbove + came : 0 });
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
