import questionPicture from "../../../assets/images/popups/question_popup.svg";
import { t } from "../../../core/texts.ts";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { rememberMayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { campaignDraft } from "./CampaignDraft.ts";

/** Asks before a new campaign is thrown away. */
export function confirmCloseDonatetarget(): Promise<boolean> {
  if (campaignDraft().mayHaveArrived) rememberMayHaveArrived();
  return confirmCloseDialog({
    icon: <DialogPicture src={questionPicture} />,
    title: t("donation.confirm-quit-create-title"),
    message: t("donation.confirm-quit-create-description"),
    okText: t("base.quit"),
  });
}
