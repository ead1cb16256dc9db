import { companionsOf } from "../data/companions.ts";
import type { Notice } from "../data/notices.ts";
import { serverTime } from "../data/times.ts";
import { findGiven } from "../money/given.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { companionNumber, shortCampaignRecord } from "./campaign.ts";
import { companionRecord } from "./companion.ts";
import { eventRecord } from "./event.ts";
import { giftRecord } from "./gift.ts";
import { milestoneRecord } from "./milestone.ts";
import { userRecord } from "./person.ts";
import { photo } from "./photo.ts";
import { postRecord } from "./post.ts";
import { situationRecord } from "./situation.ts";

/** Messages that the operator wrote. */
export const GENERICS = [
  {
    id: "generic-1",
    message: "Sao kê nay đã có thể xem theo từng ngày.",
    action: "Xem ngay",
    linkUrl: "https://example.org/sao-ke-theo-ngay",
    content:
      '<p>Chọn một ngày trên lịch để xem <b>mọi khoản thu, chi</b> của ngày đó.</p><ul><li>Tải về để đối chiếu</li><li>Gửi cho người ủng hộ</li></ul><p><a href="https://example.org/sao-ke-theo-ngay">Xem hướng dẫn</a></p>',
    quote: "Từng đồng một.",
    isSend: true,
  },
];

/** What people bought at the partner's, as notifications tell it. */
function orderRecord({ world, site }: Reader, id: string | undefined) {
  const order = world.orders.find((each) => each.id === id);
  if (!order) return null;
  const { value, reward, merchant, orderId, saleTime } = order;
  const picture = new URL(photo(order.id).small.url, site).href;
  return { id, value, reward, merchant, orderId, saleTime: new Date(saleTime).toISOString(), photo: picture };
}

export function noticeRecord(who: Reader, { id, created, data, read }: Notice) {
  const { world, viewer } = who;
  const find = <Thing extends { id: string }>(things: () => readonly Thing[], thingId: string | undefined) =>
    thingId ? things().find((each) => each.id === thingId) : undefined;
  const person = (personId: string | undefined) => {
    const found = personId ? world.person(personId) : undefined;
    return found ? userRecord(world, viewer, found) : null;
  };
  const post = find(() => visible(who, "post"), data.postId);
  const campaign = find(() => visible(who, "donate-target"), data.donateTargetId);
  const event = find(() => visible(who, "event"), data.eventId);
  const milestone = find(() => visible(who, "milestone"), data.milestoneId);
  const situation = find(() => visible(who, "circumstance"), data.circumstanceId);
  const companion = campaign && find(() => companionsOf(campaign), data.companionId);
  // As they were when somebody was told.
  const reasons = { cancelReason: data.cancelReason ?? null, deleteReason: data.deleteReason ?? null };
  const toldNumber = data.companionNumber ? Number(data.companionNumber) : undefined;
  const number = (text: string | undefined) => (text ? Number(text) : null);
  return {
    id,
    type: data.type,
    createdTime: serverTime(created),
    read,
    actor: person(data.userId),
    user: person(data.ownerId),
    otherActor: person(data.otherUserId),
    genericNotification: find(() => GENERICS, data.genericNotificationId) ?? null,
    post: post ? postRecord(who, post) : null,
    donateTarget: campaign ? shortCampaignRecord(who, campaign) : null,
    event: event ? eventRecord(who, event) : null,
    milestone: milestone ? milestoneRecord(who, milestone) : null,
    circumstance: situation ? situationRecord(who, situation) : null,
    donateId: data.donateId ?? null,
    donate: data.donateCode ? giftRecord(who, findGiven(world, data.donateId!)) : null,
    commentParentId: data.parentCommentId ?? data.commentId ?? null,
    commentChildId: data.parentCommentId ? data.commentId : null,
    companion:
      campaign && companion
        ? {
            ...companionRecord(who, campaign, companion),
            companionNumber: toldNumber ?? companionNumber(campaign),
            ...reasons,
          }
        : null,
    zivu2ZirizOrder: orderRecord(who, data.orderId),
    notificationAT: data.orderCode
      ? {
          userId: data.userId,
          userName: data.userName,
          path: data.path,
          orderCode: data.orderCode,
          orderAmount: number(data.orderAmount),
          organizationName: data.organizationName,
          campaignName: data.campaignName,
        }
      : null,
    oldFullname: data.oldFullname ?? null,
    likeNumber: number(data.likeNumber),
    countOtherPeopleLike: number(data.countOtherPeopleLike),
    followerNumber: number(data.followerNumber),
    willParticipateNumber: number(data.willParticipateNumber),
    multimediaNumber: number(data.multimediaNumber),
    donatorNumber: number(data.donatorNumber),
    donationNumber: number(data.donationNumber),
    donatedAmount: number(data.donatedAmount),
    remainingDay: number(data.remainingDay),
  };
}
