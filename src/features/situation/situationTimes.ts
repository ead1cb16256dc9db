import { checkDaysBetweenTwoDates, formatServerDate } from "../../core/formats/dates.ts";
import type { Situation } from "./records.ts";

const daysUntil = (time: string) => checkDaysBetweenTwoDates(formatServerDate(time), new Date());

/** It was reported less than eight days ago. */
export const isNewSituation = ({ createdDate }: Situation): boolean => !!createdDate && daysUntil(createdDate) > -8;

/** Less than a whole day is left in which help is sought. */
export const isExpired = ({ endDate }: Situation): boolean => !!endDate && daysUntil(endDate) < 1;
