import type { ReactNode } from "react";
import { navigator } from "../../../core/navigation/navigator.ts";
import { withTexts } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft, whileLoading } from "../../../widgets/dialogs/loading.tsx";
import type { CropChoice } from "./CropImageChooserBottomSheet.tsx";
import type { MediumFile, MediumFileVideo } from "./MediumFile.ts";

/** Opens a sheet whose code comes with its first use. */
async function openSheet<Result>(draw: () => Promise<ReactNode>): Promise<Result | undefined> {
  let sheet: ReactNode;
  try {
    sheet = await whileLoading(() => unlessLeft(withTexts(draw)));
  } catch (failure) {
    showFailure(failure);
    return undefined;
  }
  return navigator.open<Result>(sheet, { kind: "sheet" }).result;
}

/** Lets the user choose photos of the device, in the order in which they are to come, or take one. */
export const showMultiChoiceImageBottomSheet = ({ maxChooseImage = 20 } = {}): Promise<readonly File[] | undefined> =>
  openSheet(async () => {
    const { ImageChooserBottomSheet } = await import("./ImageChooserBottomSheet.tsx");
    return <ImageChooserBottomSheet maxChooseImage={maxChooseImage} />;
  });

/** Lets the user choose or take one photo and cut it: to 1200 × 840, unless another size is asked for. */
export const showCropImageBottomSheet = (choice: CropChoice = {}): Promise<MediumFile | undefined> =>
  openSheet(async () => {
    const { CropImageChooserBottomSheet } = await import("./CropImageChooserBottomSheet.tsx");
    return <CropImageChooserBottomSheet {...choice} />;
  });

/** Lets the user choose or record one video. */
export const showVideoBottomSheet = (current?: MediumFileVideo): Promise<MediumFileVideo | "tooLarge" | undefined> =>
  openSheet(async () => {
    const { VideoChooserBottomSheet } = await import("./VideoChooserBottomSheet.tsx");
    return <VideoChooserBottomSheet current={current} />;
  });
