import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from "react";
import { useFingers } from "../gestures/useFingers.ts";
import { useRowState } from "../lists/rowState.ts";
import { useLookedAt } from "../lists/useLookedAt.ts";
import { PageDots } from "./PageDots.tsx";

interface Props {
  /** Tells them from the pages of other rows. */
  readonly id: string;
  /** At least two: a single page needs no swiping. */
  readonly count: number;
  /** What a tap on the pages does, for screen readers. */
  readonly name: string;
  readonly onTap: (index: number) => void;
  /** Turns by itself as long as no finger is on it, and counts in a corner in the place of the dots. */
  readonly turnsItself?: boolean;
  /** Gives the pages their shape. */
  readonly className: string;
  /** Draws a page. The one that shows and the next load at once. */
  readonly children: (index: number, loading: "eager" | "lazy") => ReactNode;
}

/** Pixels per millisecond that turn a page however short the way was. */
const FLICK = 0.3;

/** So many milliseconds a page stays that turns by itself. */
const STAYS = 4000;

/**
 * Pages that are swiped through sideways, round and round, with a dot for each. Only those at hand are in the document,
 * and a finger moves them without React.
 */
export function SwipePages({ id, count, name, onTap, turnsItself = false, className, children }: Props): ReactNode {
  const frame = useRef<HTMLButtonElement>(null);
  const track = useRef<HTMLSpanElement>(null);
  // Places go on past both ends: the one after the last page shows the first again.
  const [{ from, at, isSlow }, setPlace] = useRowState(`pages of ${id}`, { from: 0, at: 0, isSlow: false });
  const [isSwiped, setSwiped] = useState(false);
  const [isHeld, setHeld] = useState(false);
  const isLookedAt = useLookedAt(frame);

  const pageAt = (place: number) => ((place % count) + count) % count;
  const turnTo = (place: number) => setPlace({ from: at, at: place, isSlow: false });

  const turnOnTo = useEffectEvent((place: number) => {
    // Nobody sees it turn beneath another page.
    if (!frame.current!.closest("[inert]")) setPlace({ from: at, at: place, isSlow: true });
  });
  useEffect(() => {
    if (!turnsItself || isHeld || matchMedia("(prefers-reduced-motion: reduce)").matches) return undefined;
    const timer = setInterval(() => turnOnTo(at + 1), STAYS);
    return () => clearInterval(timer);
  }, [turnsItself, isHeld, at]);

  useFingers(frame, {
    // Who moves more up or down scrolls the list.
    begins({ moved }) {
      if (Math.abs(moved.x) < Math.abs(moved.y)) return false;
      setSwiped(true);
      return true;
    },
    move({ moved }) {
      track.current!.style.transition = "none";
      track.current!.style.translate = `${moved.x}px`;
    },
    end({ moved, pace }) {
      track.current!.style.transition = track.current!.style.translate = "";
      const way = Math.sign(moved.x);
      if (Math.abs(moved.x) > frame.current!.clientWidth / 3 || pace.x * way > FLICK) turnTo(at - way);
    },
  });

  const beside = isLookedAt || isSwiped ? 1 : 0;
  const first = Math.min(from, at) - beside;
  const last = Math.max(from, at) + beside;
  return (
    <>
      <button
        ref={frame}
        type="button"
        aria-label={`${name} ${pageAt(at) + 1}/${count}`}
        onClick={() => onTap(pageAt(at))}
        onKeyDown={({ key }) => {
          if (key === "ArrowRight") turnTo(at + 1);
          if (key === "ArrowLeft") turnTo(at - 1);
        }}
        onPointerDown={() => setHeld(true)}
        onPointerUp={() => setHeld(false)}
        onPointerCancel={() => setHeld(false)}
        className={`relative block w-full touch-pan-y overflow-hidden ${className}`}
      >
        <span
          ref={track}
          className={`absolute inset-0 transition-transform ease-out motion-reduce:transition-none ${isSlow ? "duration-800" : "duration-300"}`}
          style={{ transform: `translateX(${-100 * at}%)` }}
        >
          {Array.from({ length: last - first + 1 }, (_, index) => first + index).map((place) => (
            <span key={place} className="absolute inset-0" style={{ transform: `translateX(${100 * place}%)` }}>
              {children(pageAt(place), place < at ? "lazy" : "eager")}
            </span>
          ))}
        </span>
        {turnsItself && (
          <span className="absolute top-3 right-4 rounded-full bg-ink/50 px-2 py-0.5 text-12 text-white">
            {pageAt(at) + 1}/{count}
          </span>
        )}
      </button>
      {!turnsItself && (
        <div className="pt-2">
          <PageDots count={count} current={pageAt(at)} onTap={(index) => turnTo(at + index - pageAt(at))} />
        </div>
      )}
    </>
  );
}
