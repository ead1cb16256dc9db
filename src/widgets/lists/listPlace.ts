import { useLayoutEffect, useRef, useState } from "react";

/** Where the rows begin in what scrolls, however high the things above them become. */
export function useStart(rows: HTMLElement | null, scroller: HTMLElement | null): number | undefined {
  const [start, setStart] = useState<number>();
  useLayoutEffect(() => {
    if (!rows || !scroller) return undefined;
    let before = Infinity;
    const measure = () => {
      const now = rows.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
      // What grows above them moves nothing away that somebody is reading.
      if (scroller.scrollTop > before) scroller.scrollBy({ top: now - before, behavior: "instant" });
      before = now;
      setStart(now);
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(scroller.firstElementChild!);
    return () => observer.disconnect();
  }, [rows, scroller]);
  return start;
}

type Rows = readonly { readonly id: string }[];

/**
 * Whether new rows came in above those that somebody is reading, which then have to stay where they are. A list that
 * is all new is read from its top.
 */
export function useKeptPlace(rows: Rows | undefined, scroller: HTMLElement | null, start = Infinity): boolean {
  const [shown, setShown] = useState(rows);
  const [keepsPlace, setKeepsPlace] = useState(false);
  if (rows !== shown) {
    const first = shown?.[0]?.id;
    setShown(rows);
    setKeepsPlace(
      scroller !== null && scroller.scrollTop > start && (rows ?? []).findIndex(({ id }) => id === first) > 0,
    );
  }

  const before = useRef(rows);
  useLayoutEffect(() => {
    const known = new Set(before.current?.map(({ id }) => id));
    before.current = rows;
    if (scroller && known.size > 0 && rows && !rows.some(({ id }) => known.has(id)))
      scroller.scrollTo({ top: 0, behavior: "instant" });
  }, [rows, scroller]);
  return keepsPlace;
}
