import { log } from "../../core/log.ts";
import { t } from "../../core/texts.ts";
import { preparePhotoToShare, savePhoto } from "../../platform/pictures/photoFiles.ts";
import { showFailure, showNoInternetErrorDialog } from "../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft, whileLoading } from "../../widgets/dialogs/loading.tsx";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { showGoSettingSavePhotoPermission } from "../../widgets/dialogs/prompts.tsx";

/** Puts a photo into the device's library. False when that failed, which the user has then been told. */
export async function savePhotoToGalery(url: string): Promise<boolean> {
  try {
    const isSaved = await whileLoading(() => savePhoto(url));
    if (isSaved) showSuccessMessage(t("base.save-success"));
    else await showGoSettingSavePhotoPermission();
    return isSaved;
  } catch (failure) {
    showFailure(failure);
    return false;
  }
}

/** Offers a photo to the device's other apps. */
export async function sharePhoto(url: string): Promise<void> {
  let share: () => Promise<unknown>;
  try {
    share = await whileLoading(() => unlessLeft(preparePhotoToShare(url)));
  } catch (failure) {
    showFailure(failure, showNoInternetErrorDialog);
    return;
  }
  await share().catch((failure: unknown) => log("Not shared", failure)); // also when the user just closes the list
}
