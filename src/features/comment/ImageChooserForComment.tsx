import { useRef, useState, type ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { PhotoGallery, type Medium } from "../../platform/pictures/photoLibrary.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { ImageChooser } from "../media/chooser/ImageChooser.tsx";

interface Props {
  /** What the comment carries now. */
  readonly image: File | string | undefined;
  readonly onSelectImage: (file: File) => void;
  readonly onPermissionDenied: () => void;
}

interface Chosen {
  readonly medium: Medium;
  /** Once the device has given it. */
  readonly file?: File;
}

/** The device's photos in the keyboard's place, for the one that a comment can carry. */
export function ImageChooserForComment({ image, onSelectImage, onPermissionDenied }: Props): ReactNode {
  const [chosen, choose] = useState<Chosen>();
  const latest = useRef<Medium>(undefined);

  const handleChangeSelectedImage = async ([medium]: readonly Medium[]) => {
    latest.current = medium;
    choose(medium && { medium });
    if (!medium) return;
    try {
      const file = await PhotoGallery.getFile(medium);
      if (latest.current !== medium) return;
      choose({ medium, file });
      onSelectImage(file);
    } catch {
      if (latest.current === medium) choose(undefined);
      showErrorMessage(t("error.file-unreadable"));
    }
  };

  // It may have been removed meanwhile, or another one shot.
  const isStillChosen = chosen && (!chosen.file || chosen.file === image);
  return (
    <div className="flex h-[min(320px,45dvh)] flex-col gap-2">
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
        onPermissionDenied={onPermissionDenied}
      />
    </div>
  );
}
