/** A user's answer to an event. */
export type EventResType = "FOLLOW" | "WILL_PARTICIPATE" | "NOT_PARTICIPATE";
/** Those that an event remembers. */
export type EventAnswer = Exclude<EventResType, "NOT_PARTICIPATE">;

/** In the order in which the filter of followed events offers them. */
export const eventFollowedStatusFilters = ["HAPPENING", "UPCOMING", "FOLLOW", "WILL_PARTICIPATE"] as const;
export type EventFollowedStatusFilter = (typeof eventFollowedStatusFilters)[number];
