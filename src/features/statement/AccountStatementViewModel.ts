import { Loaded } from "../../core/state/Loaded.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { daysBefore, LONGEST_RANGE } from "./dateRange.ts";
import type { AccountBalance, BankAccountTransaction } from "./records.ts";
import { StatementClient } from "./StatementClient.ts";
import { statementList, type StatementList } from "./statementList.ts";

type Type = BankAccountTransaction["type"];

interface State {
  /** The statement's last day. */
  readonly toDate: Date;
}

/** An account's balance, and 90 days of what came to it and went from it. */
export class AccountStatementViewModel extends ViewModel<State> {
  readonly balance: Loaded<AccountBalance>;
  readonly lists: Readonly<Record<Type, StatementList>>;
  private readonly isOwner: boolean;
  /** What to load again when it is next shown, for the days that count by now. */
  private readonly outdated = new Set<Type>();

  constructor(bankAccountId: string, isOwner: boolean, toDate = new Date()) {
    super({ toDate });
    this.isOwner = isOwner;
    this.balance = new Loaded(() => StatementClient.getAccountBalance(bankAccountId));
    const range = () => {
      const { toDate: last } = this.state;
      return { fromDate: daysBefore(last, LONGEST_RANGE), toDate: last };
    };
    this.lists = {
      CREDIT: statementList(bankAccountId, "CREDIT", range),
      DEBIT: statementList(bankAccountId, "DEBIT", range),
    };
  }

  /** Loads what stands above the lines. What the owner may do here depends on their profile. */
  async loadHead(): Promise<void> {
    const profile = this.isOwner ? userProfileViewModelProvider.read().loadProfile() : undefined;
    await Promise.all([this.balance.load(), profile]);
  }

  /** Loads all again that failed, wherever its user asks for it. */
  retry(): void {
    if (this.balance.state.failure !== undefined) void this.loadHead();
    for (const list of Object.values(this.lists)) if (list.state.failure !== undefined) void list.retry();
  }

  /** Brings everything up to today, of the lines those that are looked at. */
  async refresh(shown: Type): Promise<void> {
    this.update({ toDate: new Date() });
    const other = shown === "CREDIT" ? "DEBIT" : "CREDIT";
    const { items, loading, failure } = this.lists[other].state;
    if (items || loading || failure !== undefined) this.outdated.add(other);
    this.outdated.delete(shown);
    await Promise.all([this.loadHead(), this.lists[shown].reload()]);
  }

  show(type: Type): void {
    if (this.outdated.delete(type)) void this.lists[type].reload();
  }

  override dispose(): void {
    super.dispose();
    this.balance.dispose();
    for (const list of Object.values(this.lists)) list.dispose();
  }
}
