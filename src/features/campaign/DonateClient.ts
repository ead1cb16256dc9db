import { http, path } from "../../core/http.ts";
import type { ReportPostRequest } from "../feed/records.ts";

export const DonateClient = {
  like: (campaignId: string) => http.put(path`/api/frontend/donate-target/${campaignId}/like`),

  unlike: (campaignId: string) => http.put(path`/api/frontend/donate-target/${campaignId}/unlike`),

  reportDonateTarget: (campaignId: string, report: ReportPostRequest) =>
    http.post(path`/api/frontend/donate-target/${campaignId}/report`, { body: report }),

  deleteTarget: (campaignId: string) =>
    http.delete(path`/api/frontend/donate-target/${campaignId}/delete`, { onlyOk: true }),
};
