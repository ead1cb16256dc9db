import * as s from "../../core/schema.ts";
import { flag, real, text } from "../../core/fields.ts";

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

/** A line of an account's statement. */
export const BankAccountTransaction = s.object({
  id: s.string,
  transactionTime: s.time,
  /** Money that comes in, or goes out. */
  type: s.oneOf(["CREDIT", "DEBIT"]),
  method: text,
  transactionAmount: s.number,
  feeAmount: real,
  balanceAmount: real,
  otherBankCode: text,
  otherBankPhoto: text,
  otherAccountDisplayName: text,
  otherAccountName: text,
  narrative: text,
  hiddenNarrative: flag,
  showDonateMessage: flag,
  /** Shown in place of a hidden narrative. */
  narrativeHiddenConfig: text,
  donate: s.nullish(BankAccountTransactionDonate),
  note: text,
  /** Who wrote the note. */
  userName: text,
  hiddenNote: flag,
  bankAccountId: text,
});
export type BankAccountTransaction = s.Infer<typeof BankAccountTransaction>;

/** The bank transaction that paid a donation. */
export const DonateBankAccountTransaction = s.object({
  id: s.string,
  transactionTime: s.time,
  type: s.string,
  method: text,
  transactionAmount: s.number,
  feeAmount: real,
  balanceAmount: real,
  otherBankCode: text,
  otherBankPhoto: text,
  otherAccountNo: text,
  otherAccountName: text,
  otherBankName: text,
  narrative: text,
});
export type DonateBankAccountTransaction = s.Infer<typeof DonateBankAccountTransaction>;
