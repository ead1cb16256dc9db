import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";

/** The day alone, or with its month where one begins: 31, 1-6, 2. */
export function dayLabel(time: string): string {
  const date = formatServerDate(time);
  return formatDate(date, formatDate(date, "d") === "1" ? "d-M" : "d");
}
