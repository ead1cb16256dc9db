import { useState, type ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { PhotoGallery, type Medium } from "../../platform/pictures/photoLibrary.ts";
import { whileLoading } from "../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { Panel } from "../../widgets/sheets/Panel.tsx";
import { ImageChooser } from "../media/chooser/ImageChooser.tsx";
import type { MediumFile } from "../media/chooser/MediumFile.ts";

interface Props {
  /** What the comment carries now. */
  readonly image: File | string | undefined;
  readonly onSelectImage: (file: File) => void;
}

/** The device's photos in the keyboard's place, for the one that a comment can carry. */
export function ImageChooserForComment({ image, onSelectImage }: Props): ReactNode {
  const [chosen, choose] = useState<MediumFile>();

  const handleChangeSelectedImage = async ([medium]: readonly Medium[]) => {
    if (!medium) return;
    try {
      // The device may take its time, in which nobody is to send their words without it.
      const file = await whileLoading(() => PhotoGallery.getFile(medium));
      choose({ medium, file });
      onSelectImage(file);
    } catch {
      showErrorMessage(t("error.file-unreadable"));
    }
  };

  // It may have been removed meanwhile, or another one shot.
  const isStillChosen = chosen !== undefined && chosen.file === image;
  return (
    <Panel name={t("comment.add-photo")} className="h-[min(320px,45dvh)] gap-2">
      <div className="mx-auto h-1 w-16 shrink-0 rounded-lg bg-hint" />
      <ImageChooser
        selectedMedia={isStillChosen ? [chosen.medium] : []}
        onChangeSelectedImage={(media) => void handleChangeSelectedImage(media)}
        onPhotoTaken={onSelectImage}
        useHeader={false}
        canSwitchChoiceMode={false}
        multiChoice={false}
        maxChooseImage={1}
        multiChoiceCanUnselectLastItem={false}
        autoSelect={false}
      />
    </Panel>
  );
}
