import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { OverlayAppBar } from "../../widgets/bars/OverlayAppBar.tsx";
import { VideoPlayerView } from "./player/VideoPlayerView.tsx";

interface Props {
  /** A video of this device, which counts before the link. */
  readonly videoFile?: File | undefined;
  readonly videoLink?: string | null | undefined;
}

/** Shows somebody the video that they are about to post. */
export default function PlayVideoScreen(video: Props): ReactNode {
  return (
    <div className="relative grow bg-ink">
      <div className="absolute inset-x-0 top-0 z-1">
        <OverlayAppBar name={t("base.video")} />
      </div>
      {(video.videoFile ?? video.videoLink) && <VideoPlayerView {...video} showSeekBar showVolumeButton />}
    </div>
  );
}
