import { providerWhileHeld, ViewModel } from "../../../core/state/ViewModel.ts";
import type { ChartData } from "./records.ts";

/** The month that was tapped last in the chart of all donations. */
class SelectedChartDataViewModel extends ViewModel<{ readonly data: ChartData | undefined }> {
  constructor() {
    super({ data: undefined });
  }

  setChartData(data: ChartData | undefined): void {
    this.update({ data });
  }
}

export const selectedChartDataViewModel = providerWhileHeld(() => new SelectedChartDataViewModel());
