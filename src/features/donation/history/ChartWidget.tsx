import type { ReactNode } from "react";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { detailChartViewModel } from "./DetailChartViewModel.ts";
import { MChartDataWidget } from "./MChartDataWidget.tsx";
import { selectedChartDataViewModel } from "./SelectedChartDataViewModel.ts";
import { SeriesAmount } from "./SeriesAmount.tsx";

/** The chart of all donations, with the two parts of the month that was tapped last. */
export function ChartWidget({ title }: { title: string }): ReactNode {
  const tapped = useViewState(useViewModel(selectedChartDataViewModel), (state) => state.data);
  const datas = useViewState(useViewModel(detailChartViewModel("ALL")), (state) => state.datas);
  const selected = datas?.find(({ label }) => label === tapped?.label);
  return (
    <div className="flex flex-col gap-4">
      <MChartDataWidget title={title} view="ALL" />
      <SeriesAmount series="SUPPORT_ONCE" amount={selected?.value1} />
      <SeriesAmount series="COMPANION" amount={selected?.value2} />
    </div>
  );
}
