import { dayNumber, formatServerDate, startOfDay } from "../../core/formats/dates.ts";
import { t } from "../../core/texts.ts";

/** So many days a statement goes back from its last one. */
export const LONGEST_RANGE = 89;

/** The first day that the calendars offer. */
export const FIRST_DAY = formatServerDate("2020-01-01");

export const daysBefore = (date: Date, days: number): Date => startOfDay(dayNumber(date) - days);

/** What is wrong with the days that somebody chose for a statement; nothing when they will do. */
export function rangeError(from: Date | undefined, to: Date | undefined): string | undefined {
  if (!from || !to) return t("user-page.statement.empty-date");
  const [first, last] = [dayNumber(from), dayNumber(to)];
  if (last > dayNumber(new Date())) return t("user-page.statement.to-date-greater-than-to-day");
  if (last < first) return t("user-page.statement.from-date-greater-than-to-day");
  if (last > first + LONGEST_RANGE) return t("user-page.statement.from-date-to-date-greater-than-90-day");
  return undefined;
}
