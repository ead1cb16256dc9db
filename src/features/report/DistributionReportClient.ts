import * as s from "../../core/schema.ts";
import type { DistributionReportType } from "../../core/enumerations/campaigns.ts";
import { http, path } from "../../core/http.ts";
import { DistributionPaid, DistributionReportModel } from "./records.ts";

/** Without a choice, spendings of every amount are asked for. */
const EVERY_AMOUNT = {
  amountLess10m: false,
  amountFrom10mTo100m: false,
  amountFrom100mTo500m: false,
  amountFrom500mTo1000m: false,
  amountGressEqual1000m: false,
};

const TYPES = { ATTACH_TARGET: "DONATE_TARGET", NOT_ATTACH_TARGET: "USER" } as const;

interface ReportPage {
  /** Both 0 and 1 are the first. */
  readonly pageNumber: number;
  readonly pageSize: number;
  /** Without one come those with a campaign and those without. */
  readonly type?: DistributionReportType | undefined;
}

export const DistributionReportClient = {
  /** Somebody's reports, newest first. */
  async getDistributionReport(
    userId: string,
    { pageNumber, pageSize, type }: ReportPage,
  ): Promise<DistributionReportModel[]> {
    const { list } = await http.get(path`/api/frontend/distribution-report/${userId}/list`, {
      query: { pageSize, pageNumber, ...(type && { type: TYPES[type] }) },
      answer: s.object({ list: s.listOf(DistributionReportModel) }),
    });
    return list;
  },

  /** What a report tells of the money spent, newest first. */
  async distributionPaids(idDistribution: string): Promise<DistributionPaid[]> {
    const { list } = await http.get("/api/frontend/expenditure/search", {
      query: { ...EVERY_AMOUNT, idDistribution },
      answer: s.object({ list: s.listOf(DistributionPaid) }),
    });
    return list;
  },
};
