import { useContext, useEffect, useState, type ReactNode } from "react";
import { ScrollerContext } from "../lists/RefreshArea.tsx";
import { scrolledBy } from "../lists/scrolledBy.ts";

const HEIGHT = 56;

/** The first thing in a `RefreshArea`: a bar that makes room as one reads on, and comes back as soon as one scrolls up. */
export function FloatingBar({ children }: { children: ReactNode }): ReactNode {
  const scroller = useContext(ScrollerContext)!;
  const [isAway, setAway] = useState(false);

  useEffect(() => {
    const element = scroller.current!;
    let last = 0;
    let wentDown = true;
    const follow = () => {
      const top = scrolledBy(element);
      const goesDown = top > last;
      if (top <= HEIGHT) setAway(false);
      // Rows that turn out higher than thought move the list as well, but never twice in a row.
      else if (top !== last && goesDown === wentDown) setAway(goesDown);
      wentDown = goesDown;
      last = top;
    };
    element.addEventListener("scroll", follow, { passive: true });
    element.style.setProperty("scroll-padding-top", `${HEIGHT}px`); // what one came for isn't brought beneath it
    return () => element.removeEventListener("scroll", follow);
  }, [scroller]);

  return (
    <header
      inert={isAway}
      className={`sticky top-0 z-10 flex shrink-0 items-center bg-white px-4 motion-safe:transition-transform motion-safe:duration-200 ${isAway ? "-translate-y-full" : ""}`}
      style={{ height: HEIGHT }}
    >
      {children}
    </header>
  );
}
