import { saysGone } from "../../../core/server/failures.ts";
import { situations } from "../../situation/situations.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import type { DistributionPaid } from "../records.ts";
import { reportChange } from "../reportChange.ts";
import { spendings } from "../spendings.ts";

/** Reads a spending for everything that shows it. Whoever lists one that is gone asks for its report's others anew. */
export async function loadSpending(reportId: string, id: string): Promise<DistributionPaid> {
  try {
    const spending = await ExpenditureClient.detailExpenditure(id);
    spendings.keepWhole(spending);
    situations.keep(spending.circumstances ?? []);
    return spending;
  } catch (failure) {
    if (saysGone(failure)) reportChange.broadcast({ reportId });
    throw failure;
  }
}
