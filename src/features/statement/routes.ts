import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { BankAccountTransaction } from "./records.ts";

export const openChartDonation = comingPage<{ title: string }>("/chart_donation_sc");
export const openAccountStatement = comingPage<{
  bankAccountId: string;
  isOwner: boolean;
  /** Opens the statement at this time, and shows only money that comes in or only what goes out. */
  date?: Date;
  type?: BankAccountTransaction["type"];
}>("/account_statement_screen");
/** The banks whose apps can pay a donation; its own page knows how to pay with our own bank's. */
export const openListBank = comingPage<{ onSelectOwnBank: () => void }>("list-bank-screen");
