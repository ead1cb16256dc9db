import { logError } from "../../core/log.ts";
import { BusinessException, isLost } from "../../core/server/failures.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { lookAgainOnceBack } from "../../core/state/lookAgain.ts";
import { DistributionReportClient } from "./DistributionReportClient.ts";
import type { DistributionPaid } from "./records.ts";
import { reports } from "./reports.ts";

/**
 * A report is new, or other spendings stand in it. Whoever lists them asks for them anew. What changes in a report or a
 * spending itself shows by the shared records.
 */
export const reportChange = new Broadcast<{
  readonly reportId: string;
  /** The server gives it no more, as when its author has taken it back. */
  readonly isGone?: boolean;
  /** The new spending, for whoever shows the newest. */
  readonly created?: DistributionPaid | undefined;
}>();

/** Reports whose sums may count a change already that its author doesn't know of, as its answer got lost. */
const mayCount = new Set<string>();

/** Does what changes a report's spendings. Its author can try again. */
export async function changeSpendings<Answer>(reportId: string, change: () => Promise<Answer>): Promise<Answer> {
  try {
    return await change();
  } catch (failure) {
    if (isLost(failure)) mayCount.add(reportId);
    throw failure;
  }
}

/**
 * So much more, or less, stands in a report: its sums show that at once, unless they may do so already, and everybody is
 * told. The server, which knows them for certain, is asked for the report.
 */
export async function renewReport(reportId: string, added: number, created?: DistributionPaid): Promise<void> {
  if (!mayCount.has(reportId))
    reports.change(reportId, ({ totalAmountSpent, totalAmountRemaining, activeStatus }) => {
      const spent = (totalAmountSpent ?? 0) + added;
      return {
        totalAmountSpent: spent,
        totalAmountRemaining: (totalAmountRemaining ?? 0) - added,
        activeStatus: spent > 0 ? activeStatus : "UN_PUBLIC", // nobody else sees one that is empty
      };
    });
  reportChange.broadcast({ reportId, created });
  try {
    reports.keepChanged(await DistributionReportClient.distributionReportDetail(reportId));
    mayCount.delete(reportId);
  } catch (failure) {
    logError("The report's sums may be old", failure);
    if (!(failure instanceof BusinessException)) lookAgainOnceBack();
  }
}
