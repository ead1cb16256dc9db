import { useEffect, useEffectEvent } from "react";
import { lookAgain, lookAgainInAWhile } from "../../core/state/lookAgain.ts";

/**
 * Tries again by itself, as soon as the phone has a connection again. `isUnreachable`: nothing was reached, which may be so
 * though the phone counts as online; then also from time to time.
 */
export function useBackOnline(isNeeded: boolean, again: () => void, isUnreachable = false): void {
  const tryAgain = useEffectEvent(again);
  useEffect(() => {
    if (!isNeeded) return undefined;
    const listening = new AbortController();
    addEventListener("online", () => tryAgain(), listening);
    return () => listening.abort();
  }, [isNeeded]);
  useEffect(() => {
    if (!isNeeded || !isUnreachable) return undefined;
    lookAgainInAWhile();
    return lookAgain.sub(() => navigator.onLine && tryAgain());
  }, [isNeeded, isUnreachable]);
}
