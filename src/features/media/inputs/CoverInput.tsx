import { useId, useState, type ComponentProps, type ReactNode } from "react";
import IconPhoto from "~icons/tabler/photo-plus";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { errorId, FieldFrame } from "../../../widgets/fields/FieldFrame.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import type { MediumFile } from "../chooser/MediumFile.ts";
import { showCropImageBottomSheet } from "../chooser/sheets.tsx";
import { FilePicture } from "../pictures/FilePicture.tsx";
import { fileKey } from "./fileKey.ts";

const WIDTH = 390;
const HEIGHT = 273;

/** The first button, which had the focus, has just given way to this one. */
const takeLostFocus = (button: HTMLButtonElement | null) => {
  if (document.activeElement === document.body) button?.focus({ preventScroll: true });
};

interface Props {
  /** A new cover, already cut. */
  readonly value: File | undefined;
  readonly onChanged: (cover: File) => void;
  readonly mayChange: () => boolean;
  readonly errorText: string | undefined;
  readonly focusNode: (node: HTMLElement | null) => void;
  /** The cover that the server has, or where it is. */
  readonly photo?: ComponentProps<typeof TellingPicture>["photo"];
  /** Asks for a first one. */
  readonly buttonText: string;
  /** Of the sheet's button. */
  readonly sheetButtonText?: string;
}

/** The first picture that others see of something. It reaches from edge to edge of its page. */
export function CoverInput({
  value: file,
  onChanged,
  mayChange,
  errorText,
  focusNode,
  photo,
  buttonText,
  sheetButtonText,
}: Props): ReactNode {
  const id = useId();
  const [chosen, setChosen] = useState<MediumFile>();
  const choose = async () => {
    if (!mayChange()) return;
    const current = chosen?.file === file ? chosen : undefined;
    const next = await showCropImageBottomSheet({ current, buttonTitle: sheetButtonText });
    if (!next) return;
    setChosen(next);
    onChanged(next.file);
  };
  return (
    <FieldFrame id={id} errorText={errorText}>
      <div
        ref={focusNode}
        tabIndex={-1}
        role="group"
        aria-label={buttonText}
        aria-describedby={errorText === undefined ? undefined : errorId(id)}
        className="relative grid aspect-10/7 place-items-center overflow-hidden bg-fill -outline-offset-2"
      >
        {file ? (
          <FilePicture key={fileKey(file)} file={file} width={WIDTH} height={HEIGHT} className="size-full" />
        ) : (
          photo && <TellingPicture photo={photo} width={WIDTH} height={HEIGHT} className="size-full" />
        )}
        {file || photo ? (
          <button
            ref={chosen && takeLostFocus}
            type="button"
            onClick={() => void choose()}
            className="absolute top-2 right-2 min-h-10 rounded-full bg-black/50 px-4 text-12 font-semibold text-white active:bg-black/70"
          >
            {t("base.change-photo")}
          </button>
        ) : (
          <div>
            <PrimaryButton padding="px-4 py-2.5" onPressed={() => void choose()}>
              <span className="flex items-center gap-2">
                <IconPhoto className="size-5" />
                {buttonText}
              </span>
            </PrimaryButton>
          </div>
        )}
      </div>
    </FieldFrame>
  );
}
