import failedPicture from "../../../assets/images/popups/failed_popup.svg";
import { t } from "../../../core/texts.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";

/** Says that a user name can't be changed again so soon. */
export function tellRecentlyChanged(): void {
  showGeneralDialog({
    icon: <DialogPicture src={failedPicture} />,
    title: t("base.invalid-request"),
    message: t("change-username.already-changed-username"),
    okText: t("base.agree"),
  });
}
