import { http, path, type Given } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import type { ReportPostRequest } from "../feed/records.ts";
import { MilestoneModel } from "./records.ts";

/** What a milestone says. What it belongs to goes by the ids; without one it belongs to nothing. */
export interface MilestoneRequest {
  readonly name: string;
  readonly content: string;
  /** "yyyy-MM-dd HH:mm:ss". */
  readonly milestoneTime: string;
  /** As `readAsAddress` gives it. An edited milestone keeps its photo without one. */
  readonly photoBase64?: string | undefined;
  readonly donateTargetId?: string | undefined;
  readonly bankAccountTransactionId?: string | undefined;
}

const PAGE = 20;

export interface MilestoneFilter {
  readonly userId?: string | undefined;
  readonly donateTargetId?: string | undefined;
  readonly keyword?: string | undefined;
}

export const MilestoneClient = {
  getMilestoneList: ({ keyword, userId, donateTargetId }: MilestoneFilter) =>
    numberedPages(
      MilestoneModel,
      PAGE,
      (page, answer) =>
        http.get("/api/frontend/milestone/search", {
          query: { ...page, ...(keyword !== undefined && { keyword }), userId, donateTargetId },
          answer,
        }),
      { endsEmpty: true },
    ),

  milestoneDetail: (milestoneId: string) =>
    http.get(path`/api/frontend/milestone/${milestoneId}`, { answer: MilestoneModel }),

  /** Whoever creates one tells when it fails. */
  createMilestone: (request: MilestoneRequest) =>
    http.post("/api/frontend/milestone", { body: request, answer: MilestoneModel }),

  updateMilestone: (milestoneId: string, edit: Given<MilestoneRequest>) =>
    http.put(path`/api/frontend/milestone/${milestoneId}`, {
      body: edit,
      answer: MilestoneModel,
    }),

  /** Reads a milestone that was just edited. */
  getMileStoneById: (milestoneId: string) =>
    http.get(path`/api/frontend/milestone/${milestoneId}`, { query: { checkParam: true }, answer: MilestoneModel }),

  deleteMilestone: (milestoneId: string) => http.delete(path`/api/frontend/milestone/${milestoneId}`, { onlyOk: true }),

  like: (milestoneId: string) => http.put(path`/api/frontend/milestone/${milestoneId}/like`),

  unlike: (milestoneId: string) => http.put(path`/api/frontend/milestone/${milestoneId}/unlike`),

  reportMilestone: (milestoneId: string, report: ReportPostRequest) =>
    http.put(path`/api/frontend/milestone/${milestoneId}/report`, { body: report, again: false }),
};
