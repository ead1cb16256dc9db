import { createContext, useContext, useEffect, type ReactNode } from "react";
import IconCamera from "~icons/tabler/camera";
import IconFolder from "~icons/tabler/folder";
import IconRefresh from "~icons/tabler/refresh";
import IconVideo from "~icons/tabler/video";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import type { Medium } from "../../../platform/pictures/photoLibrary.ts";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import type { AlbumMedia } from "./AlbumMedia.ts";
import { Thumbnail } from "./Thumbnail.tsx";

/** What the tiles of a panel have in common. */
export interface Choosing {
  readonly isVideo: boolean;
  readonly selectedMedia: readonly Medium[];
  /** Their numbers show, in the order of choice. */
  readonly isMultiChoice: boolean;
  /** How many the album holds. */
  readonly total: number;
  readonly onTap: (medium: Medium) => void;
  /** Where a tap first shows a chosen photo, its number unchooses it at once. */
  readonly onTapNumber: ((medium: Medium) => void) | undefined;
  readonly onShoot: () => void;
  readonly onPickFiles: () => void;
}

export const ChoosingContext = createContext<Choosing | undefined>(undefined);

/** Its right and lower edges part it from the next tiles. */
const TILE = "relative aspect-square pr-px pb-px";

function ChoiceNumber({ number }: { number: number }): ReactNode {
  const look = number > 0 ? "bg-primary" : "bg-white/50 ring-1 ring-white ring-inset";
  return (
    <span aria-hidden className={`block size-5 rounded-full text-12 leading-5 text-white ${look}`}>
      {number || ""}
    </span>
  );
}

/** One place of an album, with the photo or video that stands there. */
export function MediumTile({ open, place }: { open: AlbumMedia; place: number }): ReactNode {
  const medium = useViewState(open, (state) => open.at(place, state));
  useEffect(() => void open.lookAt(place), [open, place]);
  return (
    <div className={TILE}>
      {medium === "failed" ? (
        <button
          type="button"
          aria-label={t("base.retry")}
          onClick={() => void open.lookAt(place)}
          className="grid size-full place-items-center bg-fill text-grey"
        >
          <IconRefresh className="size-5" />
        </button>
      ) : medium ? (
        <Choice medium={medium} place={place} />
      ) : (
        <div className="size-full bg-fill" />
      )}
    </div>
  );
}

/** A photo or video that can be chosen. */
function Choice({ medium, place }: { medium: Medium; place: number }): ReactNode {
  const { selectedMedia, isMultiChoice, total, onTap, onTapNumber } = useContext(ChoosingContext)!;
  const size = Math.round(useAppWidth() / 4);
  const number = selectedMedia.findIndex(({ id }) => id === medium.id) + 1;
  const isVideo = medium.mediumType === "video";
  const label = t(isVideo ? "base.video-of" : "base.photo-of", place + 1, total);
  const corner = "absolute top-0 right-0 pt-1 pr-2 pb-4 pl-3";
  return (
    <>
      <button
        type="button"
        aria-label={label}
        aria-pressed={number > 0}
        onClick={() => onTap(medium)}
        className="relative block size-full"
      >
        <Thumbnail medium={medium} size={size} className="size-full" />
        {isVideo && (
          <span className="absolute inset-x-0 bottom-0 bg-linear-to-b from-transparent to-black p-1 text-white">
            <IconVideo className="size-4" />
          </span>
        )}
        {number > 0 && !isMultiChoice && <span className="absolute inset-0 border-3 border-primary" />}
        {isMultiChoice && !onTapNumber && (
          <span className={corner}>
            <ChoiceNumber number={number} />
          </span>
        )}
      </button>
      {isMultiChoice && onTapNumber && (
        <button
          type="button"
          aria-label={t(number > 0 ? "base.unselect-xxx" : "base.select-xxx", label)}
          onClick={() => onTapNumber(medium)}
          className={corner}
        >
          <ChoiceNumber number={number} />
        </button>
      )}
    </>
  );
}

/** Opens the camera. */
export function CameraTile(): ReactNode {
  const { isVideo, onShoot } = useContext(ChoosingContext)!;
  const Icon = isVideo ? IconVideo : IconCamera;
  return (
    <div className={TILE}>
      <button
        type="button"
        aria-label={t(isVideo ? "base.record-video" : "base.take-photo")}
        onClick={onShoot}
        className="grid size-full place-items-center bg-black text-white"
      >
        <Icon className="size-5" />
      </button>
    </div>
  );
}

/** Adds files of the device, where an app can't look into its photos. */
export function FilesTile(): ReactNode {
  const { onPickFiles } = useContext(ChoosingContext)!;
  return (
    <div className={TILE}>
      <button
        type="button"
        onClick={onPickFiles}
        className="flex size-full flex-col items-center justify-center gap-1 bg-fill px-1 text-12 text-ink"
      >
        <IconFolder className="size-5" />
        {t("base.choose-files")}
      </button>
    </div>
  );
}
