import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Countup } from "../../../widgets/texts/Countup.tsx";
import { SERIES, type ChartDataEnum } from "./series.ts";

interface Props {
  readonly series: ChartDataEnum;
  /** Nothing while it isn't known. */
  readonly amount: number | undefined;
}

/** An amount of money that counts up, or three dashes while it isn't known. */
export function Amount({ amount }: Pick<Props, "amount">): ReactNode {
  const unit = ` ${t("base.vnd")}`;
  return amount === undefined ? `---${unit}` : <Countup end={amount} suffix={unit} />;
}

/** One kind of giving in its colour, and how much it comes to. */
export function SeriesAmount({ series, amount }: Props): ReactNode {
  const { text, color } = SERIES[series];
  return (
    <p className="text-headline-medium flex items-center gap-1 text-ink">
      <span className={`h-4.5 w-1 shrink-0 rounded-xl ${color}`} />
      <span>{t(text)}</span>
      <b className="min-w-0 grow text-right font-semibold tabular-nums">
        <Amount amount={amount} />
      </b>
    </p>
  );
}
