import type { ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { fileKey } from "../../media/inputs/fileKey.ts";
import { tileOf } from "../../media/pictures/pictures.ts";
import { useMadeOf } from "../../media/pictures/useMadeOf.ts";
import type { VideoCovers } from "./VideoCovers.ts";

const TILE = 80;

const shrink = (file: File, signal: AbortSignal) => tileOf(file, 3 * TILE, signal);

interface ItemProps {
  readonly name: string;
  readonly thumbnail: File;
  readonly isSelected: boolean;
  readonly onTap: () => void;
}

function ItemThumbnailVideo({ name, thumbnail, isSelected, onTap }: ItemProps): ReactNode {
  const { url } = useMadeOf(thumbnail, shrink);
  return (
    <button
      type="button"
      aria-label={name}
      aria-pressed={isSelected}
      onClick={onTap}
      className={`size-20 shrink-0 overflow-hidden rounded-lg bg-fill ${isSelected ? "border-3 border-primary" : "border border-grey"}`}
    >
      {url && <Picture photo={url} width={TILE} height={TILE} className="size-full" />}
    </button>
  );
}

interface Props {
  readonly covers: VideoCovers;
  readonly selected: File | undefined;
  readonly onSelect: (thumbnail: File) => void;
}

/** Offers pictures of a video for its cover. */
export function CoverStrip({ covers, selected, onSelect }: Props): ReactNode {
  const { thumbNails, isLoadingThumbNail } = useViewState(covers, (state) => state);
  if (thumbNails.length === 0 && !isLoadingThumbNail) return null;
  return (
    <section className="space-y-2">
      <h2 className="text-display-large text-14">{t("post.video-thumbnail")}</h2>
      <div className="-mx-4 flex gap-2 overflow-x-auto px-4">
        {thumbNails.map((thumbnail, index) => (
          <ItemThumbnailVideo
            key={fileKey(thumbnail)}
            name={t("post.video-thumbnail-xxx", index + 1)}
            thumbnail={thumbnail}
            isSelected={thumbnail === selected}
            onTap={() => onSelect(thumbnail)}
          />
        ))}
        {isLoadingThumbNail && (
          <div className="flex size-20 shrink-0 items-center justify-center">
            <LoadingIndicator />
          </div>
        )}
      </div>
    </section>
  );
}
