import * as z from "zod/mini";
import { flag, real, text } from "../../core/fields.ts";

/** The donation that a line of a statement was matched to. */
export const BankAccountTransactionDonate = z.object({
  id: z.string(),
  donateUserFullname: text,
  donateMessage: text,
  donateTargetName: text,
  hiddenDonateMessage: flag,
  /** Shown in place of a hidden message. */
  donateMessageHiddenConfig: text,
});
export type BankAccountTransactionDonate = z.infer<typeof BankAccountTransactionDonate>;

/** A line of an account's statement. */
export const BankAccountTransaction = z.object({
  id: z.string(),
  transactionTime: z.string(),
  /** Money that comes in, or goes out. */
  type: z.enum(["CREDIT", "DEBIT"]),
  method: text,
  transactionAmount: z.number(),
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
  donate: z.nullish(BankAccountTransactionDonate),
  note: text,
  /** Who wrote the note. */
  userName: text,
  hiddenNote: flag,
  bankAccountId: text,
});
export type BankAccountTransaction = z.infer<typeof BankAccountTransaction>;

/** The bank transaction that paid a donation. */
export const DonateBankAccountTransaction = z.object({
  id: z.string(),
  transactionTime: z.string(),
  type: z.string(),
  method: text,
  transactionAmount: z.number(),
  feeAmount: real,
  balanceAmount: real,
  otherBankCode: text,
  otherBankPhoto: text,
  otherAccountNo: text,
  otherAccountName: text,
  otherBankName: text,
  narrative: text,
});
export type DonateBankAccountTransaction = z.infer<typeof DonateBankAccountTransaction>;
