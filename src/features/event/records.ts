import { flag, text, time, whole } from "../../core/records/fields.ts";
import { Photo } from "../../core/records/media.ts";
import { UserProfileNullable } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTarget } from "../campaign/records.ts";
import { Comment } from "../comment/records.ts";
import { CategorySituation } from "../situation/records.ts";
import { BankAccountTransaction } from "../statement/records.ts";

const place = s.nullish(s.number);

/** Carried with events; what the label shows is their `category`. */
export const EventCategory = s.object({
  id: text,
  activeStatus: text,
  createdTime: text,
  updatedTime: text,
  name: text,
  description: text,
  photo: s.nullish(Photo),
  isDisplayHome: flag,
  categoryType: text,
});
export type EventCategory = s.Infer<typeof EventCategory>;

/** Somebody who follows an event or takes part. */
export const UserFollowEventModel = s.object({
  id: s.string,
  createdTime: s.time,
  userId: s.string,
  eventId: s.string,
  user: UserProfileNullable,
});
export type UserFollowEventModel = s.Infer<typeof UserFollowEventModel>;

/** A charity activity that people follow and take part in. */
export const EventModel = s.object({
  id: s.string,
  createdTime: time,
  updatedTime: time,
  startTime: time,
  endTime: time,
  content: text,
  followed: flag,
  deleted: flag,
  permalink: text,
  name: text,
  slug: text,
  lat: place,
  lng: place,
  address: text,
  provinceName: text,
  districtName: text,
  wardName: text,
  photo: s.nullish(Photo),
  eventCategory: s.nullish(EventCategory),
  owner: s.nullish(UserProfileNullable),
  followsTotal: whole,
  nbParticipate: whole,
  follows: s.nullish(s.listOf(UserFollowEventModel)),
  saved: flag,
  liked: flag,
  nbLike: whole,
  lastComment: s.nullish(Comment),
  nbComment: whole,
  donateTarget: s.nullish(DonateTarget),
  bankAccountTransaction: s.nullish(BankAccountTransaction),
  category: s.nullish(CategorySituation),
  /** The signed-in user's answer: "FOLLOW", "WILL_PARTICIPATE", or none. */
  status: text,
  lastComments: s.nullish(s.listOf(Comment)),
});
export type EventModel = s.Infer<typeof EventModel>;
