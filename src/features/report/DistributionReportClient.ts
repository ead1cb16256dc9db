import * as s from "../../core/schema.ts";
import { http } from "../../core/http.ts";
import { DistributionPaid } from "./records.ts";

/** Without a choice, spendings of every amount are asked for. */
const EVERY_AMOUNT = {
  amountLess10m: false,
  amountFrom10mTo100m: false,
  amountFrom100mTo500m: false,
  amountFrom500mTo1000m: false,
  amountGressEqual1000m: false,
};

export const DistributionReportClient = {
  /** What a report tells of the money spent, newest first. */
  async distributionPaids(idDistribution: string): Promise<DistributionPaid[]> {
    const { list } = await http.get("/api/frontend/expenditure/search", {
      query: { ...EVERY_AMOUNT, idDistribution },
      answer: s.object({ list: s.listOf(DistributionPaid) }),
    });
    return list;
  },
};
