import { checkDaysBetweenTwoDates, formatServerDate } from "../../core/formats/dates.ts";
import { formatNumber } from "../../core/formats/numbers.ts";

/** What the rules read of a campaign in any of its forms. */
interface Progress {
  readonly status?: string | null | undefined;
  readonly paused?: boolean | null | undefined;
  /** Without one a campaign goes on for ever. */
  readonly endTime?: string | null | undefined;
  readonly actualAmount?: number | null | undefined;
  readonly targetAmount?: number | null | undefined;
}

const isReached = ({ actualAmount, targetAmount }: Progress) => (actualAmount ?? 0) >= (targetAmount ?? 0);

/** The share of a campaign's goal that was raised: any amount counts, and it may pass 100%. Without a goal there is none. */
export function progressPercent(actualAmount: number | null | undefined, targetAmount: number): string {
  return targetAmount > 0 ? `${formatNumber(Math.ceil(((actualAmount ?? 0) * 100) / targetAmount))}%` : "";
}

/*
 * Whether a campaign counts as finished depends on who asks. The rules, from the mildest to the strictest:
 *   not isOnGoing   cards in feeds and on user pages: no more giving, a full green bar, drafts included
 *   isStopped       rows of lists and the campaign's own page: a full green bar; who gives is asked once more
 *   isOver          the map and its sheet: no more giving
 *   isFinished      choosing among campaigns
 *   needsNobody     the companions of a campaign: all have finished
 * Apart from these, the page of somebody in need shows the campaigns that have time left, to the second (hasTimeLeft).
 */

/** People can give to it, as its owner and the server see it. */
export function isOnGoing({ status }: Progress): boolean {
  return status === "ON_GOING";
}

/** Paused or completed. */
export function isStopped({ status }: Progress): boolean {
  return status === "PAUSE" || status === "COMPLETED";
}

/** Its end hasn't come yet, whatever else has stopped it. */
export function hasTimeLeft({ endTime }: Progress): boolean {
  return !endTime || formatServerDate(endTime).getTime() > Date.now();
}

/** Whole days until the end, negative a day after it; nothing for a campaign without an end. */
export function getDaysLeft({ endTime }: Progress): number | undefined {
  return endTime ? checkDaysBetweenTwoDates(formatServerDate(endTime), new Date()) : undefined;
}

/** Stopped, or out of time for a day. One that has reached its goal goes on. */
export function isOver(campaign: Progress): boolean {
  return isStopped(campaign) || (getDaysLeft(campaign) ?? 0) < 0;
}

/** Over, or with its goal reached, if it has one. */
export function isFinished(campaign: Progress): boolean {
  return isOver(campaign) || (!!campaign.targetAmount && isReached(campaign));
}

/** Nobody's share is wanted any more, or ever was: without a goal there are none. */
export function needsNobody(campaign: Progress): boolean {
  return isOver(campaign) || isReached(campaign);
}

/** Whether somebody can still begin to collect for it. */
export function isCreatedCompanion(campaign: Progress): boolean {
  return hasTimeLeft(campaign) && !campaign.paused && !isReached(campaign);
}
