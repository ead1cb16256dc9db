import type { ReactNode } from "react";
import { useReadsOn } from "./useReadsOn.ts";

/** Something at the top of a `RefreshArea`, over what scrolls: it makes way while the user scrolls down. */
export function ScrollToHideWidget({ children }: { children: ReactNode }): ReactNode {
  const isAway = useReadsOn();
  return (
    <div
      className={`sticky top-0 z-10 h-0 transition-[opacity,visibility] duration-500 ${isAway ? "invisible opacity-0" : ""}`}
    >
      {children}
    </div>
  );
}
