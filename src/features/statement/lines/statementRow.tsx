import type { ReactElement, ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { dateParts } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import type { BankAccountTransaction } from "../records.ts";
import type { StatementLine } from "../statementList.ts";
import { AccountStatementTransactionWidget } from "./AccountStatementTransactionWidget.tsx";

function DayHeading({ date, dayCount }: StatementLine): ReactNode {
  const [day, month] = dateParts(formatServerDate(date));
  return (
    <h2 className="flex min-h-5 items-center justify-between gap-4 text-13 text-ink">
      <b>{t("base.month-short", day, month)}</b>
      <span className="text-grey">
        {formatNumber(dayCount)} {t("user-page.statement.transaction", dayCount)}
      </span>
    </h2>
  );
}

interface Options {
  readonly isOwner: boolean;
  readonly onTapTransaction?: ((transaction: BankAccountTransaction) => void) | undefined;
  readonly chosenId?: string | undefined;
}

/** How high a line is. */
export const LINE_HEIGHT = 66;

/** Draws a line among the others of its day, which share a card. A day that goes on with the next page stays one. */
export const statementRow =
  (options: Options) =>
  (line: StatementLine, index: number, lines: readonly StatementLine[]): ReactElement => {
    const isFirst = lines[index - 1]?.date !== line.date;
    const isLast = lines[index + 1]?.date !== line.date;
    return (
      <div className="px-4">
        {isFirst && (
          <div className="pt-7 pb-5">
            <DayHeading {...line} />
          </div>
        )}
        <div
          className={`overflow-hidden bg-fill ${isFirst ? "rounded-t-2xl" : "border-t border-divider"} ${isLast ? "rounded-b-2xl" : ""}`}
        >
          <AccountStatementTransactionWidget transaction={line.transaction} {...options} />
        </div>
      </div>
    );
  };
