import { flag, real, text, whole } from "../../core/records/fields.ts";
import { UserSimple } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTarget } from "../campaign/records.ts";
import { CompanionModel } from "../companion/records.ts";
import { DonateResponseNullable } from "../donation/records.ts";
import { EventModel } from "../event/records.ts";
import { PostInfo } from "../feed/records.ts";
import { MilestoneModel } from "../journey/records.ts";
import { DetailOrderModel, NotificationAT } from "../partner/records.ts";
import { Situation } from "../situation/records.ts";

/** A message that the operator wrote. */
export const GenericNotification = s.object({
  id: s.string,
  message: s.string,
  action: s.string,
  linkUrl: text,
  image: text,
  /** Foreign HTML. */
  content: text,
  quote: text,
  isSend: flag,
});
export type GenericNotification = s.Infer<typeof GenericNotification>;

/** One that can't be read counts as missing: the notification then does without it. */
const carried = <Value>(schema: s.Schema<Value>) => s.lenient(s.nullish(schema));

/** What somebody is told. Its type decides which of the others it carries, what it says and where it leads. */
export const UserNotification = s.object({
  id: s.string,
  type: s.string,
  createdTime: s.time,
  actor: carried(UserSimple),
  genericNotification: carried(GenericNotification),
  read: flag,
  post: carried(PostInfo),
  donateTarget: carried(DonateTarget),
  likeNumber: whole,
  multimediaNumber: whole,
  remainingDay: whole,
  donatedAmount: real,
  donationNumber: whole,
  donateId: text,
  followerNumber: whole,
  willParticipateNumber: whole,
  oldFullname: text,
  donatorNumber: whole,
  user: carried(UserSimple),
  otherActor: carried(UserSimple),
  countOtherPeopleLike: whole,
  event: carried(EventModel),
  milestone: carried(MilestoneModel),
  commentParentId: text,
  commentChildId: text,
  circumstance: carried(Situation),
  donate: carried(DonateResponseNullable),
  zivu2ZirizOrder: carried(DetailOrderModel),
  notificationAT: carried(NotificationAT),
  companion: carried(CompanionModel),
});
export type UserNotification = s.Infer<typeof UserNotification>;

export const ListNotification = s.object({ list: s.listOf(UserNotification), nextPageId: text });
export type ListNotification = s.Infer<typeof ListNotification>;
