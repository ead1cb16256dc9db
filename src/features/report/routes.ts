import { comingPage } from "../../widgets/pages/comingPage.ts";

/**
 * Begins to tell how a campaign's money is spent, or adds a spending to the report that it has. Without a campaign the
 * report is of the user's account.
 */
export const openCreateDistributionReport = comingPage<{ donateTargetId?: string; reportId?: string }>(
  "/create_distribution_report",
);
/** All that a report tells. */
export const openDonationReportDetail = comingPage<{ id: string }>("/DonationReportDetailScreen");
export const openDetailSpending = comingPage<{ spendingId: string; reportId: string }>("detail_spending_screen");
/** All reports of somebody. */
export const openListDistributionReport = comingPage<{ userId: string }>("/ListDistributionReportScreen");
