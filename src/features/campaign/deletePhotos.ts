import type { Media } from "../../core/records/media.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { whenGone } from "../things/gone.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

/** Takes photos out of a campaign. Gives how many it has left, or nothing when the server refused. */
export async function deletePhotos(campaignId: string, medias: readonly Media[]): Promise<number | undefined> {
  const removeMediaIds = medias.map(({ id }) => id);
  const changed = await attempt(
    [DonateClient.updateDonateTargetPhotos, campaignId, { removeMediaIds }],
    whenGone({ kind: "donateTarget", record: { id: campaignId } }),
  );
  if (!changed) return undefined;
  campaigns.keepChanged(changed);
  showSuccessMessage(t("donation.delete-xxx-photo-success", medias.length));
  return changed.medias?.length ?? 0;
}
