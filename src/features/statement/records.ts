import { flag, real, text } from "../../core/records/fields.ts";
import { BankAccount } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";

/** The donation that a line of a statement was matched to. */
export const BankAccountTransactionDonate = s.object({
  id: s.string,
  donateUserFullname: text,
  donateMessage: text,
  donateTargetName: text,
  hiddenDonateMessage: flag,
  /** Shown in place of a hidden message. */
  donateMessageHiddenConfig: text,
});
export type BankAccountTransactionDonate = s.Infer<typeof BankAccountTransactionDonate>;

/** What every form of a transaction tells. */
const shared = {
  id: s.string,
  transactionTime: s.time,
  method: text,
  transactionAmount: s.number,
  feeAmount: real,
  balanceAmount: real,
  otherBankCode: text,
  otherBankPhoto: text,
  otherAccountName: text,
  narrative: text,
};

/** A line of an account's statement. */
export const BankAccountTransaction = s.object({
  ...shared,
  /** Money that comes in, or goes out. */
  type: s.oneOf(["CREDIT", "DEBIT"]),
  otherAccountDisplayName: text,
  hiddenNarrative: flag,
  showDonateMessage: flag,
  /** Shown in place of a hidden narrative. */
  narrativeHiddenConfig: text,
  /** Without it a line is still worth reading. */
  donate: s.lenient(s.nullish(BankAccountTransactionDonate)),
  note: text,
  /** Who wrote the note. */
  userName: text,
  hiddenNote: flag,
  bankAccountId: text,
});
export type BankAccountTransaction = s.Infer<typeof BankAccountTransaction>;

/** The lines of one day on a page of a statement. */
export const BankAccountTransactionGroup = s.object({
  date: s.time,
  /** Of the whole day, also where the page holds only a part of it. */
  count: s.int,
  transactions: s.listOf(BankAccountTransaction),
});
export type BankAccountTransactionGroup = s.Infer<typeof BankAccountTransactionGroup>;

/** A page of a statement. */
export const ListBankTransaction = s.object({
  groups: s.listOf(BankAccountTransactionGroup),
  count: s.int,
  nextPageId: text,
});
export type ListBankTransaction = s.Infer<typeof ListBankTransaction>;

/** An account with what it holds, and what ever came in and went out. */
export const AccountBalance = s.extend(BankAccount, { totalDebit: real, totalCredit: real });
export type AccountBalance = s.Infer<typeof AccountBalance>;

/** What came in and went out on one day. */
export const AccountReport = s.object({
  date: s.time,
  totalDebit: s.number,
  totalCredit: s.number,
});
export type AccountReport = s.Infer<typeof AccountReport>;

/** The bank transaction that paid a donation. */
export const DonateBankAccountTransaction = s.object({
  ...shared,
  /** Any word. */
  type: s.string,
  otherAccountNo: text,
  otherBankName: text,
});
export type DonateBankAccountTransaction = s.Infer<typeof DonateBankAccountTransaction>;
