import type { ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";
import noImagePicture from "../../../assets/images/empty/no_image.svg";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { MediaCell } from "./MediaCell.tsx";

interface Props {
  readonly medias: readonly Media[];
  /** The chosen photos in the order of their choice, while photos are being chosen. */
  readonly selected?: readonly Media[] | undefined;
  /** Opens a photo, or chooses it. */
  readonly onTap: (media: Media, index: number) => void;
  /** Offers to add photos. */
  readonly onAdd?: (() => void) | undefined;
}

/** Somebody's photos, four in a row. */
export function GridMediaImage({ medias, selected, onTap, onAdd }: Props): ReactNode {
  if (medias.length === 0 && !onAdd) {
    return (
      <div className="flex flex-col items-center gap-7.5 px-16 pt-19 text-center text-balance">
        <img src={noImagePicture} alt="" width={212} height={178} />
        <p className="text-headline-medium">{t("donate-details.no-image")}</p>
      </div>
    );
  }
  return (
    <div className="grid grid-cols-4 gap-px">
      {onAdd && (
        <button
          type="button"
          aria-label={t("donation.add-photo")}
          onClick={onAdd}
          className="grid aspect-square place-items-center bg-fill text-primary"
        >
          <IconPlus className="size-5" />
        </button>
      )}
      {medias.map((media, index) => (
        <MediaCell
          key={media.id}
          media={media}
          place={index + 1}
          total={medias.length}
          choice={selected?.findIndex(({ id }) => id === media.id)}
          onTap={() => onTap(media, index)}
        />
      ))}
    </div>
  );
}
