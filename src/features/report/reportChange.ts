import { logError } from "../../core/log.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { DistributionReportClient } from "./DistributionReportClient.ts";
import { reports } from "./reports.ts";

/**
 * A report is new, or other spendings stand in it. Whoever lists them asks for them anew. What changes in a report or a
 * spending itself shows by the shared records.
 */
export const reportChange = new Broadcast<{ readonly reportId: string }>();

/** Reads a report again whose spendings have changed on the server, which knows its sums, and tells everybody. */
export async function renewReport(reportId: string): Promise<void> {
  try {
    reports.keepChanged(await DistributionReportClient.distributionReportDetail(reportId));
  } catch (failure) {
    logError("The report's sums may be old", failure);
  }
  reportChange.broadcast({ reportId });
}
