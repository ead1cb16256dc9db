import { useRef, useState, type PointerEvent, type ReactNode } from "react";
import { PageDots } from "./PageDots.tsx";
import { useRowState } from "../lists/rowState.ts";
import { useLookedAt } from "../lists/useLookedAt.ts";

interface Props {
  /** Tells them from the pages of other rows. */
  readonly id: string;
  /** At least two: a single page needs no swiping. */
  readonly count: number;
  /** What a tap on the pages does, for screen readers. */
  readonly name: string;
  readonly onTap: (index: number) => void;
  /** Gives the pages their shape. */
  readonly className: string;
  /** Draws a page. The one that shows and the next load at once. */
  readonly children: (index: number, loading: "eager" | "lazy") => ReactNode;
}

interface Drag {
  readonly x: number;
  readonly y: number;
  readonly time: number;
  by: number;
}

/** A finger that moves less wants to tap. */
const SLOP = 8;
/** Pixels per millisecond that turn a page however short the way was. */
const FLICK = 0.3;

/**
 * Pages that are swiped through sideways, round and round, with a dot for each. Only those at hand are in the document,
 * and a finger moves them without React.
 */
export function SwipePages({ id, count, name, onTap, className, children }: Props): ReactNode {
  const frame = useRef<HTMLButtonElement>(null);
  const track = useRef<HTMLSpanElement>(null);
  const drag = useRef<Drag>(undefined);
  const wasDragged = useRef(false);
  // Places go on past both ends: the one after the last page shows the first again.
  const [{ from, at }, setPlace] = useRowState(`pages of ${id}`, { from: 0, at: 0 });
  const [isSwiped, setSwiped] = useState(false);
  const isLookedAt = useLookedAt(frame);

  const pageAt = (place: number) => ((place % count) + count) % count;
  const turnTo = (place: number) => setPlace({ from: at, at: place });

  // Only the first finger counts: pages would jump between two.
  const press = (event: PointerEvent) => {
    if (!event.isPrimary) return;
    wasDragged.current = false;
    frame.current!.setPointerCapture(event.pointerId);
    drag.current = { x: event.clientX, y: event.clientY, time: event.timeStamp, by: 0 };
  };
  const move = (event: PointerEvent) => {
    if (!drag.current || !event.isPrimary) return;
    const by = event.clientX - drag.current.x;
    if (!wasDragged.current) {
      // Who moves more up or down scrolls the list.
      if (Math.abs(by) < Math.max(SLOP, Math.abs(event.clientY - drag.current.y))) return;
      wasDragged.current = true;
      setSwiped(true);
    }
    drag.current.by = by;
    track.current!.style.transition = "none";
    track.current!.style.translate = `${by}px`;
  };
  const rest = () => {
    drag.current = undefined;
    track.current!.style.transition = track.current!.style.translate = "";
  };
  const letGo = (event: PointerEvent) => {
    if (!drag.current || !event.isPrimary) return;
    const { time, by } = drag.current;
    rest();
    const isFar = Math.abs(by) > frame.current!.clientWidth / 3;
    const isFast = Math.abs(by) / (event.timeStamp - time) > FLICK;
    if (by !== 0 && (isFar || isFast)) turnTo(at - Math.sign(by));
  };

  const beside = isLookedAt || isSwiped ? 1 : 0;
  const first = Math.min(from, at) - beside;
  const last = Math.max(from, at) + beside;
  return (
    <>
      <button
        ref={frame}
        type="button"
        aria-label={name}
        // Without a count, the click is a keyboard's or a screen reader's, which no finger went before.
        onClick={({ detail }) => (detail === 0 || !wasDragged.current) && onTap(pageAt(at))}
        // A mouse would carry the picture away instead.
        onDragStart={(event) => event.preventDefault()}
        onPointerDown={press}
        onPointerMove={move}
        onPointerUp={letGo}
        onPointerCancel={rest}
        className={`relative block w-full touch-pan-y overflow-hidden ${className}`}
      >
        <span
          ref={track}
          className="absolute inset-0 transition-transform duration-300 ease-out motion-reduce:transition-none"
          style={{ transform: `translateX(${-100 * at}%)` }}
        >
          {Array.from({ length: last - first + 1 }, (_, index) => first + index).map((place) => (
            <span key={place} className="absolute inset-0" style={{ transform: `translateX(${100 * place}%)` }}>
              {children(pageAt(place), place < at ? "lazy" : "eager")}
            </span>
          ))}
        </span>
      </button>
      <div className="pt-2">
        <PageDots count={count} current={pageAt(at)} onTap={(index) => turnTo(at + index - pageAt(at))} />
      </div>
    </>
  );
}
