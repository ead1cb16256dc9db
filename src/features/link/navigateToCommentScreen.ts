import { navigator } from "../../core/navigation/navigator.ts";
import { tellGone } from "../../widgets/dialogs/tellGone.ts";
import { openCommentScreen, type CommentForFeedType } from "../comment/routes.ts";
import { unsentComments } from "../comment/unsentComments.ts";

/** The kinds of notification that lead to comments. */
export const CommentTypeList: readonly string[] = [
  "ACTIVITY_COMMENT_POST_NOTIFICATION",
  "ACTIVITY_COMMENT_MILESTONE_NOTIFICATION",
  "ACTIVITY_COMMENT_EVENT_NOTIFICATION",
  "ACTIVITY_COMMENT_DONATE_TARGET_NOTIFICATION",
  "ACTIVITY_REP_COMMENT_POST_NOTIFICATION_FOR_OWNER",
  "ACTIVITY_REP_COMMENT_DONATE_TARGET_NOTIFICATION_FOR_OWNER",
  "ACTIVITY_REP_COMMENT_EVENT_NOTIFICATION_FOR_OWNER",
  "ACTIVITY_REP_COMMENT_MILESTONE_NOTIFICATION_FOR_OWNER",
  "ACTIVITY_COMMENT_REPLIES_NOTIFICATION",
  "ACTIVITY_FOR_USERS_REPLIES_COMMENT_NOTIFICATION",
  "ACTIVITY_COMMENT_LIKE_NOTIFICATION",
  "ACTIVITY_COMMENT_LIKE_MANY_NOTIFICATION",
  "ACTIVITY_COMMENT_CIRCUMSTANCE_NOTIFICATION",
  "ACTIVITY_REP_COMMENT_CIRCUMSTANCE_NOTIFICATION_FOR_OWNER",
];

type Id = string | null | undefined;

/** What a notification names: a comment, the one that it answers, and what both are on. */
export interface NotifiedComment {
  readonly commentId?: Id;
  readonly parentCommentId?: Id;
  readonly postId?: Id;
  readonly donateTargetId?: Id;
  readonly eventId?: Id;
  readonly milestoneId?: Id;
  readonly circumstanceId?: Id;
  /** Whose thing it is. */
  readonly ownerName?: Id;
}

/**
 * Opens the comments around one that somebody was told of. They take the place of other comments,
 * unless the user is writing one there.
 */
export function navigateToCommentScreen(told: NotifiedComment): void {
  // Where several are named, the last one counts.
  const owners: readonly (readonly [CommentForFeedType, Id])[] = [
    ["POST", told.postId],
    ["TARGET", told.donateTargetId],
    ["EVENT", told.eventId],
    ["MILESTONE", told.milestoneId],
    ["SITUATION", told.circumstanceId],
  ];
  const [type, id] = owners.findLast(([, each]) => each) ?? [];
  if (!type || !id) {
    tellGone(); // it was deleted since
    return;
  }
  const thread = {
    type,
    id,
    currentCommentId: told.commentId || undefined,
    parentCommentId: told.parentCommentId || undefined,
  };
  const name = openCommentScreen.routeName;
  if (navigator.topPage?.name === name && unsentComments.size === 0)
    navigator.replace(openCommentScreen.element(thread), { name });
  else void openCommentScreen({ ...thread, isFromNotification: true, ownerName: told.ownerName || undefined });
}
