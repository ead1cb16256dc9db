/** What can be wrong: the server's word for it, and the texts that name and describe it. */
export interface ReportReason {
  readonly code: string;
  readonly title: string;
  readonly content: string;
}

/** What can be wrong with something that was posted, a comment or a conversation. */
export const CONTENT_REASONS: readonly ReportReason[] = [
  {
    code: "SPAM",
    title: "report-post-menu.title-report-post-menu1",
    content: "report-post-menu.content-report-post1",
  },
  {
    code: "NUDITY_OR_EROTICISM",
    title: "report-post-menu.title-report-post-menu2",
    content: "report-post-menu.content-report-post2",
  },
  {
    code: "VIOLENCE",
    title: "report-post-menu.title-report-post-menu3",
    content: "report-post-menu.content-report-post3",
  },
  {
    code: "SELLING_ILLEGAL_GOODS",
    title: "report-post-menu.title-report-post-menu4",
    content: "report-post-menu.content-report-post4",
  },
  {
    code: "BULLYING_OR_HARASSMENT",
    title: "report-post-menu.title-report-post-menu5",
    content: "report-post-menu.content-report-post5",
  },
  {
    code: "UNTRUE",
    title: "report-post-menu.title-report-post-menu6",
    content: "report-post-menu.content-report-post6",
  },
  {
    code: "SCAM_OR_FRAUD",
    title: "report-post-menu.title-report-post-menu7",
    content: "report-post-menu.content-report-post7",
  },
  {
    code: "INFRINGEMENT_OF_INTELLECTUAL_PROPERTY_RIGHTS",
    title: "report-post-menu.title-report-post-menu8",
    content: "report-post-menu.content-report-post8",
  },
  {
    code: "HATE_SPEECH",
    title: "report-post-menu.title-report-post-menu9",
    content: "report-post-menu.content-report-post9",
  },
];

/** What can be wrong with somebody. */
export const USER_REASONS: readonly ReportReason[] = [
  {
    code: "SPAM",
    title: "account-report.title-report-account-menu1",
    content: "account-report.content-report-account1",
  },
  {
    code: "POSTING_IRRELEVANT_CONTENT",
    title: "account-report.title-report-account-menu2",
    content: "account-report.content-report-account2",
  },
  {
    code: "FAKE_ACCOUNT",
    title: "account-report.title-report-account-menu3",
    content: "account-report.content-report-account3",
  },
  {
    // The server spells it like this for users only.
    code: "BULYING_OR_HARASSMENT",
    title: "account-report.title-report-account-menu4",
    content: "account-report.content-report-account4",
  },
  {
    code: "SCAM_OR_FRAUD",
    title: "account-report.title-report-account-menu5",
    content: "account-report.content-report-account5",
  },
];
