import { formatDateToString } from "../../core/formats/dates.ts";
import * as s from "../../core/schema.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import type { DistributionReportType, DistributionType, PaymentAmountFilter } from "./enumerations.ts";
import { DistributionPaid, DistributionReportModel } from "./records.ts";

const REPORT = "/api/frontend/distribution-report";

/** The flag that asks for the spendings of an amount. */
const BANDS: readonly (readonly [flag: string, band: PaymentAmountFilter])[] = [
  ["amountLess10m", "LESS_THAN_10M"],
  ["amountFrom10mTo100m", "FROM_10M_TO_100M"],
  ["amountFrom100mTo500m", "FROM_100M_TO_500M"],
  ["amountFrom500mTo1000m", "FROM_500M_TO_1B"],
  ["amountGressEqual1000m", "MORE_THAN_1B"],
];

const TYPES = { ATTACH_TARGET: "DONATE_TARGET", NOT_ATTACH_TARGET: "USER" } as const;

interface ReportsOf {
  readonly pageSize?: number;
  /** Without one come those with a campaign and those without. */
  readonly type?: DistributionReportType;
}

/** Which of a report's spendings are asked for. */
export interface PaidFilter {
  /** Both days count in. */
  readonly startDate?: Date | undefined;
  readonly endDate?: Date | undefined;
  readonly search?: string | undefined;
  /** They add up; without any, every amount is meant. */
  readonly paymentFilter?: readonly PaymentAmountFilter[] | undefined;
}

interface NewReport {
  readonly type: DistributionType;
  readonly name: string;
  readonly description: string;
  /** Digits alone. For a campaign it is empty: there, what was collected counts. */
  readonly intendAmount: string;
  readonly donateTargetId?: string | undefined;
}

/** What its author can say of a report. */
export type ReportEdit = Partial<Pick<DistributionReportModel, "name" | "description" | "intendAmount">>;

export const DistributionReportClient = {
  /** Somebody's reports, newest first. */
  getDistributionReport: (userId: string, { pageSize = 20, type }: ReportsOf = {}) =>
    numberedPages(DistributionReportModel, pageSize, (page, answer) =>
      http.get(path`/api/frontend/distribution-report/${userId}/list`, {
        query: { ...page, ...(type && { type: TYPES[type] }) },
        answer,
      }),
    ),

  /** What a report tells of the money spent, newest first. */
  async distributionPaids(
    idDistribution: string,
    { startDate, endDate, search, paymentFilter = [] }: PaidFilter = {},
  ): Promise<DistributionPaid[]> {
    const { list } = await http.get("/api/frontend/expenditure/search", {
      query: {
        ...(startDate && { fromDate: formatDateToString(startDate) }),
        ...(endDate && { toDate: formatDateToString(endDate) }),
        ...Object.fromEntries(BANDS.map(([flag, band]) => [flag, paymentFilter.includes(band)])),
        ...(search !== undefined && { search }),
        idDistribution,
      },
      answer: s.object({ list: s.listOf(DistributionPaid) }),
    });
    return list;
  },

  /** Who asks for it tells when it fails. */
  createDistributionReport: ({ type, ...body }: NewReport): Promise<DistributionReportModel> =>
    http.post(REPORT, { query: { type }, body, answer: DistributionReportModel }),

  distributionReportDetail: (id: string): Promise<DistributionReportModel> =>
    http.get(path`/api/frontend/distribution-report/${id}`, { answer: DistributionReportModel }),

  /** Who asks for it tells when it fails. So it is with the two below. */
  editDetail: (id: string, edit: Given<ReportEdit>): Promise<void> =>
    http.put(path`/api/frontend/distribution-report/${id}`, {
      body: async () => {
        const { description = null, name = null, intendAmount } = await edit();
        return { description, name, intendAmount };
      },
      onlyOk: true,
    }),

  publicReport: (id: string): Promise<void> =>
    http.put(path`/api/frontend/distribution-report/public/${id}`, { onlyOk: true }),

  unPublicReport: (id: string): Promise<void> =>
    http.put(path`/api/frontend/distribution-report/un-public/${id}`, { onlyOk: true }),

  /** The report as a spreadsheet. */
  async exportReport(id: string): Promise<Blob> {
    let file: Blob | undefined;
    await http.get(path`/api/frontend/distribution-report/${id}/export`, {
      onlyOk: true,
      onFile: (sent) => (file = sent),
    });
    if (!file) throw new Error("The answer is no file");
    return file;
  },
};
