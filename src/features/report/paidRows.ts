import { breakListTime, formatServerDate } from "../../core/formats/dates.ts";
import { paidAt, type DistributionPaid } from "./records.ts";

/** A spending and its place in its day, whose spendings are joined into one block. */
export interface PaidRow {
  readonly spending: DistributionPaid;
  /** How many spendings its day has: the first of them tells, with the date. */
  readonly countOfDay: number | undefined;
  readonly isLastOfDay: boolean;
}

/** Spendings in the given order, each with its place in its day. */
export function paidRows(spendings: readonly DistributionPaid[]): PaidRow[] {
  const starts = breakListTime(spendings.map(paidAt));
  return starts.flatMap((start, day) =>
    spendings.slice(start, starts[day + 1]).map((spending, index, ofDay) => ({
      spending,
      countOfDay: index === 0 ? ofDay.length : undefined,
      isLastOfDay: index === ofDay.length - 1,
    })),
  );
}

/** The newest spendings come first. */
export function newestPaidRows(spendings: readonly DistributionPaid[]): PaidRow[] {
  const timed = spendings.map((spending) => ({ spending, time: formatServerDate(paidAt(spending)).getTime() }));
  return paidRows(timed.toSorted((a, b) => b.time - a.time).map(({ spending }) => spending));
}
