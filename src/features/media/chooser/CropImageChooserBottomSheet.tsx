import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import type { Medium } from "../../../platform/pictures/photoLibrary.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { CropView } from "../pictures/CropView.tsx";
import type { CropArea, Size } from "../pictures/drawPicture.ts";
import { cropImage, POSTER, tellPictureFailure } from "../pictures/pictures.ts";
import { ConfirmButton } from "./ConfirmButton.tsx";
import { ImageChooser } from "./ImageChooser.tsx";
import { SHOT, type MediumFile } from "./MediumFile.ts";
import { Thumbnail } from "./Thumbnail.tsx";
import { useChosenMedium } from "./useChosenMedium.ts";

export interface CropChoice {
  /** The result of an earlier choice, whose photo is shown again. */
  readonly current?: MediumFile | undefined;
  readonly buttonTitle?: string | undefined;
  /** What it is cut to. */
  readonly size?: Size;
}

/** Gives one photo, cut as the user likes. */
export function CropImageChooserBottomSheet({ current, buttonTitle, size = POSTER }: CropChoice): ReactNode {
  const route = useRoute<MediumFile>();
  const first = current?.medium.id === SHOT.id ? undefined : current?.medium;
  const { medium: chosen, choose, shown, wait } = useChosenMedium(first, async (file) => file);
  /** What each photo was cut to, by its id. */
  const [areas] = useState(() => new Map<string, CropArea>());

  const finish = async (medium: Medium, read: () => Promise<File>) => {
    try {
      const cut = async () => cropImage(await read(), areas.get(medium.id), size.width, size.height);
      route.close({ medium, file: await whileLoading(cut) });
    } catch (failure) {
      tellPictureFailure(failure);
    }
  };

  return (
    <Sheet name={t("donation.add-photo")} hasHandle isTall canPull={false}>
      <div className="flex h-12 shrink-0 items-center justify-end px-4">
        <CloseButton />
      </div>
      <div className="relative shrink-0 overflow-hidden bg-fill" style={{ aspectRatio: size.width / size.height }}>
        {chosen && <Thumbnail medium={chosen} size={128} className="absolute size-full" />}
        {shown && (
          <CropView
            key={shown.medium.id}
            file={shown.prepared}
            ratio={size.width / size.height}
            area={areas.get(shown.medium.id)}
            onCrop={(area) => areas.set(shown.medium.id, area)}
          />
        )}
      </div>
      <hr className="border-divider" />
      <ImageChooser
        selectedMedia={chosen ? [chosen] : []}
        onChangeSelectedImage={([medium]) => choose(medium)}
        onPhotoTaken={(file) => void finish(SHOT, async () => file)}
        canSwitchChoiceMode={false}
        multiChoice={false}
        autoSelect={!current}
        isAlbumNameCentred={false}
      />
      {chosen && (
        <ConfirmButton text={buttonTitle ?? t("base.upload-image")} onPressed={() => void finish(chosen, wait)} />
      )}
    </Sheet>
  );
}
