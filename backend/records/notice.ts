import type { Notice } from "../data/notices.ts";
import { serverTime } from "../data/times.ts";
import { userRecord } from "../records.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { eventRecord } from "./event.ts";
import { milestoneRecord } from "./milestone.ts";
import { postRecord } from "./post.ts";

/** Messages that the operator wrote. */
export const GENERICS = [
  {
    id: "generic-1",
    message: "Sao kê nay đã có thể xem theo từng ngày.",
    action: "Xem ngay",
    linkUrl: "https://example.org/sao-ke-theo-ngay",
    content: "Chọn một ngày trên lịch để xem mọi khoản thu, chi của ngày đó. Bạn có thể tải về để đối chiếu.",
    quote: "Từng đồng một.",
    isSend: true,
  },
];

export function noticeRecord(who: Reader, { id, created, data, read }: Notice) {
  const { world, viewer } = who;
  const find = <Thing extends { id: string }>(things: readonly Thing[], thingId: string | undefined) =>
    thingId ? things.find((each) => each.id === thingId) : undefined;
  const actor = world.person(data.userId ?? "");
  const post = find(visible(who, "post"), data.postId);
  const campaign = find(visible(who, "donate-target"), data.donateTargetId);
  const event = find(visible(who, "event"), data.eventId);
  const milestone = find(visible(who, "milestone"), data.milestoneId);
  const number = (text: string | undefined) => (text ? Number(text) : null);
  return {
    id,
    type: data.type,
    createdTime: serverTime(created),
    read,
    actor: actor ? userRecord(world, viewer, actor) : null,
    genericNotification: find(GENERICS, data.genericNotificationId) ?? null,
    post: post ? postRecord(who, post) : null,
    donateTarget: campaign ? shortCampaignRecord(who, campaign) : null,
    event: event ? eventRecord(who, event) : null,
    milestone: milestone ? milestoneRecord(who, milestone) : null,
    donateId: data.donateId ?? null,
    commentParentId: data.parentCommentId ?? data.commentId ?? null,
    commentChildId: data.parentCommentId ? data.commentId : null,
    likeNumber: number(data.likeNumber),
    followerNumber: number(data.followerNumber),
    multimediaNumber: number(data.multimediaNumber),
    donatedAmount: number(data.donatedAmount),
  };
}
