import { page } from "../../core/navigation/page.tsx";
import type { BankAccountTransaction } from "./records.ts";

export interface StatementArguments {
  readonly bankAccountId: string;
  /** The signed-in user owns the account. */
  readonly isOwner: boolean;
  /** Whose page it is opened from. */
  readonly userId?: string;
  /** The statement's last day; today without one. */
  readonly toDate?: Date;
  /** What shows first: money that came in, or what went out. */
  readonly type?: BankAccountTransaction["type"];
}

export const openAccountStatement = page("/account_statement_screen", () => import("./AccountStatementScreen.tsx"));
export const openAccountStatementFilter = page(
  "/account_statement_filter_screen",
  () => import("./filter/AccountStatementFilterScreen.tsx"),
);
export const openAccountStatementResult = page(
  "/account_statement_result_screen",
  () => import("./filter/AccountStatementResultScreen.tsx"),
);
/** Has a statement of the user's own account sent by e-mail. */
export const openTransactionHistoryTable = page(
  "/transaction_history_table_screen",
  () => import("./TransactionHistoryTableScreen.tsx"),
);

export interface ChosenTransaction {
  readonly selected?: BankAccountTransaction | undefined;
}

/**
 * Lets the user choose one transaction of their own account, or none. Gives a `ChosenTransaction`, or nothing when they
 * just go back.
 */
export const openChooseDebitCredit = page(
  "/ChooseDebitCreditScreen",
  () => import("./choosing/ChooseDebitCreditScreen.tsx"),
);
/** The banks whose apps can pay a donation; its own page knows how to pay with our own bank's. */
export const openListBank = page("list-bank-screen", () => import("./banks/ListBankScreen.tsx"));
