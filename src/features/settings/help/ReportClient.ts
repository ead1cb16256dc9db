import { http } from "../../../core/server/http.ts";

export interface CreateReportRequest {
  readonly topicType: string;
  readonly fullName: string;
  readonly phoneNumber: string;
  readonly email: string;
  readonly description: string;
  /** The pictures, which were uploaded before. */
  readonly mediaUploadSessionId: string | null;
}

export const ReportClient = {
  report: (request: CreateReportRequest) =>
    http.post("/api/frontend/developer-feedback", { body: request, onlyOk: true }),
};
