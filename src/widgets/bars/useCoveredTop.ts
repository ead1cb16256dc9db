import { useContext, useEffect } from "react";
import { ScrollerContext } from "../lists/RefreshArea.tsx";

/** Tells the `RefreshArea` around how much of its top a bar covers: what one came for isn't brought beneath it. */
export function useCoveredTop(height: string): void {
  const scroller = useContext(ScrollerContext)!;
  useEffect(() => {
    scroller.current!.style.setProperty("scroll-padding-top", height);
  }, [scroller, height]);
}
