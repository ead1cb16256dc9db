import { useLayoutEffect, useRef, type ReactNode } from "react";
import { formatNumber } from "../../core/formats/numbers.ts";

interface Props {
  readonly end: number;
  /** How long it takes, in milliseconds. */
  readonly duration?: number;
  readonly suffix?: string;
}

/** An amount that counts up from 0 when it first shows, and whenever it changes. */
export function Countup({ end, duration = 200, suffix = "" }: Props): ReactNode {
  const number = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    if (matchMedia("(prefers-reduced-motion)").matches) return undefined;
    const start = performance.now();
    let frame: number;
    const count = (now: number) => {
      const share = Math.min(1, Math.max(0, now - start) / duration);
      number.current!.textContent = formatNumber(Math.round(end * share));
      if (share < 1) frame = requestAnimationFrame(count);
    };
    count(start);
    return () => cancelAnimationFrame(frame);
  }, [end, duration]);
  return (
    <>
      <span ref={number}>{formatNumber(Math.round(end))}</span>
      {suffix}
    </>
  );
}
