export type PostType =
  | "BACKGROUND"
  | "LINK"
  | "MEDIA"
  | "TARGET"
  | "VIDEO"
  | "MILESTONE"
  | "UPDATE_BANNER_PHOTO"
  | "UPDATE_PROFILE_PHOTO";

/** What a "MEDIA" post shows. */
export type PostSubType = "PHOTO" | "VIDEO";

export type FeedType =
  | "POST_SUGGESTING"
  | "POST_TRENDING"
  | "POST_FOLLOWING"
  | "DONATE_TARGET_TRENDING"
  | "EVENT"
  | "MILESTONE"
  | "JOURNEY";

/** What a batch of uploaded photos and videos belongs to. */
export type MediaSessionType = "POST" | "DONATE_TARGET";

/** What is uploaded while the user goes on. */
export type UploadType = "IMAGE_MESSAGE" | "THUMBNAIL_VIDEO" | "VIDEO";

/** A user's answer to an event. */
export type EventResType = "FOLLOW" | "WILL_PARTICIPATE" | "NOT_PARTICIPATE";

/** In the order in which the filter of followed events offers them. */
export const eventFollowedStatusFilters = ["HAPPENING", "UPCOMING", "FOLLOW", "WILL_PARTICIPATE"] as const;
export type EventFollowedStatusFilter = (typeof eventFollowedStatusFilters)[number];
