import { page } from "../../../core/navigation/page.tsx";

/** What the signed-in user gave. */
export const openChartDonation = page("/chart_donation_sc", () => import("./ChartDonationScreen.tsx"));
/** The same, apart from what others gave through them. */
export const openDetailHistoryChart = page("/detail_history_chart_sc", () => import("./DetailHistoryChartScreen.tsx"));
/** Opens on the tab of paid donations, 0, or of unpaid ones, 1. */
export const openSearchMyDonation = page("/search_my_donation_screen", () => import("./SearchMyDonationScreen.tsx"));
/** The thanks for a donation that has been paid. */
export const openPaidDonateResult = page("/paid_donate_result_screen", () => import("./PaidDonateResultScreen.tsx"));
