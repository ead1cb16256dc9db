import { shortened } from "../../../core/formats/shortened.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { answerFailure } from "../../../widgets/dialogs/attempt.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showToastErrorMessage, showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { removeFeedObject } from "../../things/feedObjects.ts";
import { DonateClient } from "../DonateClient.ts";
import type { DonateTarget } from "../records.ts";

const tellOfGifts = () => showToastErrorMessage(t("error.delete-failed-target"));

/**
 * Deletes a campaign once its owner agrees, unless money was given to it. After a lost connection the question is still
 * there. True when it is deleted, which its page has to close for.
 */
export async function askToDelete(campaign: DonateTarget): Promise<boolean> {
  if (campaign.actualAmount) {
    tellOfGifts();
    return false;
  }
  const thing = { kind: "donateTarget", record: campaign } as const;
  const isDeleted = await showGeneralDialog<boolean>({
    newStyle: true,
    title: t("donation.delete-target"),
    message: t("donation.content-popup-delete-target"),
    replaceText: [shortened(campaign.name, 44, 42)],
    highlightStyle: "font-bold",
    okText: t("base.delete"),
    onOk: async (close) => {
      try {
        await whileLoading(() => DonateClient.deleteTarget(campaign.id));
        removeFeedObject(thing); // also when its owner has left the question meanwhile
        showToastSuccessMessage(t("donation.delete-target-successfully"));
        close(true);
      } catch (failure) {
        if (failure instanceof BusinessException) close(false);
        await answerFailure(failure, { "donate-target-has-been-donate": tellOfGifts });
      }
    },
    cancelText: t("base.cancel"),
  }).result;
  return isDeleted === true;
}
