import type { ReactNode } from "react";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";

interface Props {
  readonly media: Media;
  /** Which one it is, from 1 on, and of how many. */
  readonly place: number;
  readonly total: number;
  /** Its place among the chosen photos, from 0 on, or -1; nothing while none can be chosen. */
  readonly choice?: number | undefined;
  readonly onTap: () => void;
}

/** One square of a grid of photos and videos. */
export function MediaCell({ media, place, total, choice, onTap }: Props): ReactNode {
  const isVideo = media.type === "VIDEO";
  const isChosen = choice === undefined ? undefined : choice >= 0;
  return (
    <button
      type="button"
      aria-label={t(isVideo ? "base.video-of" : "base.photo-of", place, total)}
      aria-pressed={isChosen}
      onClick={onTap}
      className="relative"
    >
      <Picture photo={media.urls} width={97} height={97} loading="lazy" className="aspect-square size-full bg-fill" />
      {isVideo && <ButtonPlayVideo size={28} iconSize={16} />}
      {isChosen !== undefined && (
        <span
          className={`absolute top-1 right-2 size-5 rounded-full text-12 leading-5 text-white ${isChosen ? "bg-primary" : "bg-white/50 ring-1 ring-white ring-inset"}`}
        >
          {isChosen && choice! + 1}
        </span>
      )}
    </button>
  );
}
