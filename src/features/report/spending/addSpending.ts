import { formatServerDate } from "../../../core/formats/dates.ts";
import { once } from "../../../core/server/once.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport } from "../reportChange.ts";
import { spendings } from "../spendings.ts";
import { ofKind, type SpendingValues } from "./SpendingForm.ts";
import { withPhotos } from "./spent.ts";

const isMadeOf = (values: SpendingValues, { type, amount, content }: DistributionPaid): boolean =>
  type === values.kind && amount === Number(values.amount) && content?.trim() === values.content.trim();

/**
 * Adds one spending to a report, however often its author has to try. Gives nothing when its photos weren't taken, which
 * the user then knows.
 */
export function spendingAdder() {
  const addOnce = once({ refusesTwins: true });
  const others = new Set(spendings.ids);
  const tried: SpendingValues[] = [];

  /** Looks for what an earlier try has added. Its author may have changed something since: then it makes room. */
  const find = async (reportId: string, since: number): Promise<DistributionPaid | undefined> => {
    for (const made of await DistributionReportClient.distributionPaids(reportId)) {
      if (others.has(made.id) || formatServerDate(made.createdTime).getTime() < since) continue;
      const told = tried.find((values) => isMadeOf(values, made));
      if (told && told === tried.at(-1)) return made;
      if (told) await ExpenditureClient.deleteExpenditure(made.id);
    }
    return undefined;
  };

  return async (reportId: string, values: SpendingValues): Promise<DistributionPaid | undefined> => {
    tried.push(values);
    const create = async () => {
      const spent = await withPhotos(ofKind(values));
      const { kind: type } = values;
      return spent && ExpenditureClient.createExpenditure({ ...spent, type, distributionReportId: reportId });
    };
    const created = await addOnce(create, (since) => find(reportId, since));
    if (!created) return undefined;
    spendings.keepChanged(created);
    void renewReport(reportId, created.amount, created);
    return created;
  };
}
