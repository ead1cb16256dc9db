import { useEffect, useRef, type ReactNode } from "react";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";
import { takeFocus } from "../../core/navigation/takeFocus.ts";
import { asDialog } from "../dialogs/DialogFrame.tsx";
import { watchPull } from "../gestures/watchPull.ts";
import { HeardClose } from "./HeardClose.tsx";

interface Props {
  /** What screen readers call it. */
  readonly name: string;
  /** Shows the small bar that tells that it can be pulled down. */
  readonly hasHandle?: boolean;
  /** Fills the screen but for a strip at its top, whatever it holds. */
  readonly isTall?: boolean;
  /** Off where a finger moves something else up and down. */
  readonly canPull?: boolean;
  /** Classes for the space around its content, and for a height of its own. */
  readonly className?: string;
  readonly children: ReactNode;
}

/** How much of a sheet, or how fast in pixels a millisecond, one pulls it down to close it. */
const FAR = 0.3;
const FAST = 0.5;

/** The white sheet that rises from the lower edge. A tap outside, the back button and pulling it down close it. */
export function Sheet({
  name,
  hasHandle = false,
  isTall = false,
  canPull = true,
  className = "",
  children,
}: Props): ReactNode {
  const sheet = useRef<HTMLDivElement>(null);
  const route = useRoute();

  useEffect(() => {
    const element = sheet.current!;
    takeFocus(element);
    if (!canPull) return undefined;
    return watchPull(element, {
      move(distance) {
        element.style.transition = "none";
        element.style.transform = `translateY(${distance}px)`;
      },
      release(distance, speed) {
        const goBack = () => {
          element.style.transition = "transform 200ms";
          element.style.transform = "";
        };
        const leaving = distance > element.clientHeight * FAR || speed > FAST;
        // It may ask before it is left, and stay.
        if (leaving) void navigator.back().then(() => route === navigator.top && goBack());
        else goBack();
      },
    });
  }, [route, canPull]);

  return (
    <div
      {...asDialog(name)}
      ref={sheet}
      className={`flex flex-col overscroll-none rounded-t-2xl bg-white outline-none ${isTall ? "h-[calc(100%-64px)]" : "max-h-[90%] pb-safe"}`}
    >
      {hasHandle && <div className="mx-auto mt-2 h-1 w-16 shrink-0 rounded-lg bg-hint" />}
      <div
        className={`flex min-h-0 flex-col ${isTall ? "relative grow" : "overflow-y-auto"} overscroll-none ${className}`}
      >
        {children}
        {hasHandle && !isTall && <HeardClose />}
      </div>
    </div>
  );
}
