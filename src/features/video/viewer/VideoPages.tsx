import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { HeardButton } from "../../../widgets/buttons/HeardButton.tsx";
import { resist } from "../../../widgets/gestures/place.ts";
import { useFingers } from "../../../widgets/gestures/useFingers.ts";

interface Props {
  /** Tell the pages apart. */
  readonly keys: readonly string[];
  readonly index: number;
  readonly onTurn: (index: number) => void;
  /** Draws a page. The one that glides out of sight keeps its player until it has gone. */
  readonly children: (index: number, hasPlayer: boolean) => ReactNode;
}

/** As long as the pages glide. */
const GLIDE = 300;

/** Pixels per millisecond that turn a page however short the way was; without, a share of its height does. */
const FLICK = 0.3;
const FAR = 0.25;

/** Pages as high as the screen, which a finger moves up and down. Only those at hand are in the document. */
export function VideoPages({ keys, index, onTurn, children }: Props): ReactNode {
  const frame = useRef<HTMLDivElement>(null);
  const track = useRef<HTMLDivElement>(null);
  const [settled, setSettled] = useState(index);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(index), GLIDE);
    return () => clearTimeout(timer);
  }, [index]);

  const last = keys.length - 1;
  const turnBy = (step: number) => {
    if (index + step >= 0 && index + step <= last) onTurn(index + step);
  };

  useFingers(frame, {
    begins: ({ moved }) => Math.abs(moved.y) > Math.abs(moved.x),
    move({ moved }) {
      const way = resist(0, moved.y, [index < last ? -Infinity : 0, index > 0 ? Infinity : 0]);
      Object.assign(track.current!.style, { transition: "none", translate: `0 ${way}px` });
    },
    end({ moved, pace }) {
      track.current!.style.transition = track.current!.style.translate = "";
      const way = Math.sign(moved.y);
      if (Math.abs(moved.y) > frame.current!.clientHeight * FAR || pace.y * way > FLICK) turnBy(-way);
    },
  });

  const turnByKey = useEffectEvent(({ key }: KeyboardEvent) => {
    if (frame.current!.closest("[inert]")) return; // a sheet or another page lies over it
    if (key === "ArrowDown") turnBy(1);
    if (key === "ArrowUp") turnBy(-1);
  });
  useEffect(() => {
    const turn = (event: KeyboardEvent) => turnByKey(event);
    addEventListener("keydown", turn);
    return () => removeEventListener("keydown", turn);
  }, []);

  return (
    <div ref={frame} className="absolute inset-0 touch-none overflow-clip select-none">
      <div
        ref={track}
        className="size-full transition-transform duration-300 ease-out motion-reduce:transition-none"
        style={{ transform: `translateY(${-100 * index}%)` }}
      >
        {keys.map(
          (key, at) =>
            Math.abs(at - index) <= 1 && (
              <div
                key={key}
                inert={at !== index}
                aria-hidden={at !== index}
                className="absolute inset-0 isolate overflow-clip"
                style={{ transform: `translateY(${100 * at}%)` }}
              >
                {children(at, at === index || at === settled)}
              </div>
            ),
        )}
      </div>
      {index > 0 && <HeardButton name={t("top-video.previous")} onTap={() => turnBy(-1)} />}
      {index < last && <HeardButton name={t("top-video.next")} onTap={() => turnBy(1)} />}
    </div>
  );
}
