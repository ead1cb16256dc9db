import { real } from "../../../core/records/fields.ts";
import * as s from "../../../core/schema.ts";

/** One column of a chart: what the user gave, and what others gave through them. */
export interface ChartData {
  readonly value1: number;
  readonly value2: number;
  readonly label: string;
}

/** A month of it, as the server sums it up. */
export const UserChart = s.object({
  /** From 1 to 12. */
  month: s.int,
  year: s.int,
  personalDonationAmount: real,
  companionDonationAmount: real,
});
export type UserChart = s.Infer<typeof UserChart>;

/** All that the signed-in user ever gave, and that was given through them. */
export const MyDonatedAmount = s.object({ donatedAmount: real, companionAmount: real });
export type MyDonatedAmount = s.Infer<typeof MyDonatedAmount>;
