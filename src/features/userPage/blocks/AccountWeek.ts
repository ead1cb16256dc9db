import { formatDateToString } from "../../../core/formats/dates.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { daysBefore } from "../../statement/dateRange.ts";
import type { AccountBalance, AccountReport } from "../../statement/records.ts";
import { StatementClient } from "../../statement/StatementClient.ts";

interface AccountWeekState {
  readonly balance: AccountBalance | undefined;
  readonly reports: readonly AccountReport[] | undefined;
}

/** What somebody's charity account holds, and one week of what came in and went out. */
export class AccountWeek extends ViewModel<AccountWeekState> {
  private readonly bankAccountId: string;
  /** The last day of the week that shows; it moves only together with the figures. */
  private lastDay = new Date();
  private run = 0;

  constructor(bankAccountId: string) {
    super({ balance: undefined, reports: undefined });
    this.bankAccountId = bankAccountId;
  }

  /** Brings both anew; on another day than the one that shows, when one is given. */
  async load(lastDay = this.lastDay): Promise<void> {
    const [balance] = await Promise.all([
      this.ask(() => StatementClient.getAccountBalance(this.bankAccountId)),
      this.show(lastDay),
    ]);
    this.update({ balance });
  }

  /** A week back, -1, or on, 1. */
  goNextChart(direction: -1 | 1): Promise<void> {
    return this.show(daysBefore(this.lastDay, -7 * direction));
  }

  private async show(lastDay: Date): Promise<void> {
    const run = ++this.run;
    const toDate = formatDateToString(lastDay);
    const reports = await this.ask(() => StatementClient.getAccountReports(this.bankAccountId, toDate));
    if (run !== this.run) return;
    this.lastDay = lastDay;
    this.update({ reports });
  }
}
