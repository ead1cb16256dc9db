import { checkDaysBetweenTwoDates, formatDate, formatServerDate, formatStringDateToString, weekday } from "./dates.ts";
import { t } from "./texts.ts";

/** 5 Thg 3, 2024 */
export function formatReadableDate(time: string): string {
  return formatDate(formatServerDate(time), "d Thg M, yyyy");
}

/** 5 Thg 3 2024, 09:30 */
export function formatReadableDateWithHour(time: string): string {
  return formatDate(formatServerDate(time), "d Thg M yyyy, HH:mm");
}

/** 09:30 */
export function formatReadableHour(time: string): string {
  return formatDate(formatServerDate(time), "HH:mm");
}

/** 05/03/2024 09:30 */
export function formatDateWithHour(time: string): string {
  return formatDate(formatServerDate(time), "dd/MM/yyyy HH:mm");
}

/** "Today" for the last 24 hours, the date for what lies further back. */
export function formatReadableDateToText(time: string): string {
  const date = formatServerDate(time);
  return checkDaysBetweenTwoDates(new Date(), date) === 0 ? t("base.today") : formatStringDateToString(date);
}

const WEEKDAYS = [
  "base.monday",
  "base.tuesday",
  "base.wednesday",
  "base.thursday",
  "base.friday",
  "base.saturday",
  "base.sunday",
] as const;

export function weekdayText(date: Date): string {
  return t(WEEKDAYS[weekday(date) - 1]!);
}

/** When an event takes place: Thứ 3, 5 tháng 3, 2024 lúc 09:30 */
export function getTimeString(time: Date): string {
  const [day, month, year, hour] = formatDate(time, "d M yyyy HH:mm").split(" ");
  return t("event.time-of-event", weekdayText(time), day!, month!, year!, hour!);
}

interface Scheduled {
  readonly startTime?: string | null | undefined;
  readonly endTime?: string | null | undefined;
}

/** When an event begins, or that it is going on or over. Without an end it goes on. */
export function getStatus({ startTime, endTime }: Scheduled): string {
  const now = new Date();
  const start = startTime ? formatServerDate(startTime) : now;
  if (now < start) return getTimeString(start);
  return endTime && now > formatServerDate(endTime) ? t("event.event-ended") : t("event.event-going-on");
}
