import type { AccountType } from "../../core/enumerations.ts";

/** Whether the user has paid a donation that they announced. */
export type DonateStatus = "PENDING" | "COMPLETED";

export const donateStatusText: Record<DonateStatus, string> = {
  PENDING: "my-donation.unpaid",
  COMPLETED: "my-donation.paid",
};

/** Which donations a chart shows. */
export type ViewChart = "ALL" | "SUPPORT_ONCE" | "COMPANION";

/** The page of what one has given or received. */
export const textDonatePage: Record<AccountType, string> = {
  INDIVIDUAL: "user-menu.ind-donate-page",
  ORG: "user-menu.org-donate-page",
};
