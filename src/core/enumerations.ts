/** A way to sign in. */
export type SocialProvier = "FACEBOOK" | "ZALO" | "APPLE" | "TAVREK" | "EMAIL";

/** Whose account it is: a person's, or an organisation's. */
export type AccountType = "INDIVIDUAL" | "ORG";

export function accountType(user: { readonly userType?: number | null | undefined } | null | undefined): AccountType {
  return user?.userType === 2 ? "ORG" : "INDIVIDUAL";
}

export const accountTypeText: Record<AccountType, string> = {
  INDIVIDUAL: "base.ind",
  ORG: "base.org",
};

export const textEditInfo: Record<AccountType, string> = {
  INDIVIDUAL: "user-page.update-profile",
  ORG: "user-page.update-profile-org",
};

/** The order in which a search lists campaigns. */
export type TargetSearchType = "LATEST_NEW" | "LAST_UPDATE" | "BEST_FEATURED" | "COMING_TO_END" | "COMING_COMPLETED";

export type ActiveStatus = "ACTIVE" | "INACTIVE";

/** A place in a ranking; from the fourth on all look alike. */
export type Rank = "FIRST" | "SECOND" | "THIRD" | "DEFAULT";

export function rankAt(position: number): Rank {
  return (["FIRST", "SECOND", "THIRD"] as const)[position] ?? "DEFAULT";
}

/** The shop cart's order. */
export type OrderStatus = "PENDING";

/** What a detail page or an editor is opened for. */
export type ViewMode = "NONE" | "VIEW" | "ADD" | "EDIT" | "SHARE";

/** Which places of the searched words a text marks. */
export type HighlightBinding = "all" | "first" | "last";
