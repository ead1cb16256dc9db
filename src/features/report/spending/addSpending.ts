import { photosSince, signWithFiles } from "../../media/upload/sentFiles.ts";
import { makeOnce, signOfWords, type Sign } from "../../things/makeOnce.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport } from "../reportChange.ts";
import { openDonationReportDetail } from "../routes.ts";
import { spendings } from "../spendings.ts";
import { triesSince, updateSpending } from "./saveSpending.ts";
import { ofKind, type SpendingValues } from "./SpendingForm.ts";
import { withPhotos } from "./spent.ts";

/** Lists may leave out the kind and more. */
function signOf(values: SpendingValues, made: DistributionPaid): Sign | undefined {
  const { kind, date, images, name, unit, note, place } = ofKind(values);
  const isOther = (made.type ?? kind) !== kind || made.amount !== Number(values.amount);
  const words = signOfWords(
    [[values.content, made.content]],
    [
      [date, made.businessDate],
      [name, made.name],
      [unit, made.unit],
      [note, made.note],
      [place?.label, made.address],
    ],
  );
  return signWithFiles(isOther ? undefined : words, images, made.medias);
}

/**
 * Adds one spending to a report, however often its author has to try. Gives nothing when its photos weren't taken, which
 * the user then knows.
 */
export function spendingAdder() {
  const addOnce = makeOnce<DistributionPaid>(() => spendings.ids);
  /** What knows of the edits to the one that was sent. */
  let tries = triesSince({});
  return async (reportId: string, values: SpendingValues): Promise<DistributionPaid | undefined> => {
    const create = async () => {
      tries = triesSince(ofKind(values));
      const spent = await withPhotos(ofKind(values));
      const { kind: type } = values;
      return spent && ExpenditureClient.createExpenditure({ ...spent, type, distributionReportId: reportId });
    };
    const created = await addOnce(create, {
      newest: () => DistributionReportClient.distributionPaids(reportId),
      read: ExpenditureClient.detailExpenditure,
      signOf: (made) => signOf(values, made),
      look: () => void openDonationReportDetail({ id: reportId }),
      says: { ...values },
      // A spending keeps its kind.
      edit: (made, said) => {
        if (said.kind !== values.kind) return undefined;
        const photos = photosSince(said.images as SpendingValues["images"], values.images, made.medias);
        return () => updateSpending(reportId, made, { ...ofKind(values), ...photos }, tries);
      },
    });
    if (!created) return undefined;
    spendings.keepChanged(created);
    void renewReport(reportId, created.amount ?? 0, created);
    return created;
  };
}
