import { createContext, useContext, useEffect, type ReactNode } from "react";
import IconCamera from "~icons/tabler/camera";
import IconFolder from "~icons/tabler/folder";
import IconRefresh from "~icons/tabler/refresh";
import IconVideo from "~icons/tabler/video";
import { dayText } from "../../../core/formats/readableDates.ts";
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

interface StopProps {
  /** Where the arrow keys have come, the Tab key comes as well. */
  readonly tabIndex: 0 | -1;
}

function ChoiceNumber({ number }: { number: number }): ReactNode {
  const look = number > 0 ? "bg-primary" : "bg-white/50 ring-1 ring-white ring-inset";
  return (
    <span aria-hidden className={`block size-5 rounded-full text-12 leading-5 text-white ${look}`}>
      {number || ""}
    </span>
  );
}

interface Props extends StopProps {
  readonly open: AlbumMedia;
  readonly place: number;
}

/** One place of an album, with the photo or video that stands there. */
export function MediumTile({ open, place, tabIndex }: Props): ReactNode {
  const medium = useViewState(open, (state) => open.at(place, state));
  useEffect(() => void open.lookAt(place), [open, place]);
  if (medium === "failed") {
    return (
      <button
        type="button"
        aria-label={t("base.retry")}
        tabIndex={tabIndex}
        onClick={() => void open.lookAt(place)}
        className="grid size-full place-items-center bg-fill text-grey"
      >
        <IconRefresh className="size-5" />
      </button>
    );
  }
  if (medium) return <Choice medium={medium} place={place} tabIndex={tabIndex} />;
  if (tabIndex < 0) return <div className="size-full bg-fill" />;
  return <div role="status" aria-label={t("base.loading")} tabIndex={-1} className="size-full bg-fill outline-none" />;
}

/** A photo or video that can be chosen. */
function Choice({ medium, place, tabIndex }: StopProps & { medium: Medium; place: number }): ReactNode {
  const { selectedMedia, isMultiChoice, total, onTap, onTapNumber } = useContext(ChoosingContext)!;
  const size = Math.round(useAppWidth() / 4);
  const number = selectedMedia.findIndex(({ id }) => id === medium.id) + 1;
  const isVideo = medium.mediumType === "video";
  const day = medium.created === undefined ? "" : `, ${dayText(new Date(medium.created))}`;
  const label = `${t(isVideo ? "base.video-of" : "base.photo-of", place + 1, total)}${day}`;
  const corner = "absolute top-0 right-0 pt-1 pr-2 pb-4 pl-3";
  return (
    <>
      <button
        type="button"
        aria-label={label}
        aria-pressed={number > 0}
        tabIndex={tabIndex}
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
          tabIndex={tabIndex}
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
export function CameraTile({ tabIndex }: StopProps): ReactNode {
  const { isVideo, onShoot } = useContext(ChoosingContext)!;
  const Icon = isVideo ? IconVideo : IconCamera;
  return (
    <button
      type="button"
      aria-label={t(isVideo ? "base.record-video" : "base.take-photo")}
      tabIndex={tabIndex}
      onClick={onShoot}
      className="grid size-full place-items-center bg-black text-white"
    >
      <Icon className="size-5" />
    </button>
  );
}

/** Adds files of the device, where an app can't look into its photos. */
export function FilesTile({ tabIndex }: StopProps): ReactNode {
  const { onPickFiles } = useContext(ChoosingContext)!;
  return (
    <button
      type="button"
      tabIndex={tabIndex}
      onClick={onPickFiles}
      className="flex size-full flex-col items-center justify-center gap-1 bg-fill px-1 text-12 text-ink"
    >
      <IconFolder className="size-5" />
      {t("base.choose-files")}
    </button>
  );
}
