import { useEffect, useRef, type DOMAttributes, type PointerEvent } from "react";

const LONG = 500;
/** So many pixels a resting finger may move. */
const SLACK = 10;

type Handlers = Pick<
  DOMAttributes<HTMLElement>,
  "onPointerDown" | "onPointerMove" | "onPointerUp" | "onPointerCancel" | "onContextMenu" | "onTouchEnd"
>;

/** What a finger does that rests on an element, or the right button of a mouse. The tap that ends it does nothing. */
export function useLongPress(act: () => void): Handlers {
  const press = useRef<{ x: number; y: number; timer: ReturnType<typeof setTimeout>; isLong: boolean }>(undefined);
  const letGo = () => clearTimeout(press.current?.timer);
  useEffect(() => () => clearTimeout(press.current?.timer), []);

  const begin = ({ clientX: x, clientY: y, pointerType, isPrimary }: PointerEvent) => {
    letGo();
    press.current = undefined;
    if (!isPrimary || pointerType === "mouse") return;
    const timer = setTimeout(() => {
      press.current = { x, y, timer, isLong: true };
      act();
    }, LONG);
    press.current = { x, y, timer, isLong: false };
  };
  const move = ({ clientX, clientY }: PointerEvent) => {
    const { x, y } = press.current ?? { x: clientX, y: clientY };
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
