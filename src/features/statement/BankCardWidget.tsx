import type { ReactNode } from "react";
import background from "../../assets/images/statement_bg.svg";
import card from "../../assets/images/statement_card.svg";
import { formatNumber } from "../../core/formats/numbers.ts";
import { formatReadableDateWithHour } from "../../core/formats/readableDates.ts";
import type { Loaded } from "../../core/state/Loaded.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { BackButton } from "../../widgets/bars/BackButton.tsx";
import { useBackOnline } from "../../widgets/pages/useBackOnline.ts";
import { useFullProfile } from "../profile/fullProfile.ts";
import type { AccountBalance } from "./records.ts";

const ORGANISATION = 2;

interface TotalProps {
  readonly label: string;
  readonly sign: string;
  /** The colour of the sign. */
  readonly color: string;
  /** Nothing while it isn't known. */
  readonly amount: number | undefined;
}

function Total({ label, sign, color, amount }: TotalProps): ReactNode {
  return (
    // Side by side, with a line between them, or one below the other where long amounts need the room.
    <div className="-ml-px min-w-max flex-1 border-l border-white/40 px-1">
      <dt className="text-13 text-hint">{label}</dt>
      <dd className="mt-1 text-[min(15px,4vw)] font-medium">
        {amount ? <span className={`mr-0.5 text-14 ${color}`}>{sign}</span> : null}
        {amount === undefined ? "-" : formatNumber(amount)}
      </dd>
    </div>
  );
}

/** The figures of the card; dashes until they are known. */
function Figures({ account }: { account: AccountBalance | undefined }): ReactNode {
  const known = (text: (account: AccountBalance) => string) => (account ? text(account) : "-");
  return (
    <>
      <p className="mt-0.5 text-xl font-bold">{known((each) => formatNumber(each.accountBalance))}</p>
      <p className="mt-1 text-11 text-hint">
        {t("user-page.last-update")}{" "}
        {known(({ updatedTime }) => (updatedTime ? formatReadableDateWithHour(updatedTime) : "-"))}
      </p>
      <dl className="mx-2 my-5 flex flex-wrap gap-y-2 overflow-hidden">
        <Total
          label={t("user-page.total-credit")}
          sign="+"
          color="text-success"
          amount={account && (account.totalCredit ?? 0)}
        />
        <Total
          label={t("user-page.total-debit")}
          sign="-"
          color="text-error"
          amount={account && (account.totalDebit ?? 0)}
        />
      </dl>
      {/* Whose account it is has a line of its own where it doesn't fit beside the number. */}
      <p className="mt-auto flex flex-wrap items-baseline justify-center gap-x-1.5 px-4 text-xl leading-tight font-light">
        <span className="shrink-0">{known(({ accountNo }) => accountNo)}</span>
        <span className="max-w-full grow text-balance wrap-anywhere">{known(({ accountName }) => accountName)}</span>
      </p>
    </>
  );
}

/** Stands in the place of figures that didn't come, which nobody should take for an empty account. */
function NoFigures({ onRetry }: { onRetry: () => void }): ReactNode {
  useBackOnline(true, onRetry);
  return (
    <div role="alert" className="flex grow flex-col items-center justify-center gap-2 text-14">
      {t("base.fail_to_load")}
      <button type="button" onClick={onRetry} className="min-h-10 px-4 font-semibold underline">
        {t("base.retry")}
      </button>
    </div>
  );
}

interface Props {
  readonly balance: Loaded<AccountBalance>;
  /** Whose page the statement was opened from. */
  readonly userId?: string | undefined;
  readonly onRetry: () => void;
}

/** The top of a statement: whose account it is, what it holds, and what ever came in and went out. */
export function BankCardWidget({ balance, userId = "", onRetry }: Props): ReactNode {
  const { value: account, failure } = useViewState(balance, (state) => state);
  const isOrganisation = useFullProfile(userId)?.userType === ORGANISATION;
  return (
    <div className="relative shrink-0 text-white">
      {/* Ends beneath the white edge: on its lower one, a fraction of a pixel would shine through as a line. */}
      <img src={background} alt="" className="absolute inset-x-0 top-0 h-[calc(100%-4px)] w-full" />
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
        {account || failure === undefined ? <Figures account={account} /> : <NoFigures onRetry={onRetry} />}
      </section>
      <div className="relative mt-8 h-6 rounded-t-2xl bg-white" />
    </div>
  );
}
