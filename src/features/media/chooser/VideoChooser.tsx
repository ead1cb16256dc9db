import type { ComponentProps, ReactNode } from "react";
import { ImageChooser } from "./ImageChooser.tsx";

type Props = Pick<
  ComponentProps<typeof ImageChooser>,
  "selectedMedia" | "onChangeSelectedImage" | "onPhotoTaken" | "onTooLarge"
>;

/** The same for videos, of which one alone is chosen. */
export function VideoChooser(props: Props): ReactNode {
  return (
    <ImageChooser
      {...props}
      mediumType="video"
      canSwitchChoiceMode={false}
      multiChoice={false}
      autoSelect={false}
      isAlbumNameCentred={false}
    />
  );
}
