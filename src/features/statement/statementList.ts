import { formatDateToString } from "../../core/formats/dates.ts";
import { PagedList } from "../../core/state/PagedList.ts";
import type { BankAccountTransaction } from "./records.ts";
import { StatementClient, type TransactionMethod } from "./StatementClient.ts";
import { transactions } from "./transactions.ts";

/** What narrows a statement. Nothing chosen of a kind lets all of it through. */
export interface AcountStatementFilter {
  readonly fromDate: Date;
  readonly toDate: Date;
  /** A part of the other party's name. */
  readonly keyword?: string | undefined;
  readonly methods?: readonly TransactionMethod[];
  readonly amountRanges?: readonly string[];
}

/** A line, with the day that it belongs to. */
export interface StatementLine {
  readonly transaction: BankAccountTransaction;
  readonly date: string;
  /** So many lines that day has, whether they are here yet or not. */
  readonly dayCount: number;
}

export type StatementList = PagedList<StatementLine>;

/**
 * What came to an account, or went from it. Each load of the first page asks anew what to look for, and the pages below
 * go on with that.
 */
export function statementList(
  bankAccountId: string,
  type: BankAccountTransaction["type"],
  filter: () => AcountStatementFilter,
): StatementList {
  let asked: AcountStatementFilter;
  return new PagedList<StatementLine>(
    async (nextPageId) => {
      if (nextPageId === undefined) asked = filter();
      const { fromDate, toDate, ...narrowed } = asked;
      const page = await StatementClient.getListTransaction(bankAccountId, {
        ...narrowed,
        type,
        fromDate: formatDateToString(fromDate),
        toDate: formatDateToString(toDate),
        nextPageId,
      });
      const items = page.groups.flatMap(({ date, count, transactions: lines }) =>
        lines.map((transaction) => ({ transaction, date, dayCount: count })),
      );
      transactions.keep(items.map(({ transaction }) => transaction));
      return { items, next: page.nextPageId, total: page.count };
    },
    ({ transaction }) => transaction.id,
  );
}
