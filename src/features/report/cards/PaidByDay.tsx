import type { ReactNode } from "react";
import { paidRows } from "../paidRows.ts";
import type { DistributionPaid } from "../records.ts";
import { ItemPaidByDay } from "./ItemPaidByDay.tsx";

interface Props {
  readonly spendings: readonly DistributionPaid[];
  readonly onTap: (spending: DistributionPaid) => void;
}

/** A few spendings in the given order, each day's joined under its date. */
export function PaidByDay({ spendings, onTap }: Props): ReactNode {
  return (
    // The day that opens it has its own distance from what stands above.
    <ul className="-mt-4">
      {paidRows(spendings).map((row) => (
        <li key={row.spending.id}>
          <ItemPaidByDay {...row} onTap={() => onTap(row.spending)} />
        </li>
      ))}
    </ul>
  );
}
