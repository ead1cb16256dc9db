import { flag, real, text, time, whole } from "../../core/records/fields.ts";
import { Media, Photo } from "../../core/records/media.ts";
import { UserDonator, UserSimple, UserSimpleAllNullable } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { Comment } from "../comment/records.ts";
import { FilterCode } from "../situation/enumerations.ts";
import { Situation } from "../situation/records.ts";

/** The account that receives a donation. */
export const DonationAccount = s.object({
  id: s.string,
  bankCode: s.string,
  bankName: s.string,
  accountNo: s.string,
  accountName: s.string,
});
export type DonationAccount = s.Infer<typeof DonationAccount>;

/** How to pay a donation. */
export const Payment = s.object({
  bankAccount: DonationAccount,
  paymentAmount: real,
  paymentDescription: text,
  vietQrCode: text,
  /** Opens the bank's own app on this transfer. */
  tavrekAppDeepLinkUrl: text,
});
export type Payment = s.Infer<typeof Payment>;

/** What both forms of a campaign have in common. Amounts are dong; without an `endTime` a campaign has no end. */
const shared = {
  id: s.string,
  updatedTime: time,
  endTime: time,
  description: text,
  actualAmount: real,
  paused: flag,
  payment: s.nullish(Payment),
  permalink: text,
  nbDonation: whole,
  nbDonator: whole,
  medias: s.nullish(s.listOf(Media)),
  circumstances: s.nullish(s.listOf(Situation)),
  recentDonators: s.nullish(s.listOf(UserDonator)),
  liked: flag,
  canUpdate: flag,
  canUpdateSyntax: flag,
  saved: flag,
  hidden: flag,
  deleted: flag,
  /** The text that transfers to this campaign begin with. */
  syntax: text,
  urgent: flag,
  categoryName: text,
  categoryId: text,
  lat: real,
  lng: real,
  wardName: text,
  districtName: text,
  provinceName: text,
  address: text,
};

/** A campaign as its own requests give it. */
export const DonateTarget = s.object({
  ...shared,
  createdTime: s.time,
  name: s.string,
  targetAmount: s.number,
  photo: Photo,
  owner: UserSimple,
  status: s.string,
  donator: s.nullish(s.listOf(UserSimpleAllNullable)),
  lastComment: s.nullish(Comment),
  nbComment: whole,
  distributionReportId: text,
  /** How far the signed-in user's own companionship has come. */
  companionStatus: whole,
  /** Companions are accepted without asking the owner. Not every answer tells. */
  autoConfirm: flag,
  enableCompanion: flag,
});
export type DonateTarget = s.Infer<typeof DonateTarget>;

/** A campaign as other records and the map carry it: only the id is certain. */
export const DonateTargetNullable = s.object({
  ...shared,
  createdTime: time,
  name: text,
  targetAmount: real,
  photo: s.nullish(Photo),
  owner: s.nullish(UserSimple),
  status: text,
  autoConfirm: flag,
  companionNumber: whole,
  filterCode: FilterCode,
  count: whole,
});
export type DonateTargetNullable = s.Infer<typeof DonateTargetNullable>;

export const ListDonateTarget = s.object({ list: s.listOf(DonateTarget), nextPageId: text, count: whole });
export type ListDonateTarget = s.Infer<typeof ListDonateTarget>;
