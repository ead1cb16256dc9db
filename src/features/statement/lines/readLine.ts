import type { BankAccountTransaction } from "../records.ts";
import { StatementClient } from "../StatementClient.ts";
import { transactions } from "../transactions.ts";

/** The server tells no line alone, so its statement is asked for as little as holds it. */
export async function readLine(line: BankAccountTransaction): Promise<BankAccountTransaction> {
  const { id, bankAccountId, transactionTime, transactionAmount, type, otherAccountDisplayName } = line;
  if (!bankAccountId) return line;
  const day = transactionTime.slice(0, "2024-03-05".length);
  const { groups } = await StatementClient.getListTransaction(bankAccountId, {
    fromDate: day,
    toDate: day,
    type,
    amountRanges: [`${transactionAmount - 1}-${transactionAmount + 1}`],
    ...(otherAccountDisplayName && { keyword: otherAccountDisplayName }),
  });
  const newest = groups.flatMap((group) => group.transactions).find((each) => each.id === id);
  if (newest) transactions.keep([newest]);
  return transactions.get(id) ?? line; // with what is on its way
}
