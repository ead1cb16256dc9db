import type { ViewChart } from "../enumerations.ts";

/** The two kinds of giving that a chart shows. */
export type ChartDataEnum = Exclude<ViewChart, "ALL">;

/** How each is called and coloured. */
export const SERIES: Record<ChartDataEnum, { readonly text: string; readonly color: string }> = {
  SUPPORT_ONCE: { text: "chart.support-once", color: "bg-[#ba5225]" },
  COMPANION: { text: "chart.companion-support", color: "bg-[#ffbd14]" },
};
