import { currentLocale, t } from "../texts.ts";
import { dayNumber, formatDate, formatServerDate, formatStringDateToString, weekday } from "./dates.ts";

/** Written down: the browser's own formatter takes a slow phone 50 ms to make, which every start would wait for. */
const ENGLISH_MONTHS = "January February March April May June July August September October November December".split(
  " ",
);

/** A date's day, month and year as they fill the gaps of a text: Vietnamese numbers its months, English names them. */
export function dateParts(date: Date): [day: string, month: string, year: string] {
  const [day = "", month = "", year = ""] = formatDate(date, "d M yyyy").split(" ");
  return [day, currentLocale() === "en-EN" ? ENGLISH_MONTHS[Number(month) - 1]! : month, year];
}

/** 5 Thg 3, 2024 */
export function formatReadableDate(time: string): string {
  return t("base.readable-date", ...dateParts(formatServerDate(time)));
}

/** 5 Thg 3 2024, 09:30 */
export function formatReadableDateWithHour(time: string): string {
  return t("base.readable-time", ...dateParts(formatServerDate(time)), formatReadableHour(time));
}

/** 09:30 */
export function formatReadableHour(time: string): string {
  return formatDate(formatServerDate(time), "HH:mm");
}

/** 05/03/2024 09:30 */
export function formatDateWithHour(time: string): string {
  return formatDate(formatServerDate(time), "dd/MM/yyyy HH:mm");
}

/** "Today", or the date of another day. */
export function formatReadableDateToText(time: string): string {
  const date = formatServerDate(time);
  return dayNumber(new Date()) === dayNumber(date) ? t("base.today") : formatStringDateToString(date);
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

/** Thứ 3, 5 tháng 3, 2024 */
export function dayText(date: Date): string {
  return t("charity-journey.time-of-charity", weekdayText(date), ...dateParts(date));
}

/** When an event takes place: Thứ 3, 5 tháng 3, 2024 lúc 09:30 */
export function getTimeString(time: Date): string {
  return t("event.time-of-event", weekdayText(time), ...dateParts(time), formatDate(time, "HH:mm"));
}

interface Scheduled {
  readonly startTime?: string | null | undefined;
  readonly endTime?: string | null | undefined;
}

type EventStage = "upcoming" | "ongoing" | "ended";

/** Without an end, what has begun goes on. */
export function eventStage({ startTime, endTime }: Scheduled): EventStage {
  const now = new Date();
  if (startTime && now < formatServerDate(startTime)) return "upcoming";
  return endTime && now > formatServerDate(endTime) ? "ended" : "ongoing";
}

/** When an event begins, or that it is going on or over. */
export function getStatus(event: Scheduled): string {
  const stage = eventStage(event);
  if (stage === "upcoming") return getTimeString(formatServerDate(event.startTime!));
  return stage === "ended" ? t("event.event-ended") : t("event.event-going-on");
}
