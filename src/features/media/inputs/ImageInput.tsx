import { useId, type ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";
import { t } from "../../../core/texts.ts";
import { FieldFrame } from "../../../widgets/fields/FieldFrame.tsx";
import { addChosenImages } from "./addChosenImages.ts";
import { fileKey } from "./fileKey.ts";
import { FileTile } from "./ImageTile.tsx";

interface Props {
  readonly title: string;
  /** The photos as the screen keeps them: each change comes by `onChanged` and returns here. */
  readonly value: readonly File[] | undefined;
  readonly onChanged: (images: readonly File[]) => void;
  readonly mayChange: () => boolean;
  readonly errorText?: string | undefined;
  readonly focusNode?: (node: HTMLElement | null) => void;
}

/** The photos of a form: `<ImageInput title="…" {...useField(form, "images")} />`. */
export function ImageInput({
  title,
  value: images = [],
  onChanged,
  mayChange,
  errorText,
  focusNode,
}: Props): ReactNode {
  const id = useId();
  const add = async () => {
    if (!mayChange()) return;
    const all = await addChosenImages(images);
    if (all) onChanged(all);
  };
  return (
    <FieldFrame id={id} labelText={title} errorText={errorText}>
      <div className="grid grid-cols-4 gap-2">
        <button
          ref={focusNode}
          id={id}
          type="button"
          aria-label={t("donation.add-photo")}
          onClick={() => void add()}
          className="grid aspect-square place-items-center rounded-lg border border-dashed border-grey-light text-primary"
        >
          <IconPlus className="size-5" />
        </button>
        {images.map((file, at) => (
          <FileTile
            key={fileKey(file)}
            file={file}
            index={at}
            count={images.length}
            onRemove={() => onChanged(images.filter((each) => each !== file))}
          />
        ))}
      </div>
    </FieldFrame>
  );
}
