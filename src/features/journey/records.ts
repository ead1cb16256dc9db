import { flag, text, time, whole } from "../../core/records/fields.ts";
import { Photo } from "../../core/records/media.ts";
import { UserProfileNullable, UserSimpleAllNullable } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTarget, DonateTargetNullable } from "../campaign/records.ts";
import { Comment } from "../comment/records.ts";
import { BankAccountTransaction } from "../statement/records.ts";

const none = s.orElse(s.int, 0);
const place = s.nullish(s.number);

/** A dated landmark of somebody's charity work. */
export const MilestoneModel = s.object({
  id: s.string,
  createdTime: time,
  updatedTime: time,
  /** The moment that it marks. */
  milestoneTime: time,
  donateTarget: s.nullish(DonateTarget),
  owner: s.nullish(UserProfileNullable),
  content: text,
  photo: s.nullish(Photo),
  followed: flag,
  deleted: flag,
  permalink: text,
  name: text,
  slug: text,
  saved: flag,
  liked: flag,
  nbLike: whole,
  lastComment: s.nullish(Comment),
  nbComment: whole,
  bankAccountTransaction: s.nullish(BankAccountTransaction),
});
export type MilestoneModel = s.Infer<typeof MilestoneModel>;

/** One stop of a campaign's journey. */
export const CharityJourneyModel = s.object({
  id: s.string,
  donateTargetId: text,
  title: text,
  address: text,
  startDate: time,
  provinceId: text,
  districtId: text,
  wardId: text,
  updatedTime: time,
  createdDate: time,
  sharedDate: time,
  /** It has been shared to the feed. */
  shared: flag,
  userFollowedJourney: s.nullish(s.listOf(UserSimpleAllNullable)),
  nbFollowedJourney: whole,
  lat: place,
  lng: place,
  owner: s.nullish(UserSimpleAllNullable),
  thumbnail: text,
  description: text,
  liked: flag,
  saved: flag,
  nbLike: whole,
  donateTarget: s.nullish(DonateTargetNullable),
  followedJourney: flag,
});
export type CharityJourneyModel = s.Infer<typeof CharityJourneyModel>;

export const CharityJourneyList = s.object({
  list: s.orElse(s.listOf(CharityJourneyModel), []),
  /** How many stops the whole journey has. */
  count: none,
});
export type CharityJourneyList = s.Infer<typeof CharityJourneyList>;
