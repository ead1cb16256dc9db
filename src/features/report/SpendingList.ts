import { PagedList } from "../../core/state/PagedList.ts";
import { DistributionReportClient, type PaidFilter } from "./DistributionReportClient.ts";
import { newestPaidRows, type PaidRow } from "./paidRows.ts";
import type { DistributionPaid } from "./records.ts";
import { spendings } from "./spendings.ts";

/**
 * A report's spendings, or those that a filter finds, which all come at once. One that is changed or removed elsewhere
 * moves to its new day or leaves here as well.
 */
export class SpendingList extends PagedList<PaidRow, never> {
  private endings: readonly (() => void)[] = [];
  private isOutdated = false;

  constructor(reportId: string, filter?: PaidFilter) {
    const load = async () => {
      const items = newestPaidRows(await DistributionReportClient.distributionPaids(reportId, filter));
      return { items, next: null };
    };
    super(load, ({ spending }) => spending.id);
  }

  /** Shows a new one at once. */
  add(added: DistributionPaid): void {
    if (!this.state.items) return; // it will come with the others
    const others = this.state.items.map(({ spending }) => spending).filter(({ id }) => id !== added.id);
    this.update({ items: this.follow([added, ...others]) });
  }

  override dispose(): void {
    super.dispose();
    this.stopFollowing();
  }

  protected override accept(rows: readonly PaidRow[]): readonly PaidRow[] {
    const sent = rows.map(({ spending }) => spending);
    this.stopFollowing();
    spendings.keep(sent);
    return this.follow(sent);
  }

  /** The rows as they are now, until one of them changes. */
  private follow(known: readonly DistributionPaid[]): readonly PaidRow[] {
    this.stopFollowing();
    this.endings = known.map(({ id }) => spendings.watch(id, this.renewRows));
    return newestPaidRows(known.flatMap((spending) => spendings.latest(spending) ?? []));
  }

  /** Once for all that changes in the same moment. */
  private readonly renewRows = (): void => {
    if (this.isOutdated) return;
    this.isOutdated = true;
    queueMicrotask(() => {
      this.isOutdated = false;
      const { items } = this.state;
      if (items) this.update({ items: this.follow(items.map(({ spending }) => spending)) });
    });
  };

  private stopFollowing(): void {
    for (const end of this.endings) end();
    this.endings = [];
  }
}
