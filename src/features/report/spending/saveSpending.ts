import { BusinessException, saysGone } from "../../../core/server/failures.ts";
import { once } from "../../../core/server/once.ts";
import { havePhotosArrived } from "../../media/upload/havePhotosArrived.ts";
import { ExpenditureClient, type Spent } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport } from "../reportChange.ts";
import { spendings } from "../spendings.ts";
import type { SpendingValues } from "./SpendingForm.ts";
import { spentOf, withPhotos } from "./spent.ts";

/** Changes a spending of a report. `saveOnce` belongs to the form, whose author can try again. */
export async function updateSpending(
  reportId: string,
  { id, amount, medias: before }: DistributionPaid,
  values: SpendingValues,
  saveOnce = once(),
): Promise<DistributionPaid | undefined> {
  const left = new Set(values.medias?.map((media) => media.id));
  const removeMediaIds = before.map((media) => media.id).filter((mediaId) => !left.has(mediaId));
  const update = (spent: Spent) => ExpenditureClient.updateExpenditure(id, { ...spent, removeMediaIds });
  const updated = await saveOnce(
    async () => {
      const spent = await withPhotos(values);
      return spent && update(spent);
    },
    async () => {
      const { medias } = await ExpenditureClient.detailExpenditure(id);
      // Only photos are added twice. All else can be sent again.
      return havePhotosArrived(values.images, before, medias) ? update(spentOf(values)) : undefined;
    },
  );
  if (!updated) return undefined;
  spendings.keepChanged(updated);
  void renewReport(reportId, updated.amount - amount);
  return updated;
}

const isGone = (id: string): Promise<boolean> => ExpenditureClient.detailExpenditure(id).then(() => false, saysGone);

/** It may be gone already, as when the answer to a first try was lost. */
export async function removeSpending(reportId: string, { id, amount }: DistributionPaid): Promise<void> {
  try {
    await ExpenditureClient.deleteExpenditure(id);
  } catch (failure) {
    if (!(failure instanceof BusinessException && (await isGone(id)))) throw failure;
  }
  spendings.remove(id);
  void renewReport(reportId, -amount);
}
