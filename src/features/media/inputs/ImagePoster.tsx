import type { ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { ImageChooser } from "../chooser/ImageChooser.tsx";
import { SHOT, type MediumFile } from "../chooser/MediumFile.ts";
import { Thumbnail } from "../chooser/Thumbnail.tsx";
import { CropView } from "../pictures/CropView.tsx";
import { POSTER } from "../pictures/pictures.ts";
import { fileKey } from "./fileKey.ts";
import type { ImagePosterViewModel } from "./ImagePosterViewModel.ts";

interface Props {
  /** The page's own, which asks it for the photos when the user goes on. */
  readonly model: ImagePosterViewModel;
  /** Gets a photo that was just shot, as it is cut. */
  readonly onPhotoTaken: (photo: MediumFile) => void;
}

/** Chooses the photos of a post, and what shows of each. It fills the room below the page's bar. */
export function ImagePoster({ model, onPhotoTaken }: Props): ReactNode {
  const { selectedMedia, viewing } = useViewState(model, (state) => state);

  const take = async (shot: File) => {
    const photo = await model.take(shot);
    if (photo) onPhotoTaken(photo);
  };

  return (
    <div className="flex min-h-0 grow flex-col">
      <div className="relative aspect-10/7 shrink-0 overflow-hidden border-b border-divider">
        {viewing && viewing.medium !== SHOT && (
          <Thumbnail medium={viewing.medium} size={128} className="absolute size-full" />
        )}
        {viewing?.file && (
          <CropView
            key={fileKey(viewing.file)}
            file={viewing.file}
            ratio={POSTER.width / POSTER.height}
            area={model.areaOf(viewing.medium)}
            onCrop={(area) => model.crop(viewing.medium, area)}
          />
        )}
      </div>
      <ImageChooser
        selectedMedia={selectedMedia}
        onChangeSelectedImage={(media) => model.select(media)}
        onChangeViewingImage={(medium) => void model.view(medium)}
        isSetAside={viewing?.medium === SHOT}
        onPhotoTaken={(shot) => void take(shot)}
        multiChoiceCanUnselectLastItem={false}
      />
    </div>
  );
}
