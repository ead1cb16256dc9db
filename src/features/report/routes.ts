import { page } from "../../core/navigation/page.tsx";

/**
 * Begins to tell how a campaign's money is spent, or adds a spending to the report that it has. Without a campaign the
 * report is of the user's account. Gives the new spending.
 */
export const openCreateDistributionReport = page(
  "/create_distribution_report",
  () => import("./editor/CreateDistributionReportScreen.tsx"),
);
/** All that a report tells. */
export const openDonationReportDetail = page(
  "/DonationReportDetailScreen",
  () => import("./detail/DonationReportDetailScreen.tsx"),
);
/** One spending of a report. Gives true when it was removed there. */
export const openDetailSpending = page("detail_spending_screen", () => import("./spending/DetailSpendingScreen.tsx"));
/** All reports of somebody. */
export const openListDistributionReport = page(
  "/ListDistributionReportScreen",
  () => import("./list/ListDistributionReportScreen.tsx"),
);
/** Finds some of a report's spendings. */
export const openDonationReportFilter = page(
  "/DonationReportFilterScreen",
  () => import("./list/DonationReportFilterScreen.tsx"),
);
export const openDonationReportSearch = page(
  "/DonationReportSearchScreen",
  () => import("./list/DonationReportSearchScreen.tsx"),
);
