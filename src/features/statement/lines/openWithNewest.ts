import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { openDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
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
  return newest ?? line;
}

/** Opens a dialog that changes a line, with what the server has now: it may have been changed on another phone. */
export async function openWithNewest(
  line: BankAccountTransaction,
  dialog: (newest: BankAccountTransaction) => ReactNode,
): Promise<void> {
  const newest = await attempt(() => unlessLeft(readLine(line)), {}, t("base.fail_to_load"));
  if (newest) void openDialog(dialog(newest));
}
