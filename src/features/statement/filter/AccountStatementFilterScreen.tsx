import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { ClearButton } from "../../../widgets/fields/ClearButton.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { SimpleGroupedCheckbox } from "../../../widgets/fields/SimpleGroupedCheckbox.tsx";
import { FilterGroup, FilterPage } from "../../../widgets/pages/FilterPage.tsx";
import type { ChooseDebitCreditViewModel } from "../choosing/ChooseDebitCreditViewModel.ts";
import { daysBefore, rangeError } from "../dateRange.ts";
import { openAccountStatementResult } from "../routes.ts";
import type { TransactionMethod } from "../StatementClient.ts";
import { StatementDayField } from "../StatementDayField.tsx";
import { amountBands } from "./amounts.ts";

const METHODS = [
  { value: "TRANSFER", label: "user-page.statement.transfer" },
  { value: "CASH", label: "user-page.statement.cash" },
  { value: "OTHER", label: "user-page.statement.other" },
] as const;

/** After a reset the filter looks for so many days, whatever it began with. */
const USUAL_DAYS = 7;

interface Choices {
  readonly keyword: string;
  readonly fromDate: Date | undefined;
  readonly toDate: Date | undefined;
  readonly methods: readonly TransactionMethod[];
  readonly amountRanges: readonly string[];
}

const lastDays = (toDate: Date, days: number): Choices => ({
  keyword: "",
  fromDate: daysBefore(toDate, days),
  toDate,
  methods: [],
  amountRanges: [],
});

interface Props {
  readonly bankAccountId: string;
  readonly isOwner: boolean;
  /** The tab that the result opens with: 0 for money that came in, 1 for what went out. */
  readonly selectedTab: number;
  /** The last day to begin with; today without one. */
  readonly toDate?: Date;
  /** So many days before that lies the first. */
  readonly initialDays: number;
  /** Takes the transaction that is chosen from the result. */
  readonly choice?: ChooseDebitCreditViewModel;
}

/** Narrows a statement. What was chosen is still there when one comes back from the result. */
export default function AccountStatementFilterScreen({
  bankAccountId,
  isOwner,
  selectedTab,
  toDate: initialDate,
  initialDays,
  choice,
}: Props): ReactNode {
  const [today] = useState(() => new Date());
  const [choices, setChoices] = useState(() => lastDays(initialDate ?? today, initialDays));
  const { keyword, fromDate, toDate, methods, amountRanges } = choices;
  const change = (changes: Partial<Choices>) => setChoices((before) => ({ ...before, ...changes }));
  const bands = amountBands();

  const apply = () => {
    const error = rangeError(fromDate, toDate);
    if (error !== undefined) {
      showErrorMessage(error);
      return;
    }
    const filter = {
      fromDate: fromDate!,
      toDate: toDate!,
      keyword: keyword || undefined,
      // In their own order, whichever was ticked first.
      methods: METHODS.map(({ value }) => value).filter((value) => methods.includes(value)),
      amountRanges: bands.map(({ value }) => value).filter((value) => amountRanges.includes(value)),
    };
    void openAccountStatementResult({ bankAccountId, isOwner, selectedTab, filter, ...(choice && { choice }) });
  };

  return (
    <FilterPage onReset={() => setChoices(lastDays(new Date(), USUAL_DAYS))} onApply={apply}>
      <FilterGroup title={t("user-page.statement.input-account")}>
        <MTextFormField
          value={keyword}
          onChanged={(typed) => change({ keyword: typed })}
          hintText={t("user-page.statement.input-account-hint")}
          maxLength={250}
          textInputAction="done"
          suffixIcon={keyword && <ClearButton onTap={() => change({ keyword: "" })} />}
        />
      </FilterGroup>
      <FilterGroup title={t("user-page.statement.transaction-date")}>
        <div className="flex gap-3">
          <StatementDayField
            name={t("user-page.statement.from")}
            value={fromDate}
            initDate={daysBefore(today, USUAL_DAYS)}
            onChanged={(date) => change({ fromDate: date })}
          />
          <StatementDayField
            name={t("user-page.statement.to")}
            value={toDate}
            onChanged={(date) => change({ toDate: date })}
          />
        </div>
      </FilterGroup>
      <FilterGroup title={t("user-page.statement.transaction-type")}>
        <SimpleGroupedCheckbox
          items={METHODS.map(({ value, label }) => ({ value, label: t(label) }))}
          selected={methods}
          onItemSelected={(checked) => change({ methods: checked })}
        />
      </FilterGroup>
      <FilterGroup title={t("user-page.statement.amount")}>
        <SimpleGroupedCheckbox
          items={bands}
          selected={amountRanges}
          onItemSelected={(checked) => change({ amountRanges: checked })}
        />
      </FilterGroup>
    </FilterPage>
  );
}
