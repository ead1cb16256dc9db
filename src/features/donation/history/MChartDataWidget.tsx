import type { ComponentType, ReactNode, SVGProps } from "react";
import IconBack from "~icons/tabler/chevron-left";
import IconForward from "~icons/tabler/chevron-right";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import type { ViewChart } from "../enumerations.ts";
import { ChartColumns } from "./ChartColumns.tsx";
import { detailChartViewModel, isCurrentMonth } from "./DetailChartViewModel.ts";
import { selectedChartDataViewModel } from "./SelectedChartDataViewModel.ts";
import { SERIES } from "./series.ts";

const MONTHS = 6;

/** What a month usually came to, also when the server left some out. */
function averageOf(datas: readonly { readonly value1: number; readonly value2: number }[]): string {
  return formatNumber(Math.round(datas.reduce((sum, { value1, value2 }) => sum + value1 + value2, 0) / MONTHS));
}

/** Six months whose figures aren't known. */
function UnknownMonths(): ReactNode {
  return (
    <div aria-hidden className="flex h-50.5 items-end justify-between">
      {Array.from({ length: MONTHS }, (_, month) => (
        <span key={month} className="flex flex-1 flex-col items-center text-11 leading-4 text-grey">
          <span className="h-0.5 w-6 bg-divider" />
          --/--
        </span>
      ))}
    </div>
  );
}

interface ArrowProps {
  readonly Icon: ComponentType<SVGProps<SVGSVGElement>>;
  readonly name: string;
  /** Without it there is nowhere to go. */
  readonly onTap: (() => void) | undefined;
}

function Arrow({ Icon, name, onTap }: ArrowProps): ReactNode {
  return (
    <button
      type="button"
      aria-label={name}
      disabled={!onTap}
      onClick={onTap}
      className="thumb text-ink disabled:text-grey-light"
    >
      <Icon className="size-5" />
    </button>
  );
}

interface Props {
  readonly title: string;
  readonly view: ViewChart;
}

/** Six months of giving in columns, with the way to earlier and later ones. */
export function MChartDataWidget({ title, view }: Props): ReactNode {
  const model = useViewModel(detailChartViewModel(view));
  const { datas, failure, month, year } = useViewState(model, (state) => state);
  const selection = useViewModel(selectedChartDataViewModel);
  const chosen = useViewState(selection, (state) => state.data);
  const move = (go: () => Promise<void>) => () => {
    void go();
    selection.setChartData(undefined);
  };
  return (
    <section
      aria-label={view === "ALL" ? title : t(SERIES[view].text)}
      className="rounded-xl border border-divider bg-white p-4"
    >
      <div className="flex items-center gap-5">
        <div className="min-w-0 grow">
          <h2 className="text-headline-small">{title}</h2>
          <p className="text-display-large text-18 tabular-nums">{datas ? averageOf(datas) : "---"}</p>
        </div>
        <Arrow Icon={IconBack} name={t("chart.earlier-months")} onTap={move(() => model.minusDate())} />
        <Arrow
          Icon={IconForward}
          name={t("chart.later-months")}
          onTap={isCurrentMonth({ month, year }) ? undefined : move(() => model.substractDate())}
        />
      </div>
      <hr className="mt-3 border-divider" />
      <div className="relative" aria-busy={!datas && failure === undefined}>
        {datas ? (
          <ChartColumns
            datas={datas}
            chosen={chosen}
            onTap={view === "ALL" ? (data) => selection.setChartData(data) : undefined}
          />
        ) : (
          <UnknownMonths />
        )}
        {failure !== undefined && (
          <p role="alert" className="text-headline-medium absolute inset-0 flex items-center justify-center gap-4 pb-8">
            {t("base.fail_to_load")}
            <button type="button" className="text-title-small min-h-10" onClick={() => void model.loadData()}>
              {t("base.retry")}
            </button>
          </p>
        )}
      </div>
    </section>
  );
}
