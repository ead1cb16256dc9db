import { useEffect } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { chatEvents } from "./chatEvents.ts";

/** Closes a page of the conversation with somebody once the user blocks them, from wherever that was done. */
export function useLeaveBlocked(userId: string | undefined): void {
  const route = useRoute();
  useEffect(
    () =>
      chatEvents.sub((event) => {
        if (event.type === "ON_USER_BLOCKED" && event.userId === userId) route.close();
      }),
    [route, userId],
  );
}
