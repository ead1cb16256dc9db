import { no, real, text, time } from "../../core/records/fields.ts";
import { Media, Photo } from "../../core/records/media.ts";
import { UserDonator, UserProfileNullable } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTargetNullable } from "../campaign/records.ts";

/** A campaign that somebody accompanies, as their page lists it. */
export const CampaignCompanionModel = s.object({
  /** The companionship's own id. */
  id: s.string,
  /** The companion's share of the goal. */
  targetAmount: real,
  donateAmount: real,
  donateTargetName: text,
  ownerName: text,
  endTime: time,
  acceptedTime: time,
  createdTime: time,
  medias: s.nullish(s.listOf(Media)),
  photo: s.nullish(Photo),
  status: s.nullish(s.int),
  donateTargetId: text,
  /** The campaign's owner is verified. */
  verified: no,
  paused: no,
  donateTargetStatus: text,
});
export type CampaignCompanionModel = s.Infer<typeof CampaignCompanionModel>;

/** Somebody who collects for another's campaign. */
export const CompanionModel = s.object({
  id: s.string,
  createdTime: time,
  updatedTime: time,
  /** From then on they collect. */
  acceptedTime: time,
  user: s.nullish(UserProfileNullable),
  owner: s.nullish(UserProfileNullable),
  totalTime: real,
  /** Their share of the goal, and what came in through them. */
  targetAmount: real,
  donateAmount: real,
  deleteReason: text,
  cancelReason: text,
  /** As in `typeCompanionValue`. */
  status: s.nullish(s.int),
  donatedUsers: s.nullish(s.listOf(UserProfileNullable)),
  nbDonatedUser: s.nullish(s.int),
  donateTarget: s.nullish(DonateTargetNullable),
  companionNumber: s.nullish(s.int),
  donateTargetName: text,
  link: text,
  recentDonators: s.nullish(s.listOf(UserDonator)),
});
export type CompanionModel = s.Infer<typeof CompanionModel>;

export const CompanionList = s.object({
  list: s.orElse(s.listOf(CompanionModel), []),
  count: s.nullish(s.int),
});
export type CompanionList = s.Infer<typeof CompanionList>;

/** How many wait, collect and have finished. */
export const CountCompanionResponse = s.object({
  waiting: s.orElse(s.int, 0),
  inProgress: s.orElse(s.int, 0),
  finish: s.orElse(s.int, 0),
});
export type CountCompanionResponse = s.Infer<typeof CountCompanionResponse>;
