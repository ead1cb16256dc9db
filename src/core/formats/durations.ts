import { t } from "../texts.ts";

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const seconds = (amount: number) => `${amount} ${t("base.second", amount)}`;
const minutes = (amount: number) => `${amount} ${t("base.minute", amount)}`;
const hours = (amount: number) => `${amount} ${t("base.hour", amount)}`;
const days = (amount: number) => `${amount} ${t("base.day", amount)}`;

/** How long a way takes, from its milliseconds: in days and hours, hours and minutes, or seconds alone. */
export function getTimeFromMinute(milliseconds: number): string {
  const whole = Math.floor(milliseconds / 1000);
  const day = Math.floor(whole / DAY);
  const hour = Math.floor((whole % DAY) / HOUR);
  const minute = Math.floor((whole % HOUR) / MINUTE);

  const parts: string[] = [];
  if (day > 0) parts.push(days(day));
  if (hour > 0) parts.push(hours(hour));
  if (day === 0 && minute > 0) parts.push(minutes(minute));
  if (parts.length === 0 && whole > 0) parts.push(seconds(whole));
  return parts.join(" ");
}
