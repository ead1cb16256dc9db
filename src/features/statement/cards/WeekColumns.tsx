import type { ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { dateParts } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { useShownBriefly } from "../../../widgets/useShownBriefly.ts";
import type { AccountReport } from "../records.ts";

const SIDES = {
  totalCredit: { text: "user-page.credit-on-day", color: "bg-success", hangs: false },
  totalDebit: { text: "user-page.debit-on-day", color: "bg-error", hangs: true },
};

const GRID = [0, 25, 50, 75, 100];

interface Props {
  readonly reports: readonly AccountReport[];
  readonly side: keyof typeof SIDES;
  readonly height: number;
}

/** What came in on each day as columns that stand, or what went out as columns that hang. A tap tells the amount. */
export function WeekColumns({ reports, side, height }: Props): ReactNode {
  const { text, color, hangs } = SIDES[side];
  const [shown, tap] = useShownBriefly<string>();
  const highest = Math.max(...reports.map((report) => report[side]));
  return (
    <div className="relative" style={{ height }}>
      {GRID.map((top) => (
        <hr key={top} className="absolute inset-x-0 border-dashed border-hint/60" style={{ top: `${top}%` }} />
      ))}
      <div className="absolute inset-0 flex">
        {reports.map((report) => {
          const amount = report[side];
          const [day, month] = dateParts(formatServerDate(report.date));
          // The smallest amount can still be seen.
          const share = amount > 0 ? Math.max(4, (amount / highest) * 92) : 0;
          return (
            <button
              key={report.date}
              type="button"
              aria-label={t(text, day, month, formatNumber(amount))}
              onClick={() => tap(report.date)}
              className={`relative flex min-w-0 flex-1 justify-center ${hangs ? "items-start" : "items-end"}`}
            >
              <span className={`w-3/5 rounded-xl ${color}`} style={{ height: `${share}%` }} />
              {shown === report.date && (
                <span
                  role="status"
                  className={`absolute top-1/2 z-10 -translate-y-1/2 rounded px-2 py-1 text-12 font-semibold whitespace-nowrap text-white shadow-md tabular-nums ${hangs ? "bg-required" : "bg-success-dark"} ${report === reports[0] ? "left-0" : report === reports.at(-1) ? "right-0" : ""}`}
                >
                  {formatNumber(amount)}
                </span>
              )}
            </button>
          );
        })}
      </div>
    </div>
  );
}
