/** Whether the user has paid a donation that they announced. */
export type DonateStatus = "PENDING" | "COMPLETED";

export const donateStatusText: Record<DonateStatus, string> = {
  PENDING: "my-donation.unpaid",
  COMPLETED: "my-donation.paid",
};

/** Which donations a chart shows. */
export type ViewChart = "ALL" | "SUPPORT_ONCE" | "COMPANION";
