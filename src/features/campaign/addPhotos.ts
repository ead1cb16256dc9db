import { once } from "../../core/server/once.ts";
import { t } from "../../core/texts.ts";
import { attemptAgain } from "../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { showMultiChoiceImageBottomSheet } from "../media/chooser/sheets.tsx";
import { hasOverSizeImage } from "../media/pictures/pictures.ts";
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
  const before = new Set(campaigns.get(campaignId)?.medias?.map(({ id }) => id));
  const addOnce = once();
  const add = async () => {
    const mediaUploadSessionId = await sendMedia(photos, "DONATE_TARGET");
    return mediaUploadSessionId && DonateClient.updateDonateTargetPhotos(campaignId, { mediaUploadSessionId });
  };
  const find = async () => {
    const now = await DonateClient.getDonateTarget(campaignId);
    const arrived = now.medias?.filter(({ id }) => !before.has(id));
    return arrived?.length === photos.length ? now : undefined;
  };
  const changed = await attemptAgain(
    () => addOnce(add, { find }),
    whenGone({ kind: "donateTarget", record: { id: campaignId } }),
  );
  if (!changed) return false;
  campaigns.keepChanged(changed);
  return true;
}
