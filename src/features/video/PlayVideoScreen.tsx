import { useEffect, useRef, type ReactNode } from "react";
import { OverlayAppBar } from "../../widgets/bars/OverlayAppBar.tsx";

interface Props {
  /** A video of this device, which counts before the link. */
  readonly videoFile?: File | undefined;
  readonly videoLink?: string | null | undefined;
}

/** Shows somebody the video that they are about to post. */
export default function PlayVideoScreen({ videoFile, videoLink }: Props): ReactNode {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (!videoFile || !video.current) return undefined;
    const url = URL.createObjectURL(videoFile);
    video.current.src = url;
    return () => URL.revokeObjectURL(url);
  }, [videoFile]);
  return (
    <div className="relative grow bg-ink">
      {(videoFile ?? videoLink) && (
        // oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own videos have none
        <video
          ref={video}
          src={videoFile ? undefined : (videoLink ?? undefined)}
          autoPlay
          playsInline
          controls
          className="absolute inset-0 size-full"
        />
      )}
      <div className="absolute inset-x-0 top-0">
        <OverlayAppBar />
      </div>
    </div>
  );
}
