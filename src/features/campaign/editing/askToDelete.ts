import { shortened } from "../../../core/formats/shortened.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { showToastErrorMessage, showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { removeFeedObject } from "../../things/feedObjects.ts";
import { DonateClient } from "../DonateClient.ts";
import type { DonateTarget } from "../records.ts";

const tellOfGifts = () => showToastErrorMessage(t("error.delete-failed-target"));

/**
 * Deletes a campaign once its owner agrees, unless money was given to it. True when it is deleted, which its page has to
 * close for.
 */
export async function askToDelete(campaign: DonateTarget): Promise<boolean> {
  if (campaign.actualAmount) {
    tellOfGifts();
    return false;
  }
  const isSure = await ask({
    newStyle: true,
    title: t("donation.delete-target"),
    message: t("donation.content-popup-delete-target"),
    replaceText: [shortened(campaign.name, 44, 42)],
    highlightStyle: "font-bold",
    okText: t("base.delete"),
    cancelText: t("base.cancel"),
  });
  const refusals = { "donate-target-has-been-donate": tellOfGifts };
  if (!isSure || !(await isDone([DonateClient.deleteTarget, campaign.id], refusals))) return false;
  removeFeedObject({ kind: "donateTarget", record: campaign });
  showToastSuccessMessage(t("donation.delete-target-successfully"));
  return true;
}
