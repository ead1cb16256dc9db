import { useEffect, useRef, useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigator.ts";
import { t } from "../../../core/texts.ts";
import { PhotoGallery, type Medium } from "../../../platform/photoLibrary.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { ConfirmButton } from "./ConfirmButton.tsx";
import { ImageChooser } from "./ImageChooser.tsx";
import { SHOT, type MediumFile } from "./MediumFile.ts";

export interface CropChoice {
  /** The result of an earlier choice, which is shown again. */
  readonly current?: MediumFile | undefined;
  readonly buttonTitle?: string | undefined;
}

/** Gives one photo. */
export function CropImageChooserBottomSheet({ current, buttonTitle }: CropChoice): ReactNode {
  const route = useRoute<MediumFile>();
  const [selected, select] = useState<Medium | undefined>(current?.medium.id === SHOT.id ? undefined : current?.medium);
  const [file, setFile] = useState<File>();

  useEffect(() => {
    let isWanted = true;
    if (selected) void PhotoGallery.getFile(selected).then((read) => isWanted && setFile(read));
    return () => {
      isWanted = false;
    };
  }, [selected]);

  const picture = useRef<HTMLImageElement>(null);
  useEffect(() => {
    if (!file) return undefined;
    const url = URL.createObjectURL(file);
    picture.current!.src = url;
    return () => URL.revokeObjectURL(url);
  }, [file]);

  return (
    <Sheet name={t("donation.add-photo")} hasHandle isTall canPull={false}>
      <div className="flex h-12 shrink-0 items-center justify-end px-4">
        <CloseButton />
      </div>
      <div className="aspect-10/7 shrink-0 bg-fill">
        {file && <img ref={picture} alt="" className="size-full object-cover" />}
      </div>
      <ImageChooser
        selectedMedia={selected ? [selected] : []}
        onChangeSelectedImage={([medium]) => select(medium)}
        onPhotoTaken={(shot) => route.close({ medium: SHOT, file: shot })}
        canSwitchChoiceMode={false}
        multiChoice={false}
        autoSelect={!current}
        isAlbumNameCentred={false}
        onPermissionDenied={() => route.close()}
      />
      {selected && file && (
        <ConfirmButton
          text={buttonTitle ?? t("base.upload-image")}
          onPressed={() => route.close({ medium: selected, file })}
        />
      )}
    </Sheet>
  );
}
