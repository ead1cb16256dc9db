import { useEffect, useRef, useState, type PointerEvent, type ReactNode } from "react";
import IconHeadset from "~icons/tabler/headset";
import IconClose from "~icons/tabler/x";
import { t } from "../../core/texts.ts";
import { chatWithAdmin } from "../message/chatWithAdmin.ts";

const SIZE = 66;
/** So long after it was last moved the button dims. */
const CALMS_AFTER = 3000;
/** Movements below this are a tap. */
const SLACK = 8;

/** The right edge, however wide the screen is or becomes. */
const RIGHT = `calc(100cqw - ${SIZE}px)`;

interface Place {
  readonly x: string;
  readonly y: number;
}

/** Keeps it below the app bar and above the tabs. */
const translate = ({ x, y }: Place) =>
  `max(0px, min(${x}, ${RIGHT})) max(env(safe-area-inset-top) + 50px, min(${y}px, 100dvh - env(safe-area-inset-bottom) - ${88 + SIZE}px))`;

/** Floats above the feed: a finger moves it, and let go of it returns to the nearer edge. */
export function ChatWithAdminButton(): ReactNode {
  const [isVisible, setVisible] = useState(true);
  const [isActive, setActive] = useState(true);
  /** From a touch until it has been moved; after a mere tap it stays awake. */
  const [isHeld, setHeld] = useState(false);
  const [place, setPlace] = useState<Place>({ x: RIGHT, y: 196 });
  const [isMoving, setMoving] = useState(false);
  const pressedAt = useRef<{ readonly x: number; readonly y: number }>(undefined);
  const wasMoved = useRef(false);

  useEffect(() => {
    if (isHeld) return undefined;
    const timer = setTimeout(() => setActive(false), CALMS_AFTER);
    return () => clearTimeout(timer);
  }, [isHeld]);

  const press = ({ clientX, clientY }: PointerEvent) => {
    setHeld(true);
    setActive(true);
    pressedAt.current = { x: clientX, y: clientY };
    wasMoved.current = false;
  };

  const move = ({ clientX, clientY, currentTarget, pointerId }: PointerEvent<HTMLElement>) => {
    const from = pressedAt.current;
    if (!from || (!isMoving && Math.hypot(clientX - from.x, clientY - from.y) < SLACK)) return;
    if (!isMoving) currentTarget.setPointerCapture(pointerId);
    setMoving(true);
    wasMoved.current = true;
    const screen = currentTarget.parentElement!.getBoundingClientRect();
    setPlace({ x: `${clientX - screen.left - SIZE / 2}px`, y: clientY - screen.top - SIZE / 2 });
  };

  const letGo = ({ currentTarget }: PointerEvent<HTMLElement>) => {
    pressedAt.current = undefined;
    if (!isMoving) return;
    const screen = currentTarget.parentElement!.getBoundingClientRect();
    const left = currentTarget.getBoundingClientRect().left - screen.left;
    setMoving(false);
    setPlace({ x: left > screen.width / 2 ? RIGHT : "0px", y: place.y });
    setHeld(false);
  };

  if (!isVisible) return null;
  return (
    <div className="pointer-events-none absolute inset-0 z-20 [container-type:size]">
      <div
        className={`pointer-events-auto absolute top-0 left-0 touch-none ${isMoving ? "" : "transition-[translate] duration-300 ease-out"}`}
        style={{ width: SIZE, height: SIZE, translate: translate(place) }}
        onPointerDown={press}
        onPointerMove={move}
        onPointerUp={letGo}
        onPointerCancel={letGo}
        // A keyboard's click has no count, and follows no finger.
        onClickCapture={(event) => wasMoved.current && event.detail > 0 && event.stopPropagation()}
      >
        <button
          type="button"
          aria-label={t("help.chat-with-admin")}
          onClick={() => void chatWithAdmin()}
          className={`absolute bottom-0 left-0 flex size-14 items-center justify-center rounded-full bg-primary text-[28px] text-white shadow-md transition-opacity ${isActive ? "" : "opacity-50"}`}
        >
          <IconHeadset />
        </button>
        {isActive && (
          <button
            type="button"
            aria-label={t("base.close")}
            onClick={() => setVisible(false)}
            className="thumb absolute! top-0 right-0 flex size-4 items-center justify-center rounded-full bg-grey text-white"
          >
            <IconClose className="size-3" />
          </button>
        )}
      </div>
    </div>
  );
}
