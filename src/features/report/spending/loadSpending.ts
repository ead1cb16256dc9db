import { saysGone } from "../../../core/server/failures.ts";
import { situations } from "../../situation/situations.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport } from "../reportChange.ts";
import { spendings } from "../spendings.ts";

/** Reads a spending for everything that shows it. When it is gone, its report is renewed, whose sums still counted it. */
export async function loadSpending(reportId: string, id: string): Promise<DistributionPaid> {
  try {
    const spending = await ExpenditureClient.detailExpenditure(id);
    spendings.keepWhole(spending);
    situations.keep(spending.circumstances ?? []);
    return spending;
  } catch (failure) {
    if (saysGone(failure)) void renewReport(reportId, 0);
    throw failure;
  }
}
