import { BusinessException } from "../../../core/server/failures.ts";
import { answerFailure, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { isOf } from "../../media/upload/sentFiles.ts";
import { sendMedia } from "../../media/upload/uploadMedia.ts";
import { idsThere } from "../../situation/situations.ts";
import type { Says } from "../../things/makeOnce.ts";
import { DonateClient } from "../DonateClient.ts";
import { sentInformation } from "../information/information.ts";
import type { DonateTarget } from "../records.ts";
import type { Told } from "./CampaignDraft.ts";

/**
 * Makes of a campaign that a first try has published what its owner says now. People may have given to it since: what the
 * server then refuses to change stays as it is, and the owner reads why. It may say what that try said, or what any edit
 * since then did whose answer got lost.
 */
export async function editPublished(
  { id, medias }: DonateTarget,
  told: Told,
  earlier: readonly [Says, ...Says[]],
  refusals: Refusals,
): Promise<DonateTarget> {
  const { images = [] } = told;
  const changePhotos = async () => {
    const missing = images.filter((file) => !medias?.some((medium) => isOf(file, medium)));
    const mediaUploadSessionId = missing.length > 0 && (await sendMedia(missing, "DONATE_TARGET"));
    if (mediaUploadSessionId) await DonateClient.updateDonateTargetPhotos(id, { mediaUploadSessionId });
    const sent = earlier.flatMap((each) => (each.images as Told["images"]) ?? []);
    const left = sent.filter((file) => !images.includes(file));
    const removed = medias?.filter((medium) => left.some((file) => isOf(file, medium))) ?? [];
    const removeMediaIds = removed.map((medium) => medium.id);
    if (removeMediaIds.length > 0) await DonateClient.updateDonateTargetPhotos(id, { removeMediaIds });
  };
  const saveInformation = (syntax: Told["syntax"]) =>
    DonateClient.updateDonateTargetInfo(id, async () => {
      const { paused } = await DonateClient.getDonateTarget(id); // on another phone, maybe
      return { ...sentInformation(told), syntax, paused: paused ?? false };
    });
  const steps: readonly [fields: readonly (keyof Told)[], save: () => Promise<unknown>][] = [
    [
      ["name", "targetAmount", "endDate", "place", "category"],
      () => saveInformation(earlier[0].syntax as Told["syntax"]),
    ],
    [["syntax"], () => saveInformation(told.syntax)],
    [["banner"], () => DonateClient.updateDonateTargetBanner(id, told.banner!)],
    [["story"], () => DonateClient.updateDonateTargetDescription(id, told.story!)],
    [["situations"], () => DonateClient.updateCircumstance(id, () => idsThere(told.situations))],
    [["images"], changePhotos],
  ];
  for (const [fields, save] of steps) {
    try {
      if (fields.some((field) => earlier.some((each) => told[field] !== each[field]))) await save();
    } catch (failure) {
      if (!(failure instanceof BusinessException)) throw failure;
      await answerFailure(failure, refusals);
    }
  }
  return DonateClient.getDonateTarget(id);
}
