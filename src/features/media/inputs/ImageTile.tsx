import { useEffect, useEffectEvent, type ReactNode } from "react";
import IconRemove from "~icons/tabler/x";
import { NetworkException } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { tileOf } from "../pictures/pictures.ts";
import { useMadeOf } from "../pictures/useMadeOf.ts";

/** The side of a tile, and of the small picture in it, which is sharp on every phone. */
export const TILE = 84;
const SMALL = 3 * TILE;

interface Place {
  /** Its place among the photos of the form, from 0 on. */
  readonly index: number;
  readonly count: number;
  /** Puts a badge on the corner that takes the photo away. */
  readonly onRemove?: (() => void) | undefined;
}

/** A photo in the grid of a form. */
export function ImageTile({ index, count, onRemove, children }: Place & { readonly children: ReactNode }): ReactNode {
  return (
    <div role="group" aria-label={t("base.photo-of", index + 1, count)} className="relative aspect-square">
      {children}
      {onRemove && (
        <span className="absolute -top-1 -right-1">
          <button
            type="button"
            aria-label={t("base.remove-photo-xxx", index + 1)}
            onClick={onRemove}
            className="thumb rounded-full bg-primary p-1 text-white"
          >
            <IconRemove className="size-3" />
          </button>
        </span>
      )}
    </div>
  );
}

const shrink = (file: File, signal: AbortSignal) => tileOf(file, SMALL, signal);

/** A photo of the device that is not on the server yet. One that turns out to be damaged goes, and its user is told. */
export function FileTile({ file, ...place }: Place & { readonly file: File }): ReactNode {
  const { url, failure } = useMadeOf(file, shrink);
  const isDamaged = failure !== undefined && !(failure instanceof NetworkException);
  const refuse = useEffectEvent(() => {
    place.onRemove?.();
    showErrorMessage(t("error.invalid-image-format"));
  });
  useEffect(() => {
    if (isDamaged) refuse();
  }, [isDamaged]);
  return (
    <ImageTile {...place}>
      {url || failure !== undefined ? (
        <Picture photo={url} width={TILE} height={TILE} className="size-full rounded-lg" />
      ) : (
        <div className="size-full rounded-lg bg-fill" />
      )}
    </ImageTile>
  );
}
