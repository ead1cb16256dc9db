import { BusinessException } from "../../../core/server/failures.ts";
import { editedSince } from "../../../core/state/editedSince.ts";
import { isSame } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { answerFailure, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { isOf } from "../../media/upload/sentFiles.ts";
import { sendMedia } from "../../media/upload/uploadMedia.ts";
import { idsThere } from "../../situation/situations.ts";
import type { Says } from "../../things/makeOnce.ts";
import { DonateClient } from "../DonateClient.ts";
import { informationOf, sentInformation, type Information } from "../information/information.ts";
import type { DonateTarget } from "../records.ts";
import type { Told } from "./CampaignDraft.ts";

const idsOf = (situations: readonly { readonly id: string }[] | null | undefined) =>
  (situations ?? []).map(({ id }) => id);

/**
 * Makes of a campaign that a first try has published what its owner says now. People may have given to it since: what the
 * server then refuses to change stays as it is, and the owner reads why. It may say what that try said, or what any edit
 * since then did whose answer got lost. All else stays as another phone may have left it.
 */
export async function editPublished(
  { id, medias }: DonateTarget,
  told: Told,
  earlier: readonly [Says, ...Says[]],
  refusals: Refusals,
): Promise<DonateTarget> {
  const { images = [] } = told;
  const edited = editedSince<Told>(earlier[0]);
  for (const edit of earlier.slice(1)) edited(edit as unknown as Told)(earlier[0]);
  const changePhotos = async () => {
    const added = images.filter((file) => earlier.some((each) => !(each.images as Told["images"])?.includes(file)));
    const missing = added.filter((file) => !medias?.some((medium) => isOf(file, medium)));
    const mediaUploadSessionId = missing.length > 0 && (await sendMedia(missing, "DONATE_TARGET"));
    if (mediaUploadSessionId) await DonateClient.updateDonateTargetPhotos(id, { mediaUploadSessionId });
    const sent = earlier.flatMap((each) => (each.images as Told["images"]) ?? []);
    const left = sent.filter((file) => !images.includes(file));
    const removed = medias?.filter((medium) => left.some((file) => isOf(file, medium))) ?? [];
    const removeMediaIds = removed.map((medium) => medium.id);
    if (removeMediaIds.length > 0) await DonateClient.updateDonateTargetPhotos(id, { removeMediaIds });
  };
  const saveInformation = (edit: (newest: Information) => Information, code?: Pick<Told, "syntax">) =>
    DonateClient.updateDonateTargetInfo(id, async () => {
      const newest = await DonateClient.getDonateTarget(id);
      const information = sentInformation(edit(informationOf(newest) as Information));
      return { ...information, syntax: newest.syntax ?? null, paused: newest.paused ?? false, ...code };
    });
  const changeSituations = () =>
    DonateClient.updateCircumstance(id, async () => {
      const { circumstances } = await DonateClient.getDonateTarget(id);
      const now = idsOf(circumstances);
      const chosen = idsThere(told.situations);
      const before = earlier.map((each) => idsOf(each.situations as Told["situations"]));
      const added = chosen.filter((each) => !now.includes(each) && before.some((ids) => !ids.includes(each)));
      return [...now.filter((each) => chosen.includes(each) || !before.flat().includes(each)), ...added];
    });
  const steps: readonly [fields: readonly (keyof Told)[], save: () => Promise<unknown>][] = [
    [["name", "targetAmount", "endDate", "place", "category"], () => saveInformation(edited(told))],
    [["syntax"], () => saveInformation((newest) => newest, { syntax: told.syntax })],
    [["banner"], () => DonateClient.updateDonateTargetBanner(id, told.banner!)],
    [["story"], () => DonateClient.updateDonateTargetDescription(id, told.story!)],
    [["situations"], changeSituations],
    [["images"], changePhotos],
  ];
  for (const [fields, save] of steps) {
    try {
      if (fields.some((field) => earlier.some((each) => !isSame(told[field], each[field])))) await save();
    } catch (failure) {
      if (!(failure instanceof BusinessException)) throw failure;
      // Who has given did so for this name and this amount.
      const words = fields.includes("name") ? t("donation.warning-edit-donate-target") : undefined;
      await answerFailure(failure, refusals, words);
    }
  }
  return DonateClient.getDonateTarget(id);
}
