import { useEffect, useRef, type DOMAttributes, type PointerEvent } from "react";

const LONG = 500;
/** So many pixels a resting finger may move. */
const SLACK = 10;

type Handlers = Pick<
  DOMAttributes<HTMLElement>,
  "onPointerDown" | "onPointerMove" | "onPointerUp" | "onPointerCancel" | "onContextMenu" | "onTouchEnd"
>;

interface Press {
  readonly pointerId: number;
  readonly x: number;
  readonly y: number;
  readonly timer: ReturnType<typeof setTimeout>;
  readonly isLong: boolean;
}

/** What a finger does that rests on an element, or the right button of a mouse. The tap that ends it does nothing. */
export function useLongPress(act: () => void): Handlers {
  const press = useRef<Press>(undefined);
  const letGo = () => clearTimeout(press.current?.timer);
  useEffect(() => () => clearTimeout(press.current?.timer), []);

  const begin = ({ pointerId, clientX: x, clientY: y, pointerType, isPrimary }: PointerEvent) => {
    letGo();
    press.current = undefined;
    if (!isPrimary || pointerType === "mouse") return;
    const timer = setTimeout(() => {
      press.current = { pointerId, x, y, timer, isLong: true };
      act();
    }, LONG);
    press.current = { pointerId, x, y, timer, isLong: false };
  };
  const move = ({ pointerId, clientX, clientY }: PointerEvent) => {
    // Where a mouse lies as well, it is said to move whenever the page does.
    if (pointerId !== press.current?.pointerId) return;
    const { x, y } = press.current;
    if (Math.hypot(clientX - x, clientY - y) > SLACK) letGo();
  };
  return {
    onPointerDown: begin,
    onPointerMove: move,
    onPointerUp: letGo,
    onPointerCancel: letGo,
    onContextMenu(event) {
      event.preventDefault();
      // Phones ask for a menu as well, some before the time and some never.
      if (!press.current) act();
    },
    onTouchEnd(event) {
      // Else it counts as a tap on what has opened under the finger.
      if (press.current?.isLong) event.preventDefault();
    },
  };
}
