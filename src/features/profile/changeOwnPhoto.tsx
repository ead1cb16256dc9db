import failedPicture from "../../assets/images/popups/failed_popup.svg";
import { readAsAddress } from "../../core/files.ts";
import { t } from "../../core/texts.ts";
import { DialogPicture } from "../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { showChooseImageModal } from "../media/inputs/showChooseImageModal.ts";
import { isImageOversize } from "../media/pictures/pictureFormat.ts";
import { updateOwnPhoto, type OwnPhoto } from "./ownPhotos.tsx";

/** Lets the user choose a new picture of themselves, and sends it. */
export async function changeOwnPhoto(photo: OwnPhoto): Promise<void> {
  const file = await showChooseImageModal(photo);
  if (!file) return;
  if (!isImageOversize(file)) return updateOwnPhoto(photo, await readAsAddress(file));
  showGeneralDialog({
    icon: <DialogPicture src={failedPicture} />,
    title: t("error.err-happen-title"),
    message: t("update-profile.oversize-image"),
    okText: t("base.retry"),
  });
}
