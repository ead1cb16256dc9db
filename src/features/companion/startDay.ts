import { formatServerDate, formatStringDateToString } from "../../core/formats/dates.ts";
import { t } from "../../core/texts.ts";
import type { CompanionModel } from "./records.ts";

/** Since when somebody collects. Who hasn't been accepted yet has no such day. */
export function startDay({ acceptedTime }: CompanionModel): string | undefined {
  if (!acceptedTime) return undefined;
  return `${t("companion.start-day")} ${formatStringDateToString(formatServerDate(acceptedTime))}`;
}
