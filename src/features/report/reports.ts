import { Records } from "../../core/state/Records.ts";
import type { DistributionReportModel } from "./records.ts";

/** Lists tell what is spent but not what remains of it: that moves along, so that a report's sums always add up. */
class Reports extends Records<DistributionReportModel> {
  override keep(items: readonly DistributionReportModel[]): void {
    super.keep(items.map((item) => this.withRemaining(item)));
  }

  private withRemaining(item: DistributionReportModel): DistributionReportModel {
    const { totalAmountSpent: spentBefore, totalAmountRemaining: before } = this.get(item.id) ?? {};
    const { totalAmountSpent: spent, totalAmountRemaining: remaining } = item;
    if (remaining != null || spent == null || before == null) return item;
    return { ...item, totalAmountRemaining: before + (spentBefore ?? 0) - spent };
  }
}

/** The newest version of every report. */
export const reports = new Reports({ holds: ["userSimpleDto", "donateTargetSimpleDto"] });
