import { useEffect, useRef, useState, type ReactNode } from "react";
import IconHeadset from "~icons/tabler/headset";
import IconClose from "~icons/tabler/x";
import { t } from "../../core/texts.ts";
import { useFingers } from "../../widgets/gestures/useFingers.ts";
import { chatWithAdmin } from "../message/chatWithAdmin.ts";

const SIZE = 66;
/** So long after it was last moved the button dims. */
const CALMS_AFTER = 3000;

/** The right edge, however wide the screen is or becomes. */
const RIGHT = `calc(100cqw - ${SIZE}px)`;

/** Between the popular accounts and what follows them, where it keeps no thumb from anything. */
const START = "env(safe-area-inset-top) + var(--start)";

interface Place {
  readonly x: string;
  readonly y: string;
}

/** Keeps it below the app bar and above the tabs. */
const translate = ({ x, y }: Place) =>
  `max(0px, min(${x}, ${RIGHT})) max(env(safe-area-inset-top) + 50px, min(${y}, 100dvh - env(safe-area-inset-bottom) - ${88 + SIZE}px))`;

/** Floats above the feed: a finger moves it, and let go of it returns to the nearer edge. */
export function ChatWithAdminButton(): ReactNode {
  const [isVisible, setVisible] = useState(true);
  const [isActive, setActive] = useState(true);
  /** From a touch until it has been moved; after a mere tap it stays awake. */
  const [isHeld, setHeld] = useState(false);
  const [place, setPlace] = useState<Place>({ x: RIGHT, y: START });
  const [isMoving, setMoving] = useState(false);
  const button = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (isHeld) return undefined;
    const timer = setTimeout(() => setActive(false), CALMS_AFTER);
    return () => clearTimeout(timer);
  }, [isHeld]);

  const screen = () => button.current!.parentElement!.getBoundingClientRect();
  useFingers(button, {
    hold() {
      setHeld(true);
      setActive(true);
    },
    move({ at }) {
      const { left, top } = screen();
      setMoving(true);
      setPlace({ x: `${at.x - left - SIZE / 2}px`, y: `${at.y - top - SIZE / 2}px` });
    },
    end() {
      const { left, width } = screen();
      const isRight = button.current!.getBoundingClientRect().left - left > width / 2;
      setMoving(false);
      setPlace({ x: isRight ? RIGHT : "0px", y: place.y });
      setHeld(false);
    },
  });

  if (!isVisible) return null;
  return (
    <div className="pointer-events-none absolute inset-0 z-20 [--start:260px] [container-type:size] max-[340px]:[--start:290px]">
      <div
        ref={button}
        className={`absolute top-0 left-0 touch-none ${isMoving ? "" : "transition-[translate] duration-300 ease-out"}`}
        style={{ width: SIZE, height: SIZE, translate: translate(place) }}
      >
        <button
          type="button"
          aria-label={t("help.chat-with-admin")}
          onClick={() => void chatWithAdmin()}
          className={`pointer-events-auto absolute bottom-0 left-0 flex size-14 items-center justify-center rounded-full bg-primary text-[28px] text-white shadow-md transition-opacity ${isActive ? "" : "opacity-50"}`}
        >
          <IconHeadset />
        </button>
        {isActive && (
          <button
            type="button"
            aria-label={t("base.close")}
            onClick={() => setVisible(false)}
            className="thumb pointer-events-auto absolute! top-0 right-0 flex size-4 items-center justify-center rounded-full bg-grey text-white"
          >
            <IconClose className="size-3" />
          </button>
        )}
      </div>
    </div>
  );
}
