import type { ReactNode } from "react";
import IconPause from "~icons/tabler/player-pause-filled";
import IconPlay from "~icons/tabler/player-play-filled";
import { t } from "../../core/texts.ts";

interface Props {
  readonly size?: number;
  readonly iconSize?: number;
  readonly isPlaying?: boolean;
  /** Shows, or is there for screen readers alone: who has to look for it finds it in time. */
  readonly isShown?: boolean;
  /** Without it this is only a sign over a video's picture. */
  readonly onTap?: (() => void) | undefined;
}

/** Lies in the middle of the surrounding video or picture. */
export function ButtonPlayVideo({
  size = 56,
  iconSize = 40,
  isPlaying = false,
  isShown = true,
  onTap,
}: Props): ReactNode {
  const Icon = isPlaying ? IconPause : IconPlay;
  const look = {
    // The dots that tell of a wait would else lie on it.
    className:
      "absolute inset-0 m-auto flex items-center justify-center rounded-full bg-white text-primary transition-opacity duration-500 [[data-route]:has(~[data-kind=overlay]:not([data-leaving]))_&]:opacity-0",
    style: { width: size, height: size, fontSize: iconSize },
  };
  if (!onTap) {
    return (
      <span {...look}>
        <Icon />
      </span>
    );
  }
  return (
    <button
      type="button"
      aria-label={isPlaying ? t("base.pause-video") : t("base.play")}
      onClick={onTap}
      {...(isShown ? look : { className: "sr-only", tabIndex: -1 })}
    >
      <Icon />
    </button>
  );
}
