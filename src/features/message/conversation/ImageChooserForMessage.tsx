import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import type { Medium } from "../../../platform/pictures/photoLibrary.ts";
import { Panel } from "../../../widgets/sheets/Panel.tsx";
import { ConfirmButton } from "../../media/chooser/ConfirmButton.tsx";
import { ImageChooser } from "../../media/chooser/ImageChooser.tsx";
import { readChosen } from "../../media/chooser/readChosen.ts";

interface Props {
  readonly maxImages: number;
  readonly onConfirm: (files: readonly File[]) => void;
}

/** The device's photos in the keyboard's place. One that is shot here is sent at once. */
export function ImageChooserForMessage({ maxImages, onConfirm }: Props): ReactNode {
  const [selectedImages, select] = useState<readonly Medium[]>([]);
  const confirm = async () => {
    const files = await readChosen(selectedImages, select);
    if (files) onConfirm(files);
  };
  return (
    <Panel name={t("message.send-photo")} className="relative h-75 motion-safe:animate-unfold">
      <ImageChooser
        selectedMedia={selectedImages}
        onChangeSelectedImage={select}
        onPhotoTaken={(file) => onConfirm([file])}
        useHeader={false}
        canSwitchChoiceMode={false}
        maxChooseImage={maxImages}
        autoSelect={false}
      />
      {selectedImages.length > 0 && (
        <ConfirmButton text={t("base.send-xxx-image", selectedImages.length)} onPressed={() => void confirm()} />
      )}
    </Panel>
  );
}
