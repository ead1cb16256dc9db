import { makeOnce } from "../../../core/server/makeOnce.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport } from "../reportChange.ts";
import { spendings } from "../spendings.ts";
import { updateSpending } from "./saveSpending.ts";
import { ofKind, type SpendingValues } from "./SpendingForm.ts";
import { withPhotos } from "./spent.ts";

/** Lists may leave out the kind. */
const isMadeOf = (values: SpendingValues, { type, amount, content }: DistributionPaid): boolean =>
  (type ?? values.kind) === values.kind &&
  amount === Number(values.amount) &&
  content?.trim() === values.content.trim();

/**
 * Adds one spending to a report, however often its author has to try. Gives nothing when its photos weren't taken, which
 * the user then knows.
 */
export function spendingAdder() {
  const addOnce = makeOnce<DistributionPaid>(() => spendings.ids);
  return async (reportId: string, values: SpendingValues): Promise<DistributionPaid | undefined> => {
    const create = async () => {
      const spent = await withPhotos(ofKind(values));
      const { kind: type } = values;
      return spent && ExpenditureClient.createExpenditure({ ...spent, type, distributionReportId: reportId });
    };
    const isIt = (made: DistributionPaid) => isMadeOf(values, made);
    const created = await addOnce(create, {
      async newest() {
        const alike = (await DistributionReportClient.distributionPaids(reportId)).filter(isIt);
        return Promise.all(alike.map(({ id }) => ExpenditureClient.detailExpenditure(id)));
      },
      signOf: (made) => (isIt(made) ? "words" : undefined),
      form: { says: { ...values }, edit: (made) => updateSpending(reportId, made, values) },
    });
    if (!created) return undefined;
    spendings.keepChanged(created);
    void renewReport(reportId, created.amount ?? 0, created);
    return created;
  };
}
