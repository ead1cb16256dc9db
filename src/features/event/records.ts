import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { Photo } from "../../core/media.ts";
import { UserProfileNullable } from "../../core/users.ts";
import { DonateTarget } from "../campaign/records.ts";
import { Comment } from "../comment/records.ts";
import { CategorySituation } from "../situation/records.ts";
import { BankAccountTransaction } from "../statement/records.ts";
import { flag, no, text } from "../../core/fields.ts";

const none = orElse(z.int(), 0);
const place = z.nullish(z.number());

/** Carried with events; what the label shows is their `category`. */
export const EventCategory = z.object({
  id: text,
  activeStatus: text,
  createdTime: text,
  updatedTime: text,
  name: text,
  description: text,
  photo: z.nullish(Photo),
  isDisplayHome: flag,
  categoryType: text,
});
export type EventCategory = z.infer<typeof EventCategory>;

/** Somebody who follows an event or takes part. */
export const UserFollowEventModel = z.object({
  id: z.string(),
  createdTime: z.string(),
  userId: z.string(),
  eventId: z.string(),
  user: UserProfileNullable,
});
export type UserFollowEventModel = z.infer<typeof UserFollowEventModel>;

/** A charity activity that people follow and take part in. */
export const EventModel = z.object({
  id: text,
  createdTime: text,
  updatedTime: text,
  startTime: text,
  endTime: text,
  content: text,
  followed: no,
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
  photo: z.nullish(Photo),
  eventCategory: z.nullish(EventCategory),
  owner: z.nullish(UserProfileNullable),
  followsTotal: none,
  nbParticipate: none,
  follows: orElse(listOf(UserFollowEventModel), []),
  saved: no,
  liked: flag,
  nbLike: none,
  lastComment: z.nullish(Comment),
  nbComment: none,
  donateTarget: z.nullish(DonateTarget),
  bankAccountTransaction: z.nullish(BankAccountTransaction),
  category: z.nullish(CategorySituation),
  /** The signed-in user's answer: "FOLLOW", "WILL_PARTICIPATE", or none. */
  status: text,
  lastComments: orElse(listOf(Comment), []),
});
export type EventModel = z.infer<typeof EventModel>;
