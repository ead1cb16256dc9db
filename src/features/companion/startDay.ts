import { formatServerDate, formatStringDateToString } from "../../core/formats/dates.ts";
import { t } from "../../core/texts.ts";
import type { CompanionModel } from "./records.ts";

/** Since when somebody collects. Who was never accepted would begin today. */
export function startDay({ acceptedTime }: CompanionModel): string {
  const accepted = acceptedTime ? formatServerDate(acceptedTime) : new Date();
  return `${t("companion.start-day")} ${formatStringDateToString(accepted)}`;
}
