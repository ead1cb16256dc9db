import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { attemptAgain } from "../../widgets/dialogs/attempt.ts";
import { tellDone } from "../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { showMultiChoiceImageBottomSheet } from "../media/chooser/sheets.tsx";
import { hasOverSizeImage } from "../media/pictures/pictures.ts";
import { photosOnce } from "../media/upload/photosOnce.ts";
import { sendMedia } from "../media/upload/uploadMedia.ts";
import { whenGone } from "../things/gone.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

/** Lets a campaign's owner choose photos and add them. Gives whether it has new ones. */
export async function addPhotos(campaignId: string): Promise<boolean> {
  const photos = await showMultiChoiceImageBottomSheet();
  if (!photos?.length) return false;
  if (await hasOverSizeImage(photos)) {
    showErrorMessage(t("error.oversize-image"));
    return false;
  }
  const addOnce = photosOnce({ isNew: true });
  const add = () =>
    addOnce({
      images: photos,
      readNow: async () => (await DonateClient.getDonateTarget(campaignId)).medias ?? [],
      save: async (missing) => {
        if (missing.length === 0) return DonateClient.getDonateTarget(campaignId);
        const mediaUploadSessionId = await sendMedia(missing, "DONATE_TARGET");
        return mediaUploadSessionId && DonateClient.updateDonateTargetPhotos(campaignId, { mediaUploadSessionId });
      },
    });
  const { topPage } = navigator;
  const changed = await attemptAgain(add, whenGone({ kind: "donateTarget", record: { id: campaignId } }));
  if (!changed) return false;
  campaigns.keepChanged(changed);
  tellDone(topPage, t("update-profile.update-success"));
  return true;
}
