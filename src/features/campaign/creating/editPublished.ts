import { formatDateTimeToServerDate } from "../../../core/formats/dates.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import type { Says } from "../../../core/server/makeOnce.ts";
import { answerFailure, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { sendMedia } from "../../media/upload/uploadMedia.ts";
import { idsThere } from "../../situation/situations.ts";
import { DonateClient } from "../DonateClient.ts";
import { endOfDay } from "../information/information.ts";
import type { DonateTarget } from "../records.ts";
import type { Told } from "./CampaignDraft.ts";

/**
 * Makes of a campaign that a first try has published what its owner says now. People may have given to it since: what the
 * server then refuses to change stays as it is, and the owner reads why.
 */
export async function editPublished(
  { id, medias }: DonateTarget,
  told: Told,
  said: Says,
  refusals: Refusals,
): Promise<DonateTarget> {
  const isChanged = (...fields: readonly (keyof Told)[]) => fields.some((field) => told[field] !== said[field]);
  const changePhotos = async () => {
    const removeMediaIds = medias?.map((each) => each.id) ?? [];
    const session = told.images?.length ? await sendMedia(told.images, "DONATE_TARGET") : undefined;
    if (session) await DonateClient.updateDonateTargetPhotos(id, { mediaUploadSessionId: session });
    if (removeMediaIds.length > 0) await DonateClient.updateDonateTargetPhotos(id, { removeMediaIds });
  };
  const { endDate, place, category } = told;
  const steps = [
    isChanged("name", "targetAmount", "endDate", "syntax", "place", "category") &&
      (() =>
        DonateClient.updateDonateTargetInfo(id, {
          name: told.name,
          targetAmount: told.targetAmount,
          endTime: endDate ? formatDateTimeToServerDate(endOfDay(endDate)) : null,
          syntax: told.syntax,
          address: place.label,
          categoryId: category.id ?? "",
          place,
          paused: false,
        })),
    isChanged("banner") && (() => DonateClient.updateDonateTargetBanner(id, told.banner!)),
    isChanged("story") && (() => DonateClient.updateDonateTargetDescription(id, told.story!)),
    isChanged("situations") && (() => DonateClient.updateCircumstance(id, idsThere(told.situations))),
    isChanged("images") && changePhotos,
  ];
  for (const step of steps) {
    try {
      if (step) await step();
    } catch (failure) {
      if (!(failure instanceof BusinessException)) throw failure;
      await answerFailure(failure, refusals);
    }
  }
  return DonateClient.getDonateTarget(id);
}
