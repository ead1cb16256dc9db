import { logError } from "../../../core/log.ts";
import { saysGone } from "../../../core/server/failures.ts";
import { situations } from "../../situation/situations.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { reportChange } from "../reportChange.ts";
import { reports } from "../reports.ts";
import { spendings } from "../spendings.ts";

/** Its sums counted a spending that is gone. */
async function readReport(id: string): Promise<void> {
  try {
    reports.keepWhole(await DistributionReportClient.distributionReportDetail(id));
  } catch (failure) {
    logError("The sums of a report without a spending that is gone", failure);
  }
}

/**
 * Reads a spending for everything that shows it. When it is gone, whoever lists it asks for its report's others anew, and
 * the report itself is read again.
 */
export async function loadSpending(reportId: string, id: string): Promise<DistributionPaid> {
  try {
    const spending = await ExpenditureClient.detailExpenditure(id);
    spendings.keepWhole(spending);
    situations.keep(spending.circumstances ?? []);
    return spending;
  } catch (failure) {
    if (saysGone(failure)) {
      reportChange.broadcast({ reportId });
      void readReport(reportId);
    }
    throw failure;
  }
}
