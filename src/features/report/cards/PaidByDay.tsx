import type { ReactNode } from "react";
import { breakListTime } from "../../../core/formats/dates.ts";
import { paidAt, type DistributionPaid } from "../records.ts";
import { ItemPaidByDay } from "./ItemPaidByDay.tsx";

interface Props {
  readonly spendings: readonly DistributionPaid[];
  readonly onTap: (spending: DistributionPaid) => void;
}

/** Spendings in the given order, each day's joined under its date. */
export function PaidByDay({ spendings, onTap }: Props): ReactNode {
  const starts = [...breakListTime(spendings.map(paidAt)), spendings.length];
  return (
    <ul className="space-y-px">
      {spendings.map((spending, index) => {
        const day = starts.indexOf(index);
        return (
          <li key={spending.id}>
            <ItemPaidByDay
              spending={spending}
              countOfDay={day < 0 ? undefined : starts[day + 1]! - index}
              isLastOfDay={starts.includes(index + 1)}
              onTap={() => onTap(spending)}
            />
          </li>
        );
      })}
    </ul>
  );
}
