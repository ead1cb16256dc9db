import { useContext, useEffect, type RefObject } from "react";
import { RouteContext } from "../../core/navigation/navigator.ts";

/** Lets somebody who comes back to a page that was closed, as after signing in, begin where they had read to. */
export function usePagePlace(scroller: RefObject<HTMLElement | null>, isPage: boolean): void {
  const place = useContext(RouteContext)?.place;
  useEffect(() => {
    if (!isPage || !place) return undefined;
    const area = scroller.current!;
    const stopTelling = place.tell(() => area.scrollTop);
    const listening = new AbortController();
    const observer = new ResizeObserver(() => {
      area.scrollTo({ top: place.begin, behavior: "instant" });
      // What comes in time makes the page long enough.
      if (area.scrollTop >= place.begin - 1) stop();
    });
    const stop = () => {
      observer.disconnect();
      listening.abort();
    };
    if (place.begin > 0) {
      observer.observe(area.firstElementChild!);
      const options = { passive: true, capture: true, signal: listening.signal };
      for (const act of ["pointerdown", "wheel", "keydown"]) addEventListener(act, stop, options);
    }
    return () => {
      stop();
      stopTelling();
    };
  }, [scroller, isPage, place]);
}
