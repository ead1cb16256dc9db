import type { TypeExpenditure } from "../enumerations.ts";

export const typeExpenditureText: Record<TypeExpenditure, string> = {
  BY_ARTIFACTS: "distribution-report.by-artifacts",
  BY_DISTRIBUTE_TO_LOCATION: "distribution-report.by-distribute-to-location",
  BY_PAID_FOR_ACTIVITY: "distribution-report.by-paid-for-activity",
};
