import { useEffect } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";

/** Closes the page of something once it is deleted, from wherever that was done: nobody comes back to it. */
export function useLeaveDeleted(isDeleted: boolean): void {
  const route = useRoute();
  useEffect(() => {
    if (isDeleted) route.close();
  }, [isDeleted, route]);
}
