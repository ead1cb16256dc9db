import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import type { BankAccountTransaction } from "../records.ts";

/** How much came in or went out: +50.000 */
export function SignedAmount({
  transaction: { type, transactionAmount },
}: {
  transaction: Pick<BankAccountTransaction, "type" | "transactionAmount">;
}): ReactNode {
  const isCredit = type === "CREDIT";
  return (
    <span className={`shrink-0 text-13 font-semibold ${isCredit ? "text-success-end" : "text-required"}`}>
      {isCredit ? "+" : "-"}
      {formatNumber(transactionAmount)}
    </span>
  );
}
