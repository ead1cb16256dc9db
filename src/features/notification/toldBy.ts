import type { Told } from "../link/notified.ts";
import type { UserNotification } from "./records.ts";

/** Of several things that a notification is about, the last one counts. */
function ownerOf({ post, donateTarget, event, milestone, circumstance }: UserNotification): string | undefined {
  const owners = [post?.owner, donateTarget?.owner, event?.owner, milestone?.owner].map((owner) => owner?.fullname);
  return [...owners, circumstance?.createdBy].findLast((name) => name) ?? undefined;
}

/** What a notification of the list tells, under the keys of a pushed message. */
export function toldBy(notification: UserNotification, bankAccountId: string | undefined): Told {
  const { type, notificationAT: partner, companion, donateTarget } = notification;
  const { commentChildId: child, commentParentId: parent } = notification;
  const known = {
    type,
    genericNotificationId: notification.genericNotification?.id,
    postId: notification.post?.id,
    donateTargetId: companion ? companion.donateTarget?.id : donateTarget?.id,
    eventId: notification.event?.id,
    milestoneId: notification.milestone?.id,
    circumstanceId: notification.circumstance?.id,
    commentId: child || parent,
    parentCommentId: child ? parent : undefined,
    ownerFullname: ownerOf(notification),
    // The partner signs in whom this names: nobody else may stand in for them.
    userId: type.startsWith("AT_") ? partner?.userId : notification.actor?.id,
    userName: partner?.userName,
    path: partner?.path,
    donateId: notification.donateId,
    bankAccountId,
    orderId: notification.zivu2ZirizOrder?.id,
    ownerName: donateTarget?.owner.fullname,
    donateTargetName: companion?.donateTarget?.name ?? companion?.donateTargetName,
    cancelReason: companion?.cancelReason,
    deleteReason: companion?.deleteReason,
  };
  return Object.fromEntries(Object.entries(known).map(([key, value]) => [key, value ?? undefined]));
}
