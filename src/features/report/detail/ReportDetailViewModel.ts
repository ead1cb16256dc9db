import { logError } from "../../../core/log.ts";
import { saysGone } from "../../../core/server/failures.ts";
import { Form } from "../../../core/state/Form.ts";
import { lastWish } from "../../../core/state/lastWish.ts";
import { LoadedForPage } from "../../../core/state/Loaded.ts";
import { lookAgainOnceBack } from "../../../core/state/lookAgain.ts";
import { DistributionReportClient, type ReportEdit } from "../DistributionReportClient.ts";
import type { DistributionReportModel } from "../records.ts";
import { reportChange } from "../reportChange.ts";
import { reports } from "../reports.ts";
import { SpendingList } from "../SpendingList.ts";

/** What the server no longer has, or no longer shows to this user, leaves whoever lists it. */
async function loadReport(id: string): Promise<DistributionReportModel> {
  try {
    const report = await DistributionReportClient.distributionReportDetail(id);
    reports.keepWhole(report);
    return report;
  } catch (failure) {
    if (saysGone(failure)) reportChange.broadcast({ reportId: id, isGone: true });
    throw failure;
  }
}

const wishToPublish = lastWish<boolean>({
  show: (id, isPublic) => reports.change(id, { activeStatus: isPublic ? "PUBLIC" : "UN_PUBLIC" }),
  send: (id, isPublic) => DistributionReportClient[isPublic ? "publicReport" : "unPublicReport"](id),
  read: async (id) => (await loadReport(id)).activeStatus === "PUBLIC",
});

/** A report and what it tells of the money spent. */
export class ReportDetailViewModel {
  readonly report;
  readonly spendings;
  private readonly id: string;
  private readonly stopListening;

  constructor(id: string) {
    this.id = id;
    this.report = new LoadedForPage(() => loadReport(id), reports.get(id));
    this.spendings = new SpendingList(id);
    this.stopListening = reportChange.sub(({ reportId, isGone }) => {
      // A first answer that is still to come brings them along, and sooner.
      if (reportId === id && !isGone && this.spendings.state.items) void this.spendings.reload();
    });
  }

  async load(): Promise<void> {
    // Where the report is known already, its rows have asked for themselves.
    await Promise.all([this.report.load(), !this.spendings.state.loading && this.spendings.reload()]);
  }

  read(): Promise<DistributionReportModel> {
    return loadReport(this.id);
  }

  /** Shows once the server took it, which then also tells what follows for the sums. */
  async edit(changes: ReportEdit): Promise<void> {
    const form = new Form<ReportEdit>();
    form.change(changes);
    const edit = async () => form.prefill(await DistributionReportClient.distributionReportDetail(this.id));
    await form.submit(() => DistributionReportClient.editDetail(this.id, edit));
    reports.change(this.id, changes);
    this.read().catch((failure: unknown) => {
      logError("The sums of a report that was edited may be old", failure);
      lookAgainOnceBack();
    });
  }

  /** Shows at once, and goes back when the server refuses. */
  async setPublic(isPublic: boolean): Promise<void> {
    await wishToPublish(this.id, isPublic, !isPublic);
  }

  dispose(): void {
    this.stopListening();
    this.report.dispose();
    this.spendings.dispose();
  }
}
