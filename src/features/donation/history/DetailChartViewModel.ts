import { formatDate } from "../../../core/formats/dates.ts";
import { logError } from "../../../core/log.ts";
import { providerFamily, ViewModel } from "../../../core/state/ViewModel.ts";
import type { ViewChart } from "../enumerations.ts";
import { ChartClient } from "./ChartClient.ts";
import { ownDonationsChange } from "./ownDonations.ts";
import type { ChartData, UserChart } from "./records.ts";

interface Month {
  /** From 1 to 12. */
  readonly month: number;
  readonly year: number;
}

interface DetailChartState extends Month {
  /** Nothing while they are on their way, and when they fail to come. */
  readonly datas: readonly ChartData[] | undefined;
  readonly failure: unknown;
}

function currentMonth(): Month {
  const [month, year] = formatDate(new Date(), "M yyyy").split(" ").map(Number);
  return { month: month!, year: year! };
}

export function isCurrentMonth({ month, year }: Month): boolean {
  const current = currentMonth();
  return month === current.month && year === current.year;
}

/** A month's column, with only what the chart shows. */
export function toChartData(
  { month, year, personalDonationAmount, companionDonationAmount }: UserChart,
  view: ViewChart,
): ChartData {
  return {
    value1: view === "COMPANION" ? 0 : (personalDonationAmount ?? 0),
    value2: view === "SUPPORT_ONCE" ? 0 : (companionDonationAmount ?? 0),
    label: `${String(month).padStart(2, "0")}/${String(year).slice(2)}`,
  };
}

/** Six months of one chart. Each chart goes through the time by itself. */
export class DetailChartViewModel extends ViewModel<DetailChartState> {
  private readonly view: ViewChart;
  private readonly stopListening = ownDonationsChange.sub(() => void this.loadData());
  private run = 0;

  constructor(view: ViewChart) {
    super({ ...currentMonth(), datas: undefined, failure: undefined });
    this.view = view;
    // Charts are made while their screen is drawn, when nothing else may be drawn anew.
    queueMicrotask(() => void this.loadData());
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }

  async loadData(): Promise<void> {
    const run = ++this.run;
    this.update({ failure: undefined });
    const { month, year } = this.state;
    try {
      const months = await this.ask(() => ChartClient.getUserChart(month, year));
      if (run === this.run) this.update({ datas: months.map((each) => toChartData(each, this.view)) });
    } catch (failure) {
      logError("The months of a chart didn't come", failure);
      // What shows are the right months, if maybe without the newest donation.
      if (run === this.run && !this.state.datas) this.update({ failure });
    }
  }

  /** Six months on. */
  substractDate(): Promise<void> {
    return this.move(6);
  }

  /** Six months back. */
  minusDate(): Promise<void> {
    return this.move(-6);
  }

  private move(months: number): Promise<void> {
    const moved = this.state.year * 12 + this.state.month - 1 + months;
    this.update({ month: (moved % 12) + 1, year: Math.floor(moved / 12), datas: undefined });
    return this.loadData();
  }
}

export const detailChartViewModel = providerFamily((view: ViewChart) => new DetailChartViewModel(view));
