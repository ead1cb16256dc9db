import { useContext, useEffect, useState } from "react";
import { ScrollerContext } from "../lists/RefreshArea.tsx";
import { scrolledBy } from "../lists/scrolledBy.ts";

/** Whether the user scrolls down in the `RefreshArea` around this, further than so many pixels: its bars make way then. */
export function useReadsOn(from = 0): boolean {
  const scroller = useContext(ScrollerContext)!;
  const [readsOn, setReadsOn] = useState(false);

  useEffect(() => {
    const element = scroller.current!;
    let last = 0;
    let wentDown = true;
    const follow = () => {
      const top = scrolledBy(element);
      if (top === last) return;
      const goesDown = top > last;
      if (top <= from) setReadsOn(false);
      // What turns out higher or lower than thought moves the page as well, but never twice in a row.
      else if (goesDown === wentDown) setReadsOn(goesDown);
      wentDown = goesDown;
      last = top;
    };
    // A quick finger may have moved the page since this was drawn. Looking at once would lay it out before its time.
    const looking = requestAnimationFrame(follow);
    element.addEventListener("scroll", follow, { passive: true });
    return () => {
      cancelAnimationFrame(looking);
      element.removeEventListener("scroll", follow);
    };
  }, [scroller, from]);

  return readsOn;
}
