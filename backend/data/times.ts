export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const VIETNAM = 7 * HOUR;

/** Midnight in Vietnam. */
export function startOfToday(now: number): number {
  return Math.floor((now + VIETNAM) / DAY) * DAY - VIETNAM;
}

/** A time as the real server writes it: Vietnam's, without a zone. */
export function serverTime(date: Date | number): string {
  return new Date(new Date(date).getTime() + VIETNAM).toISOString().slice(0, 19);
}
