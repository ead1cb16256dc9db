import { t } from "../../core/texts.ts";
import { attemptAgain } from "../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { showMultiChoiceImageBottomSheet } from "../media/chooser/sheets.tsx";
import { hasOverSizeImage } from "../media/pictures/pictureFormat.ts";
import { sendMedia } from "../media/upload/uploadMedia.ts";
import { whenGone } from "../things/gone.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

/** Lets a campaign's owner choose photos and add them. Gives whether it has new ones. */
export async function addPhotos(campaignId: string): Promise<boolean> {
  const photos = await showMultiChoiceImageBottomSheet();
  if (!photos?.length) return false;
  if (hasOverSizeImage(photos)) {
    showErrorMessage(t("error.oversize-image"));
    return false;
  }
  const changed = await attemptAgain(
    async () => {
      const mediaUploadSessionId = await sendMedia(photos, "DONATE_TARGET");
      return mediaUploadSessionId && DonateClient.updateDonateTargetPhotos(campaignId, { mediaUploadSessionId });
    },
    whenGone({ kind: "donateTarget", record: { id: campaignId } }),
  );
  if (!changed) return false;
  campaigns.keepChanged(changed);
  return true;
}
