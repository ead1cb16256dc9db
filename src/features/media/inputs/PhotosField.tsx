import type { ReactNode } from "react";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { ImageInputAddReportDonateWidget } from "./ImageInputAddReportDonateWidget.tsx";

const MOST_PHOTOS = 10;

interface Field<Value> {
  readonly value: readonly Value[] | undefined;
  readonly onChanged: (value: readonly Value[]) => void;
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
  const left = MOST_PHOTOS - media.length - files.length;
  return (
    <ImageInputAddReportDonateWidget
      media={media}
      files={files}
      onFilesChanged={images.onChanged}
      onMediaRemoved={medias.onChanged}
      buttonText={t("donation.add-image")}
      hintText={hintText}
      canRemove
      canAdd={left > 0}
      editable
      maxChooseImage={left}
    />
  );
}
