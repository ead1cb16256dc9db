import type { ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { openMediaView } from "../../feed/routes.ts";
import { addChosenImages } from "./addChosenImages.ts";
import { fileKey } from "./fileKey.ts";
import { FileTile, ImageTile, TILE } from "./ImageTile.tsx";

interface Props {
  /** The photos that the record already has. */
  readonly media: readonly Media[];
  /** Without it they can only be looked at, and nothing else is needed. */
  readonly editable?: boolean;
  /** Those that were chosen since. */
  readonly files?: readonly File[] | undefined;
  readonly onFilesChanged?: (files: readonly File[]) => void;
  /** Gets what is left, and what was taken away. */
  readonly onMediaRemoved?: (media: readonly Media[], removed: Media) => void;
  readonly buttonText?: string;
  readonly hintText?: string;
  readonly canRemove?: boolean;
  readonly canAdd?: boolean;
  readonly maxChooseImage?: number;
}

/** The photos of a form whose record already has some. */
export function ImageInputAddReportDonateWidget({
  media,
  editable = false,
  files = [],
  onFilesChanged,
  onMediaRemoved,
  buttonText,
  hintText,
  canRemove = false,
  canAdd = false,
  maxChooseImage = 0,
}: Props): ReactNode {
  const count = media.length + files.length;

  const add = async () => {
    const all = await addChosenImages(files, { maxChooseImage, checksSize: true });
    if (all) onFilesChanged?.(all);
  };
  const remove = (removed: Media) =>
    onMediaRemoved?.(
      media.filter(({ id }) => id !== removed.id),
      removed,
    );

  return (
    <div className="flex flex-col gap-2">
      {editable && (
        <>
          <button
            type="button"
            disabled={!canAdd}
            onClick={() => void add()}
            className="flex min-h-10 items-center gap-2 self-start rounded-full bg-primary px-4 text-14 font-semibold text-white active:brightness-90 disabled:bg-disabled"
          >
            <IconPlus className="size-4" />
            {buttonText}
          </button>
          <p className="text-12 text-grey">{hintText}</p>
        </>
      )}
      {!editable && media.length > 0 && <h2 className="text-headline-medium">{t("base.photos")}</h2>}
      {count > 0 && (
        <div className="grid grid-cols-4 gap-2">
          {media.map((medium, index) => {
            const picture = (
              <Picture photo={medium.urls?.small?.url} width={TILE} height={TILE} className="size-full rounded-lg" />
            );
            return (
              <ImageTile
                key={medium.id}
                index={index}
                count={count}
                onRemove={canRemove ? () => remove(medium) : undefined}
              >
                {editable ? (
                  picture
                ) : (
                  <button
                    type="button"
                    aria-label={t("base.photo-of", index + 1, count)}
                    onClick={() => void openMediaView({ medias: media, initialIndex: index })}
                    className="size-full"
                  >
                    {picture}
                  </button>
                )}
              </ImageTile>
            );
          })}
          {files.map((file, index) => (
            <FileTile
              key={fileKey(file)}
              file={file}
              index={media.length + index}
              count={count}
              onRemove={canRemove ? () => onFilesChanged?.(files.filter((each) => each !== file)) : undefined}
            />
          ))}
        </div>
      )}
    </div>
  );
}
