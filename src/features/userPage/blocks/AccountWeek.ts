import { formatDateToString } from "../../../core/formats/dates.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { daysBefore } from "../../statement/dateRange.ts";
import type { AccountBalance, AccountReport } from "../../statement/records.ts";
import { StatementClient } from "../../statement/StatementClient.ts";

interface Week {
  readonly balance: AccountBalance;
  readonly reports: readonly AccountReport[];
  readonly lastDay: Date;
}

/** What somebody's charity account holds, and one week of what came in and went out. */
export class AccountWeek {
  readonly figures: Loaded<Week>;
  private wantedDay = new Date();

  constructor(bankAccountId: string) {
    this.figures = new Loaded(async () => {
      const lastDay = this.wantedDay;
      const [balance, reports] = await Promise.all([
        StatementClient.getAccountBalance(bankAccountId),
        StatementClient.getAccountReports(bankAccountId, formatDateToString(lastDay)),
      ]);
      return { balance, reports, lastDay };
    });
  }

  dispose(): void {
    this.figures.dispose();
  }

  /** Brings all of it anew; on another day than the one that shows, when one is given. */
  load(lastDay = this.figures.state.value?.lastDay ?? new Date()): Promise<void> {
    this.wantedDay = lastDay;
    return this.figures.load();
  }

  /** A week back, -1, or on, 1. */
  async goNextChart(direction: -1 | 1): Promise<void> {
    const { value } = this.figures.state;
    if (!value) return;
    await this.load(daysBefore(value.lastDay, -7 * direction));
    const { failure } = this.figures.state;
    if (failure !== undefined) throw failure;
  }
}
