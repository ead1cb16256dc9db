import { companionsOf } from "../data/companions.ts";
import { paidGifts } from "../data/gifts.ts";
import type { Notice } from "../data/notices.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { companionNumber, shortCampaignRecord, sumOf } from "./campaign.ts";
import { companionRecord } from "./companion.ts";
import { shortEventRecord } from "./event.ts";
import { shortMilestoneRecord } from "./milestone.ts";
import { namedUserRecord } from "./person.ts";
import { photo } from "./photo.ts";
import { shortPostRecord } from "./post.ts";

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
  const { world } = who;
  const find = <Thing extends { id: string }>(things: () => readonly Thing[], thingId: string | undefined) =>
    thingId ? things().find((each) => each.id === thingId) : undefined;
  const person = (personId: string | undefined) => {
    const found = personId ? world.person(personId) : undefined;
    return found ? { ...namedUserRecord(found), gender: found.details.gender ?? null } : null;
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
    post: post ? shortPostRecord(who, post) : null,
    donateTarget: campaign ? { ...shortCampaignRecord(campaign), actualAmount: sumOf(paidGifts(campaign)) } : null,
    event: event ? shortEventRecord(event) : null,
    milestone: milestone ? shortMilestoneRecord(milestone) : null,
    circumstance: situation ? { id: situation.id, createdBy: situation.owner.fullname } : null,
    donateId: data.donateId ?? null,
    donate: data.donateCode ? { id: data.donateId, code: data.donateCode } : null,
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
