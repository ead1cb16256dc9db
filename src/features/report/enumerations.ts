export const paymentAmountFilters = [
  "LESS_THAN_10M",
  "FROM_10M_TO_100M",
  "FROM_100M_TO_500M",
  "FROM_500M_TO_1B",
  "MORE_THAN_1B",
] as const;
export type PaymentAmountFilter = (typeof paymentAmountFilters)[number];

/** Something bought for a place in need, brought there, or paid for getting there. */
export const typeExpenditures = ["BY_ARTIFACTS", "BY_DISTRIBUTE_TO_LOCATION", "BY_PAID_FOR_ACTIVITY"] as const;
export type TypeExpenditure = (typeof typeExpenditures)[number];

/** Who tells how the money was spent: a user, or a campaign. */
export type DistributionType = "USER" | "DONATE_TARGET";
/** Others see only what is public. */
export type DistributionReportStatus = "PUBLIC" | "UN_PUBLIC" | "DRAFT";
export type DistributionReportType = "ATTACH_TARGET" | "NOT_ATTACH_TARGET";

/** The step of a form that has several. */
export type StepScreen = "ONE" | "TWO" | "THREE";

/** What the editor of spending reports is opened for. */
export type ActionScreen = "ADD_REPORT_HAS_TARGET" | "ADD_REPORT_NO_TARGET" | "ADD_SPENDING";
