import { useEffect, useEffectEvent, type RefObject } from "react";
import { followFingers, type Gesture } from "./followFingers.ts";

/** `followFingers` on an element that stays as long as its component. */
export function useFingers(element: RefObject<HTMLElement | null>, gesture: Gesture): void {
  const { most, besideScrolling } = gesture;
  const newest = useEffectEvent(() => gesture);
  useEffect(
    () =>
      followFingers(element.current!, {
        most,
        besideScrolling,
        hold: (hand, target) => newest().hold?.(hand, target),
        begins: (hand) => newest().begins?.(hand) ?? true,
        move: (hand) => newest().move?.(hand),
        end: (hand) => newest().end?.(hand),
        tap: (at, time) => newest().tap?.(at, time),
      }),
    [element, most, besideScrolling],
  );
}
