/*
 * Collects a search text, a span of days and bands of amounts in one state object, and hands them
 * to the search of the report's spendings when they are applied. Each field sends its change
 * through change, which lays it over the rest, and resetting puts NOTHING back. The two days are
 * kept in order as they are chosen, so the search never gets a span that ends before it begins.
 */
import { useState, type ReactNode } from "react";
import { amountRange } from "../../../core/formats/amountRange.ts";
import { dayNumber, startOfDay } from "../../../core/formats/dates.ts";
import { t } from "../../../core/texts.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { SimpleGroupedCheckbox } from "../../../widgets/fields/SimpleGroupedCheckbox.tsx";
import { FilterGroup, FilterPage } from "../../../widgets/pages/FilterPage.tsx";
import type { PaymentAmountFilter } from "../enumerations.ts";
import { openDonationReportSearch } from "../routes.ts";

const MILLION = 1_000_000;

/** Where each band of amounts begins and ends, in millions. */
const BANDS: readonly (readonly [band: PaymentAmountFilter, from?: number, to?: number])[] = [
  ["LESS_THAN_10M", undefined, 10],
  ["FROM_10M_TO_100M", 10, 100],
  ["FROM_100M_TO_500M", 100, 500],
  ["FROM_500M_TO_1B", 500, 1000],
  ["MORE_THAN_1B", 1000],
];

/**
 * Turns 10 into 10_000_000 and lets undefined through, which leaves the lowest band without a
 * beginning and the highest without an end.
 */
const inMillions = (count: number | undefined) => count && count * MILLION;

/** So many days before and after the chosen one the calendars offer. */
const OFFERED_DAYS = 3650;

interface Choices {
  readonly search: string;
  readonly startDate?: Date | undefined;
  readonly endDate?: Date | undefined;
  readonly paymentFilter: readonly PaymentAmountFilter[];
}

/**
 * Serves as the first state and as the one after a reset. It can be shared because change makes a
 * new object.
 */
const NOTHING: Choices = { search: "", paymentFilter: [] };

interface DayProps {
  readonly hintText: string;
  readonly value: Date | undefined;
  readonly onChanged: (day: Date) => void;
}

function Day({ hintText, value, onChanged }: DayProps): ReactNode {
  // Held in state so that the offered span doesn't move between renders.
  const [today] = useState(() => new Date());
  // Counts in whole days from the chosen day, or from today while there is none, so choosing
  // another day moves the span along.
  const offered = (days: number) => startOfDay(dayNumber(value ?? today) + days);
  return (
    <MDatePickerField
      hintText={hintText}
      value={value}
      onChanged={(day) => day && onChanged(day)}
      firstDate={offered(-OFFERED_DAYS)}
      lastDate={offered(OFFERED_DAYS)}
      showClose={false}
    />
  );
}

/** Asks which of a report's spendings somebody looks for. All of it is still there when one comes back from the result. */
export default function DonationReportFilterScreen({ reportId }: { reportId: string }): ReactNode {
  const [choices, setChoices] = useState(NOTHING);
  const { search, startDate, endDate, paymentFilter } = choices;
  // Merges into the latest state, not the one of this render, so changes made in quick succession
  // don't undo each other.
  const change = (changes: Partial<Choices>) => setChoices((before) => ({ ...before, ...changes }));

  // The days never stand the wrong way round: the one that was chosen takes the other along.
  const begin = (day: Date) => change({ startDate: day, endDate: endDate && endDate < day ? day : endDate });
  // With a start on 10 March, choosing 5 March as the end moves the start to 5 March as well. A
  // start that isn't set stays unset.
  const end = (day: Date) => change({ endDate: day, startDate: startDate && startDate > day ? day : startDate });

  // The search text is trimmed only when it is applied, so spaces can be typed freely.
  return (
    <FilterPage
      resetText={t("distribution-report.reset-filter-payment")}
      onReset={() => setChoices(NOTHING)}
      onApply={() => void openDonationReportSearch({ reportId, filter: { ...choices, search: search.trim() } })}
    >
      <FilterGroup title={t("distribution-report.content")}>
        <MTextFormField
          value={search}
          onChanged={(typed) => change({ search: typed })}
          hintText={t("distribution-report.payment-content")}
          maxLength={100}
          textInputAction="done"
        />
      </FilterGroup>
      <FilterGroup title={t("distribution-report.payment-date")}>
        <div className="flex gap-3">
          <Day hintText={t("user-page.statement.from")} value={startDate} onChanged={begin} />
          <Day hintText={t("user-page.statement.to")} value={endDate} onChanged={end} />
        </div>
      </FilterGroup>
      <FilterGroup title={t("distribution-report.payment-amount")}>
        <SimpleGroupedCheckbox
          items={BANDS.map(([value, from, to]) => ({ value, label: amountRange(inMillions(from), inMillions(to)) }))}
          selected={paymentFilter}
          onItemSelected={(checked) => change({ paymentFilter: checked })}
        />
      </FilterGroup>
    </FilterPage>
  );
}
