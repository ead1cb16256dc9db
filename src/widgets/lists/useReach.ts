import { useDeferredValue, useEffect, useState } from "react";
import { whenAtRest } from "../../core/timing/whenAtRest.ts";

/** So many pixels beyond the screen are drawn ahead of somebody who scrolls. */
const BEYOND = 200;

/** So far a list is drawn for somebody who hasn't begun to, and so much of it at a time. */
const FURTHEST = 1000;
const STEP = 200;

/**
 * How many pixels beyond the screen to draw the rows of a list. A slow phone has enough to do with those that one sees.
 * The others come one by one while nothing moves: the first of their kind take it longest, and would stop the first push.
 */
export function useReach(isThere: boolean): { readonly reach: number; readonly isComplete: boolean } {
  const goesOn = useDeferredValue(isThere, false);
  const [reach, setReach] = useState(BEYOND);
  const isComplete = reach >= FURTHEST;
  useEffect(() => {
    if (!goesOn || isComplete) return undefined;
    let isLeft = false;
    whenAtRest(() => {
      if (!isLeft) setReach(reach + STEP);
    });
    return () => {
      isLeft = true;
    };
  }, [goesOn, isComplete, reach]);
  return { reach: goesOn ? reach : 0, isComplete };
}
