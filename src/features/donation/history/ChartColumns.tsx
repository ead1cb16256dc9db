import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { useShownBriefly } from "../../../widgets/useShownBriefly.ts";
import type { ChartData } from "./records.ts";
import { SERIES } from "./series.ts";

const HIGHEST = 150;
/** The smallest sum is still seen to be one: an empty month has a thin line. */
const LOWEST = 8;

const totalOf = ({ value1, value2 }: ChartData) => value1 + value2;

interface Props {
  readonly datas: readonly ChartData[];
  readonly onTap?: ((data: ChartData) => void) | undefined;
  /** The month whose parts show elsewhere. */
  readonly chosen?: ChartData | undefined;
}

/** Where an amount stands above its column, so that a long one never leaves the chart. */
function placeOf(index: number, count: number, amount: string): string {
  if (amount.length < 4) return "left-1/2 -translate-x-1/2";
  if (index === 0) return "left-0";
  return index === count - 1 ? "right-0" : "left-1/2 -translate-x-1/2";
}

/** Months side by side, what was given above what came through the user. A tap tells a month's sum. */
export function ChartColumns({ datas, onTap, chosen }: Props): ReactNode {
  const [shown, tap] = useShownBriefly<number>();
  const highest = Math.max(...datas.map(totalOf));
  return (
    <div className="flex justify-between pt-9">
      {datas.map((data, index) => {
        const [month, year] = data.label.split("/");
        const total = totalOf(data);
        const height = total > 0 ? Math.max(LOWEST, (total / highest) * HIGHEST) : 0;
        return (
          <button
            key={data.label}
            type="button"
            aria-pressed={onTap && data.label === chosen?.label}
            aria-label={t("chart.month-amount", data.label, formatNumber(total))}
            onClick={() => {
              tap(index);
              onTap?.(data);
            }}
            className="min-w-0 flex-1 px-0.5"
          >
            <span className="relative flex h-37.5 flex-col items-center justify-end">
              {total > 0 ? (
                <span
                  className="flex w-6 origin-bottom flex-col overflow-hidden rounded-t motion-safe:animate-grow"
                  style={{ height }}
                >
                  <span className={SERIES.SUPPORT_ONCE.color} style={{ flexGrow: data.value1 }} />
                  <span className={SERIES.COMPANION.color} style={{ flexGrow: data.value2 }} />
                </span>
              ) : (
                <span className="h-0.5 w-6 bg-divider" />
              )}
              {shown === index && (
                <span
                  role="status"
                  className={`absolute z-10 rounded bg-peach px-2 py-1 text-13 font-semibold whitespace-nowrap text-primary-dark tabular-nums ${placeOf(index, datas.length, formatNumber(total))}`}
                  style={{ bottom: height + 8 }}
                >
                  {formatNumber(total)}
                </span>
              )}
              {shown === index && (
                <span className="absolute size-2 rotate-45 bg-peach" style={{ bottom: height + 4 }} />
              )}
            </span>
            <span className="block text-11 leading-4 text-grey tabular-nums">
              {month}/<wbr />
              {year}
            </span>
          </button>
        );
      })}
    </div>
  );
}
