import { http, path } from "../../core/http.ts";
import { CompanionList } from "./records.ts";

export const CompanionClient = {
  /** Who collects for a campaign, the highest amount first. */
  getListCompanions: (campaignId: string, query: { readonly pageSize: number; readonly pageNumber: number }) =>
    http.get(path`/api/frontend/companion/${campaignId}/list`, {
      query,
      answer: CompanionList,
    }),
};
