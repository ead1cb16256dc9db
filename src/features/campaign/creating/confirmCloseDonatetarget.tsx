import questionPicture from "../../../assets/images/popups/question_popup.svg";
import { t } from "../../../core/texts.ts";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";

/** Asks before a new campaign is thrown away. */
export const confirmCloseDonatetarget = (): Promise<boolean> =>
  confirmCloseDialog({
    icon: <DialogPicture src={questionPicture} />,
    title: t("donation.confirm-quit-create-title"),
    message: t("donation.confirm-quit-create-description"),
    okText: t("base.quit"),
  });
