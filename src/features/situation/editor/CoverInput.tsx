import { useId, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { errorId, FieldFrame } from "../../../widgets/fields/FieldFrame.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { showCropImageBottomSheet } from "../../media/chooser/sheets.tsx";
import { fileKey } from "../../media/inputs/fileKey.ts";
import { useMadeOf } from "../../media/pictures/useMadeOf.ts";

const WIDTH = 358;
const HEIGHT = 250;

const itself = async (file: File): Promise<File> => file;

function ChosenCover({ file }: { readonly file: File }): ReactNode {
  const { url } = useMadeOf(file, itself);
  return url && <Picture photo={url} width={WIDTH} height={HEIGHT} className="size-full" />;
}

interface Props {
  readonly value: File | undefined;
  readonly onChanged: (cover: File) => void;
  readonly errorText: string | undefined;
  readonly focusNode: (node: HTMLElement | null) => void;
  /** Where the cover is that the server has. */
  readonly url: string | null | undefined;
}

/** The first picture that others see of somebody in need. */
export function CoverInput({ value: file, onChanged, errorText, focusNode, url }: Props): ReactNode {
  const id = useId();
  const choose = async () => {
    const chosen = await showCropImageBottomSheet({ buttonTitle: t("post.select") });
    if (chosen) onChanged(chosen.file);
  };
  return (
    <FieldFrame id={id} errorText={errorText}>
      <div
        ref={focusNode}
        tabIndex={-1}
        role="group"
        aria-label={t("post.chose_cover_image")}
        aria-describedby={errorText === undefined ? undefined : errorId(id)}
        className="relative grid aspect-10/7 place-items-center overflow-hidden rounded-lg bg-fill outline-none"
      >
        {file ? (
          <ChosenCover key={fileKey(file)} file={file} />
        ) : (
          url && <Picture photo={url} width={WIDTH} height={HEIGHT} className="size-full" />
        )}
        {file || url ? (
          <button
            type="button"
            onClick={() => void choose()}
            className="absolute top-2 right-2 min-h-10 rounded-full bg-black/50 px-4 text-12 font-semibold text-white active:bg-black/70"
          >
            {t("base.change-photo")}
          </button>
        ) : (
          <div>
            <PrimaryButton text={t("post.chose_cover_image")} padding="px-4 py-2.5" onPressed={() => void choose()} />
          </div>
        )}
      </div>
    </FieldFrame>
  );
}
