import { t } from "../../../core/texts.ts";
import type { UserNotification } from "../records.ts";
import { filled, marked, type Piece } from "./pieces.ts";

/** What is told of comments, where the first gap is for who wrote or liked one. */
const TEXTS: Readonly<Record<string, () => string>> = {
  ACTIVITY_COMMENT_POST_NOTIFICATION: () => t("notification.comment-on-post"),
  ACTIVITY_COMMENT_MILESTONE_NOTIFICATION: () => t("notification.comment-on-mile-stone"),
  ACTIVITY_COMMENT_EVENT_NOTIFICATION: () => t("notification.comment-on-event"),
  ACTIVITY_COMMENT_DONATE_TARGET_NOTIFICATION: () => t("notification.comment-on-donate-target"),
  ACTIVITY_COMMENT_CIRCUMSTANCE_NOTIFICATION: () => t("notification.comment-on-situation"),
  ACTIVITY_REP_COMMENT_POST_NOTIFICATION_FOR_OWNER: () => t("notification.comment-reply-on-post"),
  ACTIVITY_REP_COMMENT_DONATE_TARGET_NOTIFICATION_FOR_OWNER: () => t("notification.comment-reply-on-donate-target"),
  ACTIVITY_REP_COMMENT_EVENT_NOTIFICATION_FOR_OWNER: () => t("notification.comment-reply-on-event"),
  ACTIVITY_REP_COMMENT_MILESTONE_NOTIFICATION_FOR_OWNER: () => t("notification.comment-reply-on-mile-stone"),
  ACTIVITY_REP_COMMENT_CIRCUMSTANCE_NOTIFICATION_FOR_OWNER: () => t("notification.comment-reply-on-situation"),
  ACTIVITY_COMMENT_REPLIES_NOTIFICATION: () => t("notification.reply-comment"),
  ACTIVITY_COMMENT_LIKE_NOTIFICATION: () => t("notification.comment-like"),
};

export function commentSentence(told: UserNotification): readonly Piece[] | undefined {
  const { type, actor, otherActor, countOtherPeopleLike: others } = told;
  const who = marked(actor?.fullname);
  if (type === "ACTIVITY_FOR_USERS_REPLIES_COMMENT_NOTIFICATION")
    return filled(t("notification.reply-comment-by-other-user"), who, marked(otherActor?.fullname));
  if (type === "ACTIVITY_COMMENT_LIKE_MANY_NOTIFICATION") {
    if (!others) return filled(t("notification.comment-like"), who);
    return filled(t("notification.comment-like-by-other-user"), who, t("notification.other", others));
  }
  const text = TEXTS[type]?.();
  return text === undefined ? undefined : filled(text, who);
}
