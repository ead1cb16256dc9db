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
  ...shared,
  /** Any word. */
  type: s.string,
  otherAccountNo: text,
  otherBankName: text,
});
export type DonateBankAccountTransaction = s.Infer<typeof DonateBankAccountTransaction>;
