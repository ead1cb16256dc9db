import { BusinessException } from "../../../core/server/failures.ts";
import { uploadMediaGeneral } from "../../media/upload/uploadMedia.ts";
import { idsThere } from "../../situation/situations.ts";
import { ExpenditureClient, type Spent } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport } from "../reportChange.ts";
import { spendings } from "../spendings.ts";
import { ofKind, type SpendingValues } from "./SpendingForm.ts";

/** Sends the new photos ahead. Nothing when they weren't taken, once the user knows why. */
async function spentOf(values: SpendingValues): Promise<Spent | undefined> {
  const { date, name, quantity, unit, amount, content, link, note, place, situations, images = [] } = values;
  const mediaUploadSessionId = images.length > 0 ? await uploadMediaGeneral(images) : undefined;
  if (images.length > 0 && !mediaUploadSessionId) return undefined;
  // An empty text takes away what was there.
  return {
    businessDate: date,
    name: name ?? null,
    quantity: Number(quantity ?? 0),
    unit: unit ?? null,
    amount: Number(amount),
    content,
    link: link ?? null,
    note: note ?? null,
    mediaUploadSessionId,
    place,
    circumstanceIds: idsThere(situations),
  };
}

/** Adds a spending to a report. Nothing when its photos weren't taken, which the user then knows. */
export async function createSpending(reportId: string, values: SpendingValues): Promise<DistributionPaid | undefined> {
  const spent = await spentOf(ofKind(values));
  if (!spent) return undefined;
  const { kind: type } = values;
  const created = await ExpenditureClient.createExpenditure({ ...spent, type, distributionReportId: reportId });
  spendings.keepChanged(created);
  void renewReport(reportId, created.amount);
  return created;
}

/** The same for one that a report holds already, as its author has changed it. */
export async function updateSpending(
  reportId: string,
  { id, amount, medias: before }: DistributionPaid,
  values: SpendingValues,
): Promise<DistributionPaid | undefined> {
  const spent = await spentOf(values);
  if (!spent) return undefined;
  const left = new Set(values.medias?.map((media) => media.id));
  const removeMediaIds = before.map((media) => media.id).filter((mediaId) => !left.has(mediaId));
  const updated = await ExpenditureClient.updateExpenditure(id, { ...spent, removeMediaIds });
  spendings.keepChanged(updated);
  void renewReport(reportId, updated.amount - amount);
  return updated;
}

const isGone = (id: string): Promise<boolean> =>
  ExpenditureClient.detailExpenditure(id).then(
    () => false,
    (failure: unknown) => failure instanceof BusinessException,
  );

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
