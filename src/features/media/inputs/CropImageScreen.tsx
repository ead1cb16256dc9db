import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { CropView } from "../pictures/CropView.tsx";
import type { CropArea, Size } from "../pictures/drawPicture.ts";
import { cropImage, tellPictureFailure } from "../pictures/pictures.ts";

/** A photo that was just taken, to be cut to a size. */
export default function CropImageScreen({ file, size }: { readonly file: File; readonly size: Size }): ReactNode {
  const { width, height } = size;
  const route = useRoute<File>();
  const [area, setArea] = useState<CropArea>();

  const crop = () =>
    whileLoading(() => cropImage(file, area, width, height)).then(
      (cropped) => route.close(cropped),
      tellPictureFailure,
    );

  return (
    <>
      <MAppBar title={t("base.crop-image")} />
      <div className="flex grow flex-col justify-center bg-fill">
        <CropView file={file} ratio={width / height} area={area} onCrop={setArea} />
      </div>
      <div className="px-4 pt-4 pb-safe">
        <div className="pb-4">
          <PrimaryButton text={t("base.done")} onPressed={() => void crop()} />
        </div>
      </div>
    </>
  );
}
