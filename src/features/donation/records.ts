import { donorName, flag, real, text, time } from "../../core/records/fields.ts";
import { Photo } from "../../core/records/media.ts";
import { UserDonator, UserSimple, withoutTrace } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTarget, Payment } from "../campaign/records.ts";
import { DonateBankAccountTransaction } from "../statement/records.ts";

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

/** Whether the receiver keeps a donation's message from others. */
const hiding = {
  hiddenDonateMessage: flag,
  /** Shown in place of a hidden message. */
  donateMessageHiddenConfig: text,
};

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
  userName: donorName,
  description: text,
  ...hiding,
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
  userName: donorName,
});
export type DonateResponseNullable = s.Infer<typeof DonateResponseNullable>;

export const ListDonateResponse = s.object({ list: s.listOf(DonateResponse), nextPageId: text });
export type ListDonateResponse = s.Infer<typeof ListDonateResponse>;

const SentDonation = s.object({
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
  ...hiding,
  userName: donorName,
  doneeUser: s.nullish(DoneeUser),
});
export type UserDonation = s.Infer<typeof SentDonation>;

/** A donation in the list of a campaign or a user. */
export const UserDonation = s.converted(SentDonation, withoutTrace<UserDonation>, (donation) => donation);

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
