import { useRef, useState, type ReactNode } from "react";
import type { Photo } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useBackOnline } from "../../../widgets/pages/useBackOnline.ts";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { PlayingVideo } from "./PlayingVideo.tsx";

interface Props {
  /** A video of this device, which counts before the link. */
  readonly videoFile?: File | undefined;
  readonly videoLink?: string | null | undefined;
  /** Stands there until the video does. */
  readonly thumbnail?: Photo | null | undefined;
  readonly showSeekBar?: boolean;
  readonly showVolumeButton?: boolean;
  /** Without a player there is only the picture. */
  readonly hasPlayer?: boolean;
  readonly plays?: boolean;
}

/**
 * Fills the ground with what a picture looks like from afar, which costs far less than blurring it. A phone is too slow
 * to do so with each picture of a video.
 */
function fill(ground: HTMLCanvasElement, picture: HTMLImageElement | HTMLVideoElement): void {
  const brush = ground.getContext("2d")!;
  brush.imageSmoothingQuality = "high";
  brush.drawImage(picture, 0, 0, ground.width, ground.height);
}

function Failure({ onRetry }: { onRetry: (() => void) | undefined }): ReactNode {
  return (
    <div
      role="alert"
      className="absolute inset-0 flex flex-col items-center justify-center gap-4 bg-black/60 text-white"
    >
      {t("top-video.cannot-play")}
      {onRetry && (
        <div className="w-40">
          <PrimaryButton text={t("base.retry")} onPressed={onRetry} />
        </div>
      )}
    </div>
  );
}

/** Plays a video, which fills its surroundings, as soon as its first data are there. Another video needs another view. */
export function VideoPlayerView({
  videoFile,
  videoLink,
  thumbnail,
  hasPlayer = true,
  plays = true,
  ...bars
}: Props): ReactNode {
  const source = videoFile ?? videoLink;
  const ground = useRef<HTMLCanvasElement>(null);
  const isPainted = useRef(false);
  const [isReady, setReady] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** Where the next try goes on, in seconds. */
  const [start, setStart] = useState(0);
  const paint = (picture: HTMLImageElement | HTMLVideoElement) => {
    if ("missed" in picture.dataset) return; // it didn't arrive
    fill(ground.current!, picture);
    isPainted.current = true;
  };
  const show = (video: HTMLVideoElement | undefined) => {
    setReady(video !== undefined);
    if (video && !isPainted.current) paint(video);
  };
  const fail = (at: number) => {
    setStart(at);
    setFailed(true);
  };
  const retry = () => setFailed(false);
  useBackOnline(hasFailed, retry);

  return (
    <div data-taps="each" className="absolute inset-0 bg-ink">
      <canvas ref={ground} width={18} height={36} className="absolute inset-0 size-full" />
      {thumbnail && !isReady && (
        <Picture
          photo={thumbnail}
          width={390}
          height={272}
          fallback={NO_PICTURE}
          onLoad={({ currentTarget }) => paint(currentTarget)}
          className="absolute inset-0 size-full bg-transparent object-contain"
        />
      )}
      {hasPlayer && source && !hasFailed && (
        <PlayingVideo
          source={source}
          start={start}
          plays={plays}
          isReady={isReady}
          onReady={show}
          onFail={fail}
          {...bars}
        />
      )}
      {hasPlayer && (hasFailed || !source) && <Failure onRetry={source ? retry : undefined} />}
    </div>
  );
}
