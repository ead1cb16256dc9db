export const donateTargetStatuses = ["ON_GOING", "PAUSE", "COMPLETED", "DRAFT", "UNAVAILABLE"] as const;
export type DonateTargetStatus = (typeof donateTargetStatuses)[number];

/** The state of a campaign; a word that isn't among these counts as none of them. */
export function toDonateTargetEnumType(text: string | null | undefined): DonateTargetStatus | undefined {
  return donateTargetStatuses.find((status) => status === text);
}

/** The rankings of campaigns: those that stand out, and those that people gave to last. */
export type TopTargetType = "HIGHLIGHT" | "RECENTLY";

/** The order of urgent campaigns. */
export type RescueStatus = "NEWEST" | "OLDEST";

export const rescueStatusText: Record<RescueStatus, string> = {
  NEWEST: "rescue.rescue-status.newest",
  OLDEST: "rescue.rescue-status.oldest",
};
