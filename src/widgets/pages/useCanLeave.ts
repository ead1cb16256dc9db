import { useSyncExternalStore } from "react";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";

/** Whether leaving this route shows what lies beneath it. */
export function useCanLeave(): boolean {
  const route = useRoute();
  return useSyncExternalStore(
    navigator.watch,
    () => navigator.snapshot().find((layer) => !layer.leaving)?.route !== route,
  );
}
