import { PagedList } from "../../../core/state/PagedList.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import type { DistributionReportType } from "../enumerations.ts";
import type { DistributionReportModel } from "../records.ts";
import { reportChange } from "../reportChange.ts";
import { reports } from "../reports.ts";

/** Somebody's reports of one type. */
export class ReportList extends PagedList<DistributionReportModel, number> {
  private readonly stopListening: () => void;

  constructor(userId: string, type: DistributionReportType) {
    super(DistributionReportClient.getDistributionReport(userId, { type }));
    this.stopListening = reportChange.sub(({ reportId, isGone }) => {
      if (isGone) {
        this.remove(reportId);
        return;
      }
      const isNew = !this.state.items?.some(({ id }) => id === reportId);
      if (isNew && this.state.items) void this.renew();
    });
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }

  protected override accept(items: readonly DistributionReportModel[]): readonly DistributionReportModel[] {
    reports.keep(items);
    return items;
  }
}
