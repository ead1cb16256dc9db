import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from "react";
import IconSoundOn from "~icons/tabler/volume";
import IconSoundOff from "~icons/tabler/volume-off";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { loadVideo } from "./loadVideo.ts";
import { ProgressLine, SeekBar } from "./TimeBars.tsx";
import { useControls } from "./useControls.ts";
import { useIsInSight } from "./useIsInSight.ts";

interface Props {
  readonly source: File | string;
  /** In seconds. */
  readonly start: number;
  readonly plays: boolean;
  readonly showSeekBar?: boolean;
  readonly showVolumeButton?: boolean;
  /** It shows its own picture. */
  readonly isReady: boolean;
  /** Gets the video when its first picture is there, and nothing when it has gone. */
  readonly onReady: (video: HTMLVideoElement | undefined) => void;
  /** It can't be played, or no further than to this second. */
  readonly onFail: (at: number) => void;
}

/** Without any data for so long, the connection is lost. */
const LONGEST_WAIT = 20_000;

/** The video itself with its buttons. It rests while another page lies over it. */
export function PlayingVideo({
  source,
  start,
  plays,
  isReady,
  showSeekBar = false,
  showVolumeButton = false,
  ...on
}: Props): ReactNode {
  const video = useRef<HTMLVideoElement>(null);
  const [isWaiting, setWaiting] = useState(true);
  /** By the user or the device, or because it is over. */
  const [isPaused, setPaused] = useState(false);
  const [isMuted, setMuted] = useState(false);
  const controls = useControls(video);
  const goesOn = useIsInSight() && plays && !isPaused;

  const tellGone = useEffectEvent(() => on.onReady(undefined));
  const first = useEffectEvent(() => start);
  useEffect(() => {
    const element = video.current!;
    const unload = loadVideo(element, source);
    element.currentTime = first();
    return () => {
      unload();
      tellGone();
    };
  }, [source]);

  const rest = useEffectEvent((failure: unknown) => {
    // Some browsers want a tap before anything may sound. Other failures are told by the element's own events.
    if (!(failure instanceof DOMException && failure.name === "NotAllowedError")) return;
    setPaused(true);
    controls.keep();
  });
  useEffect(() => {
    if (goesOn) video.current!.play().catch((failure: unknown) => rest(failure));
    else video.current!.pause();
  }, [goesOn]);

  const fail = () => on.onFail(video.current!.currentTime);
  const giveUp = useEffectEvent(fail);
  const isHeldUp = isWaiting && goesOn;
  useEffect(() => {
    if (!isHeldUp) return undefined;
    const element = video.current!;
    let timer = setTimeout(giveUp, LONGEST_WAIT);
    const waitOn = () => {
      clearTimeout(timer);
      timer = setTimeout(giveUp, LONGEST_WAIT);
    };
    element.addEventListener("progress", waitOn);
    return () => {
      clearTimeout(timer);
      element.removeEventListener("progress", waitOn);
    };
  }, [isHeldUp]);

  /** Over a video that rests they stay. */
  const showControls = () => (goesOn ? controls.showBriefly() : controls.keep());
  const togglePlaying = () => {
    setPaused(goesOn);
    if (goesOn) controls.keep();
    else controls.showBriefly();
  };
  const seek = (second: number) => {
    video.current!.currentTime = second;
    showControls();
  };
  const toggleSound = () => {
    setMuted(!isMuted);
    showControls();
  };

  const hasButton = isReady || !goesOn;
  return (
    <>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own videos have none */}
      <video
        ref={video}
        playsInline
        preload="auto"
        muted={isMuted}
        className="absolute inset-0 size-full object-contain"
        onLoadedData={({ currentTarget }) => on.onReady(currentTarget)}
        onCanPlay={() => setWaiting(false)}
        onPlaying={() => setWaiting(false)}
        onWaiting={() => setWaiting(true)}
        // A phone's keys and calls start and stop it as well.
        onPlay={({ currentTarget }) => setPaused(currentTarget.paused)}
        onPause={({ currentTarget }) => goesOn && setPaused(currentTarget.paused)}
        onTimeUpdate={({ currentTarget: { currentTime, duration } }) => {
          if (Math.trunc(currentTime) === Math.trunc(duration)) controls.keep();
        }}
        onError={fail}
      />
      <button
        type="button"
        aria-label={t("top-video.show-controls")}
        aria-expanded={controls.areShown}
        onClick={controls.areShown ? controls.hide : showControls}
        className="absolute inset-0 -outline-offset-4"
      />
      {isHeldUp && !(hasButton && controls.areShown) && (
        <div className="pointer-events-none absolute inset-0 flex">
          <LoadingIndicator />
        </div>
      )}
      {hasButton && <ButtonPlayVideo isPlaying={goesOn} isShown={controls.areShown} onTap={togglePlaying} />}
      {showVolumeButton && controls.areShown && (
        <button
          type="button"
          aria-label={isMuted ? t("top-video.sound-on") : t("top-video.sound-off")}
          onClick={toggleSound}
          className="thumb absolute right-4 bottom-[calc(env(safe-area-inset-bottom)+40px)] text-24 text-white"
        >
          {isMuted ? <IconSoundOn /> : <IconSoundOff />}
        </button>
      )}
      {!showSeekBar && <ProgressLine video={video} />}
      {showSeekBar && controls.areShown && <SeekBar video={video} onSeek={seek} />}
    </>
  );
}
