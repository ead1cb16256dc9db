import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { MarkerType } from "../../core/enumerations/situations.ts";
import { Media, Photo } from "../../core/media.ts";
import { UserDonator, UserSimple, UserSimpleAllNullable } from "../../core/users.ts";
import { Comment } from "../comment/records.ts";
import { Situation } from "../situation/records.ts";
import { DonateBankAccountTransaction } from "../statement/records.ts";
import { flag, no, real, text, whole } from "../../core/fields.ts";

/** The account that receives a donation. */
export const DonationAccount = z.object({
  id: z.string(),
  bankCode: z.string(),
  bankName: z.string(),
  accountNo: z.string(),
  accountName: z.string(),
});
export type DonationAccount = z.infer<typeof DonationAccount>;

/** How to pay a donation. */
export const Payment = z.object({
  bankAccount: DonationAccount,
  paymentAmount: real,
  paymentDescription: text,
  vietQrCode: text,
  /** Opens the bank's own app on this transfer. */
  tavrekAppDeepLinkUrl: text,
});
export type Payment = z.infer<typeof Payment>;

/** What both forms of a campaign have in common. Amounts are dong; without an `endTime` a campaign has no end. */
const shared = {
  id: z.string(),
  updatedTime: text,
  endTime: text,
  description: text,
  actualAmount: real,
  paused: flag,
  payment: z.nullish(Payment),
  permalink: text,
  nbDonation: whole,
  nbDonator: whole,
  medias: z.nullish(listOf(Media)),
  circumstances: z.nullish(listOf(Situation)),
  recentDonators: z.nullish(listOf(UserDonator)),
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
export const DonateTarget = z.object({
  ...shared,
  createdTime: z.string(),
  name: z.string(),
  targetAmount: z.number(),
  photo: Photo,
  owner: UserSimple,
  status: z.string(),
  donator: z.nullish(listOf(UserSimpleAllNullable)),
  lastComment: z.nullish(Comment),
  nbComment: orElse(z.int(), 0),
  distributionReportId: text,
  /** How far the signed-in user's own companionship has come. */
  companionStatus: whole,
  /** Companions are accepted without asking the owner. */
  autoConfirm: no,
  enableCompanion: no,
});
export type DonateTarget = z.infer<typeof DonateTarget>;

/** A campaign as other records and the map carry it: only the id is certain. */
export const DonateTargetNullable = z.object({
  ...shared,
  createdTime: text,
  name: text,
  targetAmount: real,
  photo: z.nullish(Photo),
  owner: z.nullish(UserSimple),
  status: text,
  autoConfirm: flag,
  companionNumber: whole,
  filterCode: orElse(MarkerType, "ANOTHER"),
  count: whole,
});
export type DonateTargetNullable = z.infer<typeof DonateTargetNullable>;

export const ListDonateTarget = z.object({ list: listOf(DonateTarget), nextPageId: text, count: whole });
export type ListDonateTarget = z.infer<typeof ListDonateTarget>;

/** Who receives a donation. */
export const DoneeUser = z.object({
  id: z.string(),
  fullname: z.string(),
  username: z.string(),
  profilePhoto: z.nullish(Photo),
  verified: flag,
  followed: flag,
});
export type DoneeUser = z.infer<typeof DoneeUser>;

/** A donation, with how to pay it. */
export const DonateResponse = z.object({
  id: z.string(),
  amount: z.number(),
  message: text,
  /** The donor's name stays hidden. */
  incognito: z.boolean(),
  payment: Payment,
  donateTarget: z.nullish(DonateTarget),
  doneeUser: DoneeUser,
  createdTime: z.string(),
  updatedTime: text,
  status: z.string(),
  code: text,
  transaction: z.nullish(DonateBankAccountTransaction),
  user: z.nullish(UserSimple),
  userName: text,
  description: text,
});
export type DonateResponse = z.infer<typeof DonateResponse>;

/** A donation as notifications carry it. */
export const DonateResponseNullable = z.object({
  id: text,
  amount: real,
  message: text,
  incognito: flag,
  payment: z.nullish(Payment),
  donateTarget: z.nullish(DonateTarget),
  doneeUser: z.nullish(DoneeUser),
  createdTime: text,
  updatedTime: text,
  status: text,
  code: text,
  transaction: z.nullish(DonateBankAccountTransaction),
  user: z.nullish(UserSimple),
  userName: text,
});
export type DonateResponseNullable = z.infer<typeof DonateResponseNullable>;

export const ListDonateResponse = z.object({ list: listOf(DonateResponse), nextPageId: text });
export type ListDonateResponse = z.infer<typeof ListDonateResponse>;

/** A donation in the list of a campaign or a user. */
export const UserDonation = z.object({
  id: z.string(),
  createdTime: z.string(),
  updatedTime: z.string(),
  amount: z.number(),
  message: text,
  donateTarget: z.nullish(DonateTarget),
  user: z.nullish(UserSimple),
  incognito: z.boolean(),
  status: z.string(),
  code: z.string(),
  hiddenDonateMessage: flag,
  /** Shown in place of a hidden message. */
  donateMessageHiddenConfig: text,
  userName: text,
  doneeUser: z.nullish(DoneeUser),
});
export type UserDonation = z.infer<typeof UserDonation>;

export const ListDonation = z.object({ list: listOf(UserDonation), nextPageId: text });
export type ListDonation = z.infer<typeof ListDonation>;

export const ListDonator = z.object({ list: listOf(UserDonator), nextPageId: text });
export type ListDonator = z.infer<typeof ListDonator>;

/** The donors that a campaign or a user puts first. */
export const TopDonator = z.object({
  firstTimeDonator: z.nullish(UserDonator),
  lastTimeDonator: z.nullish(UserDonator),
  mostDonator: z.nullish(UserDonator),
  positiveDonator: z.nullish(UserDonator),
});
export type TopDonator = z.infer<typeof TopDonator>;

/** Words to go with a donation, for who finds none. */
export const Wishes = z.object({ id: z.string(), content: z.string() });
export type Wishes = z.infer<typeof Wishes>;
