/** A way to sign in. */
export type SocialProvier = "FACEBOOK" | "ZALO" | "APPLE" | "TAVREK" | "EMAIL";

export type Gender = "male" | "female" | "none";

/** Whose account it is: a person's, or an organisation's. */
export type AccountType = "INDIVIDUAL" | "ORG";

export function accountType(user: { readonly userType?: number | null | undefined } | null | undefined): AccountType {
  return user?.userType === 2 ? "ORG" : "INDIVIDUAL";
}

export const accountTypeText: Record<AccountType, string> = {
  INDIVIDUAL: "base.ind",
  ORG: "base.org",
};

export const textMenuAccountPage: Record<AccountType, string> = {
  INDIVIDUAL: "user-menu.ind-user-page",
  ORG: "user-menu.org-user-page",
};

export const textDonatePage: Record<AccountType, string> = {
  INDIVIDUAL: "user-menu.ind-donate-page",
  ORG: "user-menu.org-donate-page",
};

export const textEditPage: Record<AccountType, string> = {
  INDIVIDUAL: "user-menu.ind-edit-page",
  ORG: "user-menu.org-edit-page",
};

export const textEditInfo: Record<AccountType, string> = {
  INDIVIDUAL: "user-page.update-profile",
  ORG: "user-page.update-profile-org",
};

export const settingText: Record<AccountType, string> = {
  INDIVIDUAL: "user-settings.personal-settings",
  ORG: "user-settings.org-settings",
};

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
