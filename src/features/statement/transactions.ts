import { Records } from "../../core/state/Records.ts";
import type { BankAccountTransaction } from "./records.ts";

/** The newest version of each line of a statement, for every list that shows it. */
export const transactions = new Records<BankAccountTransaction>();
