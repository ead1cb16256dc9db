import type { ReactNode } from "react";
import { useCoveredTop } from "./useCoveredTop.ts";
import { useReadsOn } from "./useReadsOn.ts";

const HEIGHT = 56;

/** The first thing in a `RefreshArea`: a bar that makes room as one reads on, and comes back as soon as one scrolls up. */
export function FloatingBar({ children }: { children: ReactNode }): ReactNode {
  const isAway = useReadsOn(HEIGHT);
  useCoveredTop(`${HEIGHT}px`);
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
