import type { ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { addChosenImages } from "./addChosenImages.ts";
import { fileKey } from "./fileKey.ts";
import { FileTile, ImageTile, TILE } from "./ImageTile.tsx";

const MOST_PHOTOS = 10;

interface Field<Value> {
  readonly value: readonly Value[] | undefined;
  readonly onChanged: (value: readonly Value[]) => void;
  readonly mayChange: () => boolean;
}

interface Props {
  /** Those that the server has. */
  readonly medias: Field<Media>;
  /** Those that were chosen since. */
  readonly images: Field<File>;
  readonly hintText: string;
}

/** The photos of a form: `<PhotosField medias={useField(form, "medias")} images={useField(form, "images")} … />`. */
export function PhotosField({ medias, images, hintText }: Props): ReactNode {
  const { value: media = [] } = medias;
  const { value: files = [] } = images;
  const count = media.length + files.length;
  const left = MOST_PHOTOS - count;

  const add = async () => {
    if (!images.mayChange()) return;
    const all = await addChosenImages(files, { maxChooseImage: left, checksSize: true });
    if (all) images.onChanged(all);
  };

  return (
    <div className="flex flex-col gap-2">
      <button
        type="button"
        disabled={left <= 0}
        onClick={() => void add()}
        className="flex min-h-10 items-center gap-2 self-start rounded-full bg-primary px-4 text-14 font-semibold text-white active:brightness-90 disabled:bg-disabled"
      >
        <IconPlus className="size-4" />
        {t("donation.add-image")}
      </button>
      <p className="text-12 text-grey">{hintText}</p>
      {count > 0 && (
        <div className="grid grid-cols-4 gap-2">
          {media.map((medium, index) => (
            <ImageTile
              key={medium.id}
              index={index}
              count={count}
              onRemove={() => medias.onChanged(media.filter((each) => each !== medium))}
            >
              <Picture photo={medium.urls?.small?.url} width={TILE} height={TILE} className="size-full rounded-lg" />
            </ImageTile>
          ))}
          {files.map((file, index) => (
            <FileTile
              key={fileKey(file)}
              file={file}
              index={media.length + index}
              count={count}
              onRemove={() => images.onChanged(files.filter((each) => each !== file))}
            />
          ))}
        </div>
      )}
    </div>
  );
}
