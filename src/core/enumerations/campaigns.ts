export const donateTargetStatuses = ["ON_GOING", "PAUSE", "COMPLETED", "DRAFT", "UNAVAILABLE"] as const;
export type DonateTargetStatus = (typeof donateTargetStatuses)[number];

/** The state of a campaign; a word that isn't among these counts as none of them. */
export function toDonateTargetEnumType(text: string | null | undefined): DonateTargetStatus | undefined {
  return donateTargetStatuses.find((status) => status === text);
}

/** The order in which a search lists campaigns. */
export type TargetSearchType = "LATEST_NEW" | "LAST_UPDATE" | "BEST_FEATURED" | "COMING_TO_END" | "COMING_COMPLETED";

/** The rankings of campaigns: those that stand out, and those that people gave to last. */
export type TopTargetType = "HIGHLIGHT" | "RECENTLY";

export type ActiveStatus = "ACTIVE" | "INACTIVE";

/** Whether the user has paid a donation that they announced. */
export type DonateStatus = "PENDING" | "COMPLETED";

export const donateStatusText: Record<DonateStatus, string> = {
  PENDING: "my-donation.unpaid",
  COMPLETED: "my-donation.paid",
};

export const paymentAmountFilters = [
  "LESS_THAN_10M",
  "FROM_10M_TO_100M",
  "FROM_100M_TO_500M",
  "FROM_500M_TO_1B",
  "MORE_THAN_1B",
] as const;
export type PaymentAmountFilter = (typeof paymentAmountFilters)[number];

/** Which donations a chart shows. */
export type ViewChart = "ALL" | "SUPPORT_ONCE" | "COMPANION";

/** A place in a ranking; from the fourth on all look alike. */
export type Rank = "FIRST" | "SECOND" | "THIRD" | "DEFAULT";

export function rankAt(position: number): Rank {
  return (["FIRST", "SECOND", "THIRD"] as const)[position] ?? "DEFAULT";
}

/** The order of urgent campaigns. */
export type RescueStatus = "NEWEST" | "OLDEST";

export const rescueStatusText: Record<RescueStatus, string> = {
  NEWEST: "rescue.rescue-status.newest",
  OLDEST: "rescue.rescue-status.oldest",
};

/** Something bought for a place in need, brought there, or paid for getting there. */
export const typeExpenditures = ["BY_ARTIFACTS", "BY_DISTRIBUTE_TO_LOCATION", "BY_PAID_FOR_ACTIVITY"] as const;
export type TypeExpenditure = (typeof typeExpenditures)[number];

/** Who tells how the money was spent: a user, or a campaign. */
export type DistributionType = "USER" | "DONATE_TARGET";
/** Others see only what is public. */
export type DistributionReportStatus = "PUBLIC" | "UN_PUBLIC" | "DRAFT";
export type DistributionReportType = "ATTACH_TARGET" | "NOT_ATTACH_TARGET";

/** The shop cart's order. */
export type OrderStatus = "PENDING";
