import type { ReactNode, RefObject } from "react";
import { t } from "../../../core/texts.ts";
import { useVideoTime } from "./useVideoTime.ts";

interface Props {
  readonly video: RefObject<HTMLVideoElement | null>;
}

/** A thin line that tells how much has been seen. */
export function ProgressLine({ video }: Props): ReactNode {
  const share = useVideoTime(video, (at, duration) => (duration ? at / duration : 0));
  return (
    <div className="pointer-events-none absolute inset-x-0 bottom-9.5 z-1 h-px">
      <div
        // It goes on at an even pace, but goes back at once.
        className={`size-full origin-left bg-primary ${share > 0 ? "transition-transform duration-250 ease-linear" : ""}`}
        style={{ transform: `scaleX(${share})` }}
      />
    </div>
  );
}

/** What has been seen, over the rest. */
const LINES = "bg-[linear-gradient(var(--color-primary),var(--color-primary)),linear-gradient(white,white)]";
const THUMB =
  "[&::-webkit-slider-thumb]:size-4 [&::-webkit-slider-thumb]:appearance-none [&::-webkit-slider-thumb]:rounded-full [&::-webkit-slider-thumb]:bg-primary";

/** Goes to any second of the video. */
export function SeekBar({ video, onSeek }: Props & { onSeek: (second: number) => void }): ReactNode {
  const at = useVideoTime(video, Math.trunc);
  const duration = useVideoTime(video, (_, all) => Math.trunc(all));
  return (
    <input
      type="range"
      aria-label={t("top-video.seek")}
      max={duration}
      value={at}
      onChange={({ currentTarget }) => onSeek(Number(currentTarget.value))}
      className={`absolute inset-x-4 bottom-[calc(env(safe-area-inset-bottom)+10px)] h-5 appearance-none bg-left bg-no-repeat ${LINES} ${THUMB}`}
      style={{ backgroundSize: `${duration ? (at / duration) * 100 : 0}% 1px, 100% 1px` }}
    />
  );
}
