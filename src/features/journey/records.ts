import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { Photo } from "../../core/media.ts";
import { UserProfileNullable, UserSimpleAllNullable } from "../../core/users.ts";
import { DonateTarget, DonateTargetNullable } from "../campaign/records.ts";
import { Comment } from "../comment/records.ts";
import { BankAccountTransaction } from "../statement/records.ts";
import { flag, no, text } from "../../core/fields.ts";

const none = orElse(z.int(), 0);
const place = z.nullish(z.number());

/** A dated landmark of somebody's charity work. */
export const MilestoneModel = z.object({
  id: text,
  createdTime: text,
  updatedTime: text,
  /** The moment that it marks. */
  milestoneTime: text,
  donateTarget: z.nullish(DonateTarget),
  owner: z.nullish(UserProfileNullable),
  content: text,
  photo: z.nullish(Photo),
  followed: flag,
  deleted: flag,
  permalink: text,
  name: text,
  slug: text,
  saved: no,
  liked: flag,
  nbLike: none,
  lastComment: z.nullish(Comment),
  nbComment: none,
  bankAccountTransaction: z.nullish(BankAccountTransaction),
});
export type MilestoneModel = z.infer<typeof MilestoneModel>;

/** One stop of a campaign's journey. */
export const CharityJourneyModel = z.object({
  id: text,
  donateTargetId: text,
  title: text,
  address: text,
  startDate: text,
  provinceId: text,
  districtId: text,
  wardId: text,
  updatedTime: text,
  createdDate: text,
  sharedDate: text,
  /** It has been shared to the feed. */
  shared: flag,
  userFollowedJourney: z.nullish(listOf(UserSimpleAllNullable)),
  nbFollowedJourney: none,
  lat: place,
  lng: place,
  owner: z.nullish(UserSimpleAllNullable),
  thumbnail: text,
  description: text,
  liked: flag,
  saved: flag,
  nbLike: none,
  donateTarget: z.nullish(DonateTargetNullable),
  followedJourney: no,
});
export type CharityJourneyModel = z.infer<typeof CharityJourneyModel>;

export const CharityJourneyList = z.object({
  list: orElse(listOf(CharityJourneyModel), []),
  /** How many stops the whole journey has. */
  count: none,
});
export type CharityJourneyList = z.infer<typeof CharityJourneyList>;
