/** What somebody writes to the app's developers about, in the order in which the form offers it. */
export const reportTopics = [
  "REPORT_ERROR",
  "SUGGEST_SOLUTION",
  "SUGGEST_NEW_FEATURE",
  "SUGGEST_COOPERATION",
  "OTHER",
] as const;
export type ReportTopic = (typeof reportTopics)[number];

export const reportTopicTitle: Record<ReportTopic, string> = {
  REPORT_ERROR: "report-to-development.report-error",
  SUGGEST_SOLUTION: "report-to-development.suggest-solution",
  SUGGEST_NEW_FEATURE: "report-to-development.suggest-new-feature",
  SUGGEST_COOPERATION: "report-to-development.suggest-cooperation",
  OTHER: "report-to-development.suggest-other",
};

export const reportTopicCode: Record<ReportTopic, string> = {
  REPORT_ERROR: "1",
  SUGGEST_SOLUTION: "2",
  SUGGEST_NEW_FEATURE: "3",
  SUGGEST_COOPERATION: "4",
  OTHER: "5",
};

export function toReportTopic(code: string): ReportTopic {
  return reportTopics.find((topic) => reportTopicCode[topic] === code) ?? "OTHER";
}
