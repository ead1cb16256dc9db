import { useSyncExternalStore } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";

function watch(notify: () => void): () => void {
  const unwatch = navigator.watch(notify);
  document.addEventListener("visibilitychange", notify);
  return () => {
    unwatch();
    document.removeEventListener("visibilitychange", notify);
  };
}

/** Whether the user is on this page: no other lies over it, and the app isn't in the background. */
export function useIsInSight(): boolean {
  const route = useRoute();
  return useSyncExternalStore(watch, () => navigator.topPage === route && !document.hidden);
}
