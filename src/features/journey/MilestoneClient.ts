import { http, path } from "../../core/http.ts";
import type { ReportPostRequest } from "../feed/records.ts";

export const MilestoneClient = {
  deleteMilestone: (milestoneId: string) => http.delete(path`/api/frontend/milestone/${milestoneId}`, { onlyOk: true }),

  like: (milestoneId: string) => http.put(path`/api/frontend/milestone/${milestoneId}/like`),

  unlike: (milestoneId: string) => http.put(path`/api/frontend/milestone/${milestoneId}/unlike`),

  reportMilestone: (milestoneId: string, report: ReportPostRequest) =>
    http.put(path`/api/frontend/milestone/${milestoneId}/report`, { body: report }),
};
