import * as s from "../../core/schema.ts";
import { FilterCode } from "../../core/enumerations/situations.ts";
import { Media, Photo } from "../../core/media.ts";
import { UserDonator, UserSimple, UserSimpleAllNullable } from "../../core/users.ts";
import { Comment } from "../comment/records.ts";
import { Situation } from "../situation/records.ts";
import { DonateBankAccountTransaction } from "../statement/records.ts";
import { flag, no, real, text, time, whole } from "../../core/fields.ts";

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
  liked: no,
  canUpdate: flag,
  canUpdateSyntax: flag,
  saved: no,
  hidden: flag,
  deleted: flag,
  /** The text that transfers to this campaign begin with. */
  syntax: text,
  urgent: no,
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
  nbComment: s.orElse(s.int, 0),
  distributionReportId: text,
  /** How far the signed-in user's own companionship has come. */
  companionStatus: whole,
  /** Companions are accepted without asking the owner. */
  autoConfirm: no,
  enableCompanion: no,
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

/** Who receives a donation. */
export const DoneeUser = s.object({
  id: s.string,
  fullname: s.string,
  username: s.string,
  profilePhoto: s.nullish(Photo),
  verified: flag,
  followed: flag,
});
export type DoneeUser = s.Infer<typeof DoneeUser>;

/** A donation, with how to pay it. */
export const DonateResponse = s.object({
  id: s.string,
  amount: s.number,
  message: text,
  /** The donor's name stays hidden. */
  incognito: s.boolean,
  payment: Payment,
  donateTarget: s.nullish(DonateTarget),
  doneeUser: DoneeUser,
  createdTime: s.time,
  updatedTime: time,
  status: s.string,
  code: text,
  transaction: s.nullish(DonateBankAccountTransaction),
  user: s.nullish(UserSimple),
  userName: text,
  description: text,
});
export type DonateResponse = s.Infer<typeof DonateResponse>;

/** A donation as notifications carry it. */
export const DonateResponseNullable = s.object({
  id: text,
  amount: real,
  message: text,
  incognito: flag,
  payment: s.nullish(Payment),
  donateTarget: s.nullish(DonateTarget),
  doneeUser: s.nullish(DoneeUser),
  createdTime: time,
  updatedTime: time,
  status: text,
  code: text,
  transaction: s.nullish(DonateBankAccountTransaction),
  user: s.nullish(UserSimple),
  userName: text,
});
export type DonateResponseNullable = s.Infer<typeof DonateResponseNullable>;

export const ListDonateResponse = s.object({ list: s.listOf(DonateResponse), nextPageId: text });
export type ListDonateResponse = s.Infer<typeof ListDonateResponse>;

/** A donation in the list of a campaign or a user. */
export const UserDonation = s.object({
  id: s.string,
  createdTime: s.time,
  updatedTime: s.time,
  amount: s.number,
  message: text,
  donateTarget: s.nullish(DonateTarget),
  user: s.nullish(UserSimple),
  incognito: s.boolean,
  status: s.string,
  code: s.string,
  hiddenDonateMessage: flag,
  /** Shown in place of a hidden message. */
  donateMessageHiddenConfig: text,
  userName: text,
  doneeUser: s.nullish(DoneeUser),
});
export type UserDonation = s.Infer<typeof UserDonation>;

export const ListDonation = s.object({ list: s.listOf(UserDonation), nextPageId: text });
export type ListDonation = s.Infer<typeof ListDonation>;

export const ListDonator = s.object({ list: s.listOf(UserDonator), nextPageId: text });
export type ListDonator = s.Infer<typeof ListDonator>;

/** The donors that a campaign or a user puts first. */
export const TopDonator = s.object({
  firstTimeDonator: s.nullish(UserDonator),
  lastTimeDonator: s.nullish(UserDonator),
  mostDonator: s.nullish(UserDonator),
  positiveDonator: s.nullish(UserDonator),
});
export type TopDonator = s.Infer<typeof TopDonator>;

/** Words to go with a donation, for who finds none. */
export const Wishes = s.object({ id: s.string, content: s.string });
export type Wishes = s.Infer<typeof Wishes>;
