import type { ReactNode } from "react";
import background from "../../assets/images/statement_bg.svg";
import card from "../../assets/images/statement_card.svg";
import { formatNumber } from "../../core/formats/numbers.ts";
import { formatReadableDateWithHour } from "../../core/formats/readableDates.ts";
import { t } from "../../core/texts.ts";
import { BackButton } from "../../widgets/bars/BackButton.tsx";
import { useFullProfile } from "../profile/fullProfile.ts";
import type { AccountBalance } from "./records.ts";

const ORGANISATION = 2;

interface TotalProps {
  readonly label: string;
  readonly sign: string;
  /** The colour of the sign. */
  readonly color: string;
  readonly amount: string;
}

function Total({ label, sign, color, amount }: TotalProps): ReactNode {
  return (
    <div className="min-w-0 flex-1">
      <dt className="text-13 text-hint">{label}</dt>
      <dd className="mt-1 text-[min(15px,4vw)] font-medium">
        {amount !== "0" && <span className={`mr-0.5 text-14 ${color}`}>{sign}</span>}
        {amount}
      </dd>
    </div>
  );
}

interface Props {
  /** Nothing until it is known. */
  readonly accountBalance: AccountBalance | undefined;
  /** Whose page the statement was opened from. */
  readonly userId?: string | undefined;
}

/** The top of a statement: whose account it is, what it holds, and what ever came in and went out. */
export function BankCardWidget({ accountBalance, userId = "" }: Props): ReactNode {
  const isOrganisation = useFullProfile(userId)?.userType === ORGANISATION;
  const known = (text: (account: AccountBalance) => string) => (accountBalance ? text(accountBalance) : "-");
  return (
    <div className="relative shrink-0 text-white">
      <img src={background} alt="" className="absolute inset-0 size-full" />
      <header className="relative flex items-center gap-3 px-4 pt-safe">
        <BackButton />
        <h1 className="text-display-large py-4 text-white">{t("user-page.statement-detail")}</h1>
      </header>
      <section
        aria-label={t("user-page.balance")}
        className="relative mx-6 flex min-h-60.5 flex-col overflow-hidden rounded-2xl bg-cover py-6 text-center shadow-lg"
        style={{ backgroundImage: `url("${card}")` }}
      >
        {isOrganisation && (
          <span className="absolute top-5 -right-9 w-36 rotate-45 bg-peach py-0.5 text-12 leading-normal font-medium text-primary-dark">
            {t("base.org")}
          </span>
        )}
        <p className="text-13 text-hint">{t("user-page.balance")}</p>
        <p className="mt-0.5 text-xl font-bold">{known((each) => formatNumber(each.accountBalance))}</p>
        <p className="mt-1 text-11 text-hint">
          {t("user-page.last-update")}{" "}
          {known(({ updatedTime }) => (updatedTime ? formatReadableDateWithHour(updatedTime) : "-"))}
        </p>
        <dl className="mx-2 mt-5 flex items-center gap-2">
          <Total
            label={t("user-page.total-credit")}
            sign="+"
            color="text-success"
            amount={known(({ totalCredit }) => formatNumber(totalCredit))}
          />
          <div className="h-9 w-px bg-white/40" />
          <Total
            label={t("user-page.total-debit")}
            sign="-"
            color="text-error"
            amount={known(({ totalDebit }) => formatNumber(totalDebit))}
          />
        </dl>
        <p className="mt-auto flex items-baseline gap-1.5 px-4 text-xl leading-tight font-light">
          <span className="shrink-0">{known(({ accountNo }) => accountNo)}</span>
          <span className="min-w-0 grow truncate">{known(({ accountName }) => accountName)}</span>
        </p>
      </section>
      <div className="relative mt-8 h-6 rounded-t-2xl bg-white" />
    </div>
  );
}
