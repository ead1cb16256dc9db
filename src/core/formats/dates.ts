/**
 * The server writes times without a zone: they are Vietnam's, which knows no summer time. The app reads and shows
 * every time there, wherever the phone is.
 */
const VIETNAM = 7 * 3_600_000;
const DAY = 86_400_000;

/** The date's parts as a clock in Vietnam shows them. */
function clock(date: Date): Date {
  return new Date(date.getTime() + VIETNAM);
}

/** "yyyy-MM-ddTHH:mm:ss" or "yyyy-MM-dd"; what follows the seconds is ignored, also a zone. */
const SERVER_DATE = /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d))?.*)?$/;

export const isServerDate = (text: string): boolean => SERVER_DATE.test(text);

/** Reads a time of the server. Those that records hold (`s.time`) never fail. */
export function formatServerDate(text: string): Date {
  const parts = SERVER_DATE.exec(text);
  if (!parts) throw new Error(`Not a date: ${text}`);
  const [year, month, day, hour, minute, second] = parts.slice(1).map((part) => Number(part ?? 0));
  return new Date(Date.UTC(year!, month! - 1, day, hour, minute, second) - VIETNAM);
}

/** Writes a date in a pattern of yyyy, MM, M, dd, d, HH, mm and ss. */
export function formatDate(date: Date, pattern: string): string {
  const at = clock(date);
  const two = (value: number) => String(value).padStart(2, "0");
  const fields: Record<string, string> = {
    yyyy: String(at.getUTCFullYear()),
    MM: two(at.getUTCMonth() + 1),
    M: String(at.getUTCMonth() + 1),
    dd: two(at.getUTCDate()),
    d: String(at.getUTCDate()),
    HH: two(at.getUTCHours()),
    mm: two(at.getUTCMinutes()),
    ss: two(at.getUTCSeconds()),
  };
  return pattern.replace(/yyyy|MM?|dd?|HH|mm|ss/g, (field) => fields[field]!);
}

/** A calendar day's number: two dates lie on one day when it is the same. */
export function dayNumber(date: Date): number {
  return Math.floor(clock(date).getTime() / DAY);
}

/** The midnight with which a calendar day begins. */
export function startOfDay(day: number): Date {
  return new Date(day * DAY - VIETNAM);
}

/** The minutes that have passed since that midnight. */
export function minuteOfDay(date: Date): number {
  return Math.floor((clock(date).getTime() % DAY) / 60_000);
}

/** Monday is 1, Sunday 7. */
export function weekday(date: Date): number {
  return clock(date).getUTCDay() || 7;
}

/** 05/03/2024 */
export function formatStringDateToString(date: Date): string {
  return formatDate(date, "dd/MM/yyyy");
}

/** 2024-03-05 */
export function formatDateToString(date: Date): string {
  return formatDate(date, "yyyy-MM-dd");
}

/** The form in which the server takes times. */
export function formatDateTimeToServerDate(date: Date): string {
  return formatDate(date, "yyyy-MM-ddTHH:mm:ss");
}

/** The day that lies so many days back, as "yyyy-MM-dd". */
export function getDateString(days: number): string {
  return formatDateToString(new Date(Date.now() - days * DAY));
}

/** The whole days from one time to a later one; negative when it is the earlier. */
export function checkDaysBetweenTwoDates(later: Date, earlier: Date): number {
  return Math.trunc((later.getTime() - earlier.getTime()) / DAY) || 0; // never -0
}

/** The places in a list of server times at which another day begins: above them stand the headings. */
export function breakListTime(times: readonly string[]): number[] {
  const days = times.map((time) => dayNumber(formatServerDate(time)));
  return days.flatMap((day, index) => (day === days[index - 1] ? [] : [index]));
}
