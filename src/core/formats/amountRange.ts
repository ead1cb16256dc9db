import { t } from "../texts.ts";
import { formatNumber } from "./numbers.ts";

/** The amounts from one on and below another; one of the two may be open. */
export function amountRange(from: number | undefined, to: number | undefined): string {
  if (from === undefined) return `< ${formatNumber(to)}`;
  if (to === undefined) return `≥ ${formatNumber(from)}`;
  return t("user-page.statement.amount-range", formatNumber(from), formatNumber(to));
}
