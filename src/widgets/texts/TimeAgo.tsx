import { useSyncExternalStore, type ReactNode } from "react";
import { formatServerDate } from "../../core/formats/dates.ts";
import { format } from "../../core/formats/timeago.ts";

const OFTEN = 30_000;

const watchers = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

function tell(): void {
  if (!document.hidden) for (const notify of watchers) notify();
}

function watch(notify: () => void): () => void {
  watchers.add(notify);
  if (watchers.size === 1) {
    timer = setInterval(tell, OFTEN);
    document.addEventListener("visibilitychange", tell); // phones keep an app for days
  }
  return () => {
    watchers.delete(notify);
    if (watchers.size > 0) return;
    clearInterval(timer);
    document.removeEventListener("visibilitychange", tell);
  };
}

interface Props {
  readonly time: string;
  readonly locale?: Parameters<typeof format>[1];
}

/** How long ago something was, for as long as it shows. */
export const TimeAgo = ({ time, locale }: Props): ReactNode =>
  useSyncExternalStore(watch, () => format(formatServerDate(time), locale));
