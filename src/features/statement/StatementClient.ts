import * as s from "../../core/schema.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { AccountBalance, AccountReport, ListBankTransaction, type BankAccountTransaction } from "./records.ts";

/** Days are written as "yyyy-MM-dd", and the range holds both of its ends. */
interface Range {
  readonly fromDate: string;
  readonly toDate: string;
}

/** The ways that money takes. */
export type TransactionMethod = "TRANSFER" | "CASH" | "OTHER";

interface Asked extends Range {
  readonly type: BankAccountTransaction["type"];
  /** A part of the other party's name. */
  readonly keyword?: string | undefined;
  /** Without any, all of them count. */
  readonly methods?: readonly TransactionMethod[];
  /** "200000-1000000", where either end may be missing. Without any, every amount counts. */
  readonly amountRanges?: readonly string[];
  readonly nextPageId?: string | undefined;
}

const ACCOUNT = "/api/frontend/bank-account";

/** Statements of charity accounts, which are open to everybody, and what their owners do with them. */
export const StatementClient = {
  getListTransaction: (bankAccountId: string, asked: Asked) =>
    http.get(path`/api/frontend/bank-account/${bankAccountId}/transactions`, {
      query: {
        method: asked.methods ?? [],
        amountRange: asked.amountRanges ?? [],
        fromDate: asked.fromDate,
        toDate: asked.toDate,
        keyword: asked.keyword,
        type: asked.type,
        pageSize: 20,
        nextPageId: asked.nextPageId,
      },
      answer: ListBankTransaction,
    }),

  getAccountBalance: (bankAccountId: string) =>
    http.get(path`/api/frontend/bank-account/${bankAccountId}/overview`, { answer: AccountBalance }),

  /** The week that ends with a day, the oldest day first. */
  getAccountReports: (bankAccountId: string, toDate: string) =>
    http.get(path`/api/frontend/bank-account/${bankAccountId}/reports`, {
      query: { toDate, nbDays: 7 },
      answer: s.array(AccountReport),
    }),

  /** Of the sender's default account: the server asks for an empty id. */
  sendEmailStatement: (email: string, { fromDate, toDate }: Range) =>
    http.post(`${ACCOUNT}/send-email-statement`, { body: { bankAccountId: "", email, fromDate, toDate }, again: true }),

  /** Whether visitors read what a transfer says. */
  hideNarrative: (transactionId: string) => http.put(path`/api/frontend/user/${transactionId}/hide-narrative`),
  unhideNarrative: (transactionId: string) => http.put(path`/api/frontend/user/${transactionId}/unhide-narrative`),

  /** Whether visitors read a donor's message. */
  hideDonateMessage: (donationId: string) => http.put(path`/api/frontend/user/${donationId}/hide-message`),
  unhideDonateMessage: (donationId: string) => http.put(path`/api/frontend/user/${donationId}/unhide-message`),

  /** The owner's note on a line. */
  updateNote: (transactionId: string, edit: Given<{ readonly note: string; readonly hiddenNote: boolean }>) =>
    http.put(path`/api/frontend/bank-account/${transactionId}/update-note`, { body: edit }),
};
