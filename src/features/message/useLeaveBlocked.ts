import { useEffect } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { newBlock } from "../profile/follows.ts";

/** Closes a page of the conversation with somebody once the user blocks them, from wherever that was done. */
export function useLeaveBlocked(userId: string | undefined): void {
  const route = useRoute();
  useEffect(
    () =>
      newBlock.sub((id) => {
        if (id === userId) route.close();
      }),
    [route, userId],
  );
}
