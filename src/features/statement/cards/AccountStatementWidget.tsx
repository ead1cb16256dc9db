import type { ReactNode } from "react";
import IconArrow from "~icons/tabler/arrow-narrow-right";
import IconBack from "~icons/tabler/chevron-left";
import IconForward from "~icons/tabler/chevron-right";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import type { AccountBalance, AccountReport } from "../records.ts";
import { openAccountStatement } from "../routes.ts";
import { chartHeights } from "./chartHeights.ts";
import { dayLabel } from "./dayLabel.ts";
import { WeekColumns } from "./WeekColumns.tsx";

function Legend({ color, text }: { color: string; text: string }): ReactNode {
  return (
    <span className="flex items-center gap-2">
      <span className={`size-4 rounded ${color}`} />
      {text}
    </span>
  );
}

interface Props {
  readonly accountBalance: AccountBalance;
  /** A week of days, the oldest first. */
  readonly reports: readonly AccountReport[];
  readonly isMyPage: boolean;
  readonly userId: string;
  readonly onChangeWeek: (direction: -1 | 1) => void;
  /** The statement that was opened from here is closed again. */
  readonly onReturn: () => void;
}

/** What a charity account holds, and a week of what came in and went out, with the way to its statement. */
export function AccountStatementWidget({
  accountBalance: { id: bankAccountId, accountBalance },
  reports,
  isMyPage,
  userId,
  onChangeWeek,
  onReturn,
}: Props): ReactNode {
  const total = (side: "totalCredit" | "totalDebit") => reports.reduce((sum, report) => sum + report[side], 0);
  const [credit, debit] = [total("totalCredit"), total("totalDebit")];
  const heights = chartHeights(credit, debit);
  const openStatement = async () => {
    await openAccountStatement({ bankAccountId, isOwner: isMyPage, userId });
    onReturn();
  };
  return (
    <section className="border-b-8 border-fill px-4 pb-6">
      <SectionHeading title={t("user-page.account-statement")} />
      <div className="rounded-2xl bg-fill p-4">
        <button type="button" onClick={() => void openStatement()} className="block w-full text-left">
          <span className="flex items-center justify-between gap-2 text-13 text-grey">
            {t("user-page.balance")}
            <span className="flex items-center gap-1 font-semibold text-primary">
              {t("user-page.statement-detail")}
              <IconArrow className="size-5" />
            </span>
          </span>
          <b className="text-display-medium block text-black tabular-nums">
            {accountBalance == null ? "---" : formatNumber(accountBalance)}
          </b>
        </button>
        <hr className="my-3 border-divider" />
        <dl className="flex flex-wrap items-end gap-x-4 gap-y-2">
          {[
            { name: t("user-page.total-credit-chart"), amount: credit },
            { name: t("user-page.total-debit-chart"), amount: debit },
          ].map(({ name, amount }) => (
            <div key={name} className="flex-1">
              <dt className="text-13 text-grey">{name}</dt>
              <dd className="text-16 font-semibold whitespace-nowrap text-black tabular-nums">
                {formatNumber(amount)}
              </dd>
            </div>
          ))}
        </dl>
        <div className="mt-4 mb-3 flex items-center gap-4 text-13 text-ink">
          <Legend color="bg-success" text={t("user-page.credit")} />
          <Legend color="bg-error" text={t("user-page.debit")} />
          <span className="grow" />
          <button
            type="button"
            aria-label={t("user-page.earlier-week")}
            onClick={() => onChangeWeek(-1)}
            className="thumb"
          >
            <IconBack className="size-5" />
          </button>
          <button
            type="button"
            aria-label={t("user-page.later-week")}
            onClick={() => onChangeWeek(1)}
            className="thumb"
          >
            <IconForward className="size-5" />
          </button>
        </div>
        <WeekColumns reports={reports} side="totalCredit" height={heights.credit} />
        <hr className="border-grey-light" />
        <WeekColumns reports={reports} side="totalDebit" height={heights.debit} />
        <div aria-hidden className="mt-1 flex text-center text-11 text-grey tabular-nums">
          {reports.map(({ date }) => (
            <span key={date} className="flex-1">
              {dayLabel(date)}
            </span>
          ))}
        </div>
      </div>
    </section>
  );
}
