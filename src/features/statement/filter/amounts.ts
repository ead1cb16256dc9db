import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";

/** The amounts between which the bands lie, from which a statement can be narrowed to some. */
const BORDERS = [200_000, 1_000_000, 10_000_000] as const;

interface Band {
  readonly label: string;
  /** As the server reads it. */
  readonly value: string;
}

export function amountBands(): readonly Band[] {
  const [low, middle, high] = BORDERS;
  const between = (from: number, to: number): Band => ({
    label: `${t("user-page.statement.from")} ${formatNumber(from)} - ${formatNumber(to)}`,
    value: `${from}-${to}`,
  });
  return [
    { label: `< ${formatNumber(low)}`, value: `-${low}` },
    between(low, middle),
    between(middle, high),
    { label: `≥ ${formatNumber(high)}`, value: `${high}-` },
  ];
}
