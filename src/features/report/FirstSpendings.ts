import { Loaded } from "../../core/state/Loaded.ts";
import { newestPaidRows } from "./paidRows.ts";
import type { DistributionPaid } from "./records.ts";

/** The newest few spendings of a campaign, or nothing where it has no report of them. */
export class FirstSpendings extends Loaded<readonly DistributionPaid[] | null> {
  /**
   * Takes in a new one before the server is asked: who reads that there is none yet, just after they have saved one,
   * writes it down again.
   */
  catchUp(created: DistributionPaid, most: number): void {
    const { value } = this.state;
    if (value === undefined) return;
    const others = value?.filter(({ id }) => id !== created.id) ?? [];
    const newest = newestPaidRows([created, ...others]).map(({ spending }) => spending);
    this.update({ value: newest.slice(0, most) });
  }
}
