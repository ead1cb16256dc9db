import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { Media, Photo } from "../../core/media.ts";
import { UserDonator, UserProfileNullable } from "../../core/users.ts";
import { DonateTargetNullable } from "../campaign/records.ts";
import { no, real, text } from "../../core/fields.ts";

/** A campaign that somebody accompanies, as their page lists it. */
export const CampaignCompanionModel = z.object({
  /** The companionship's own id. */
  id: text,
  /** The companion's share of the goal. */
  targetAmount: real,
  donateAmount: real,
  donateTargetName: text,
  ownerName: text,
  endTime: text,
  acceptedTime: text,
  createdTime: text,
  medias: z.nullish(listOf(Media)),
  photo: z.nullish(Photo),
  status: z.nullish(z.int()),
  donateTargetId: text,
  /** The campaign's owner is verified. */
  verified: no,
  paused: no,
  donateTargetStatus: text,
});
export type CampaignCompanionModel = z.infer<typeof CampaignCompanionModel>;

/** Somebody who collects for another's campaign. */
export const CompanionModel = z.object({
  id: text,
  createdTime: text,
  updatedTime: text,
  /** From then on they collect. */
  acceptedTime: text,
  user: z.nullish(UserProfileNullable),
  owner: z.nullish(UserProfileNullable),
  totalTime: real,
  /** Their share of the goal, and what came in through them. */
  targetAmount: real,
  donateAmount: real,
  deleteReason: text,
  cancelReason: text,
  /** As in `typeCompanionValue`. */
  status: z.nullish(z.int()),
  donatedUsers: z.nullish(listOf(UserProfileNullable)),
  nbDonatedUser: z.nullish(z.int()),
  donateTarget: z.nullish(DonateTargetNullable),
  companionNumber: z.nullish(z.int()),
  donateTargetName: text,
  link: text,
  recentDonators: z.nullish(listOf(UserDonator)),
});
export type CompanionModel = z.infer<typeof CompanionModel>;

export const CompanionList = z.object({
  list: orElse(listOf(CompanionModel), []),
  count: z.nullish(z.int()),
});
export type CompanionList = z.infer<typeof CompanionList>;
