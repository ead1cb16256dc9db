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
