import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";

/**
 * Begins to tell how a campaign's money is spent, or adds a spending to the report that it has. Without a campaign the
 * report is of the user's account. Gives the new spending.
 */
export const openCreateDistributionReport = page(
  "/create_distribution_report",
  () => import("./editor/CreateDistributionReportScreen.tsx"),
);
/** All that a report tells. */
export const openDonationReportDetail = comingPage<{ id: string }>("/DonationReportDetailScreen");
export const openDetailSpending = comingPage<{ spendingId: string; reportId: string }>("detail_spending_screen");
/** All reports of somebody. */
export const openListDistributionReport = comingPage<{ userId: string }>("/ListDistributionReportScreen");
