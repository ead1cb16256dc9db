import { useEffect, useEffectEvent } from "react";

/** Tries again by itself, as soon as the phone has a connection again. */
export function useBackOnline(isNeeded: boolean, again: () => void): void {
  const tryAgain = useEffectEvent(again);
  useEffect(() => {
    if (!isNeeded) return undefined;
    const listening = new AbortController();
    addEventListener("online", () => tryAgain(), listening);
    return () => listening.abort();
  }, [isNeeded]);
}
