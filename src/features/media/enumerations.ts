/** What a batch of uploaded photos and videos belongs to. */
export type MediaSessionType = "POST" | "DONATE_TARGET";

/** What is uploaded while the user goes on. */
export type UploadType = "IMAGE_MESSAGE" | "THUMBNAIL_VIDEO" | "VIDEO";
