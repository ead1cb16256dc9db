import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import type { Medium } from "../../../platform/pictures/photoLibrary.ts";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { ConfirmButton } from "./ConfirmButton.tsx";
import { ImageChooser } from "./ImageChooser.tsx";
import { readChosen } from "./readChosen.ts";

/** Gives the chosen photos, or the one that the user took instead. */
export function ImageChooserBottomSheet({ maxChooseImage }: { maxChooseImage: number }): ReactNode {
  const route = useRoute<readonly File[]>();
  const [selectedMedia, select] = useState<readonly Medium[]>([]);

  const confirm = async () => {
    const files = await readChosen(selectedMedia, select);
    if (files) route.close(files);
  };

  return (
    <Sheet name={t("donation.add-photo")} hasHandle isTall className="pt-2">
      <ImageChooser
        selectedMedia={selectedMedia}
        onChangeSelectedImage={select}
        onPhotoTaken={(file) => route.close([file])}
        canSwitchChoiceMode={false}
        maxChooseImage={maxChooseImage}
        autoSelect={false}
        onClose={() => route.close()}
      />
      {selectedMedia.length > 0 && (
        <ConfirmButton text={t("base.upload-xxx-image", selectedMedia.length)} onPressed={() => void confirm()} />
      )}
    </Sheet>
  );
}
