import { useContext, useEffect, useState } from "react";
import { whenAtRest } from "../../core/timing/whenAtRest.ts";
import type { ListPlace } from "./ListPlace.ts";
import { ScrollerContext } from "./RefreshArea.tsx";

/** So many rows below the screen. */
const MOST = 3;

/** Somebody may scroll on and on. In milliseconds. */
const LONGEST_WAIT = 1000;

const NONE: readonly number[] = [];

/**
 * The rows that somebody comes to first, to be drawn one by one while nothing moves yet. What is drawn for the first time
 * takes a slow phone longest, and would stop the first push. Once they were scrolled past, they go like any others.
 */
export function useRowsAhead(place: ListPlace, isOn: boolean): readonly number[] {
  const scroller = useContext(ScrollerContext)!;
  const [rows, setRows] = useState(NONE);
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isOn || isOver) return undefined;
    if (rows.length < MOST) {
      return whenAtRest(() => {
        const below = place.firstBelow();
        const next = (rows.at(-1) ?? -Infinity) + 1;
        if (below === undefined) setOver(true);
        // Who has scrolled on before there was time begins anew: what they have passed needn't be drawn.
        else setRows(below > next ? [below] : [...rows, next]);
      });
    }
    const element = scroller.current!;
    let stop: (() => void) | undefined;
    const look = () => {
      stop ??= whenAtRest(() => {
        stop = undefined;
        if ((place.firstBelow() ?? Infinity) > rows.at(-1)! + 1) setOver(true);
      }, LONGEST_WAIT);
    };
    element.addEventListener("scroll", look, { passive: true });
    return () => {
      stop?.();
      element.removeEventListener("scroll", look);
    };
  }, [place, isOn, isOver, rows, scroller]);
  return isOver ? NONE : rows;
}
