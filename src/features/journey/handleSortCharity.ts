import { dayNumber, formatServerDate } from "../../core/formats/dates.ts";
import type { CharityJourneyModel } from "./records.ts";

type Dated = Pick<CharityJourneyModel, "startDate" | "createdDate">;

/** When a stop takes place, and when it was written down; each stands for the other where that is missing. */
function dates({ startDate, createdDate }: Dated): { day: number; created: number } {
  const start = startDate ?? createdDate;
  const created = createdDate ?? startDate;
  return {
    day: start ? dayNumber(formatServerDate(start)) : Number.MAX_SAFE_INTEGER,
    created: created ? formatServerDate(created).getTime() : 0,
  };
}

/** The stops of a journey from the first day on; those of one day as they were written down. */
export function handleSortCharity<Journey extends Dated>(journeys: readonly Journey[]): Journey[] {
  return journeys
    .map((journey) => ({ journey, ...dates(journey) }))
    .toSorted((a, b) => a.day - b.day || a.created - b.created)
    .map(({ journey }) => journey);
}
