import { editedSince } from "../../../core/state/editedSince.ts";
import { inTurn } from "../../../core/timing/inTurn.ts";
import { photosOnce } from "../../media/upload/photosOnce.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { changeSpendings, renewReport } from "../reportChange.ts";
import { spendings } from "../spendings.ts";
import { loadSpending } from "./loadSpending.ts";
import { valuesOf, type SpendingValues } from "./SpendingForm.ts";
import { spentOf, withPhotos } from "./spent.ts";

/** What knows of an author's tries to change a spending that was so `before`. */
export const triesSince = (before: Partial<SpendingValues>) =>
  [photosOnce(), editedSince<SpendingValues>(before)] as const;

/** Changes a spending of a report. The tries belong to the form, whose author can try again. */
export async function updateSpending(
  reportId: string,
  spending: DistributionPaid,
  values: SpendingValues,
  [saveOnce, edited] = triesSince(valuesOf(spending)),
): Promise<DistributionPaid | undefined> {
  const { id, amount, medias } = spending;
  const valuesWith = edited(values);
  const left = new Set(values.medias?.map((media) => media.id));
  const removed = (medias ?? []).map((media) => media.id).filter((mediaId) => !left.has(mediaId));
  const save = async (images: readonly File[], unwanted: readonly string[]) => {
    // Photos take their time: what is saved elsewhere meanwhile stays.
    if (images.length > 0) valuesWith(valuesOf(await loadSpending(reportId, id)));
    const sent = await withPhotos({ ...values, images });
    if (!sent) return undefined;
    const edit = async () => {
      const spent = spentOf(valuesWith(valuesOf(await loadSpending(reportId, id))));
      return { ...spent, mediaUploadSessionId: sent.mediaUploadSessionId, removeMediaIds: [...removed, ...unwanted] };
    };
    return ExpenditureClient.updateExpenditure(id, edit, images.length > 0);
  };
  const readNow = async () => (await ExpenditureClient.detailExpenditure(id)).medias ?? [];
  const updated = await changeSpendings(reportId, () =>
    inTurn(`spending ${id}`, () => saveOnce({ images: values.images, readNow, save })),
  );
  if (!updated) return undefined;
  spendings.keepChanged(updated);
  void renewReport(reportId, (updated.amount ?? 0) - (amount ?? 0));
  return updated;
}

export async function removeSpending(reportId: string, { id, amount }: DistributionPaid): Promise<void> {
  await changeSpendings(reportId, () => ExpenditureClient.deleteExpenditure(id));
  spendings.remove(id);
  void renewReport(reportId, -(amount ?? 0));
}
