import { useCallback, useSyncExternalStore, type RefObject } from "react";

const CHANGES = ["timeupdate", "seeking", "durationchange", "emptied"];

/** What the time of a video says, several times a second while it plays. */
export function useVideoTime(
  video: RefObject<HTMLVideoElement | null>,
  read: (at: number, duration: number) => number,
): number {
  const watch = useCallback(
    (notify: () => void) => {
      const listening = new AbortController();
      for (const change of CHANGES) video.current?.addEventListener(change, notify, { signal: listening.signal });
      return () => listening.abort();
    },
    [video],
  );
  return useSyncExternalStore(watch, () => {
    const { currentTime = 0, duration = 0 } = video.current ?? {};
    return read(currentTime, Number.isFinite(duration) ? duration : 0);
  });
}
