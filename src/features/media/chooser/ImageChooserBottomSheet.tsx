import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { PhotoGallery, type Medium } from "../../../platform/pictures/photoLibrary.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { ConfirmButton } from "./ConfirmButton.tsx";
import { ImageChooser } from "./ImageChooser.tsx";

/** Gives the chosen photos, or the one that the user took instead. */
export function ImageChooserBottomSheet({ maxChooseImage }: { maxChooseImage: number }): ReactNode {
  const route = useRoute<readonly File[]>();
  const [selectedMedia, select] = useState<readonly Medium[]>([]);

  const confirm = async () => {
    const read = await whileLoading(() => Promise.allSettled(selectedMedia.map(PhotoGallery.getFile)));
    const files = read.flatMap((each) => (each.status === "fulfilled" ? [each.value] : []));
    if (files.length === selectedMedia.length) {
      route.close(files);
      return;
    }
    // Who goes on without them sees which ones are missing.
    select(selectedMedia.filter((_, index) => read[index]!.status === "fulfilled"));
    showErrorMessage(t("error.file-unreadable"));
  };

  return (
    <Sheet name={t("donation.add-photo")} hasHandle isTall className="pt-2">
      {selectedMedia.length > 0 && (
        <ConfirmButton text={t("base.upload-xxx-image", selectedMedia.length)} onPressed={() => void confirm()} />
      )}
      <ImageChooser
        selectedMedia={selectedMedia}
        onChangeSelectedImage={select}
        onPhotoTaken={(file) => route.close([file])}
        canSwitchChoiceMode={false}
        maxChooseImage={maxChooseImage}
        autoSelect={false}
        onClose={() => route.close()}
      />
    </Sheet>
  );
}
