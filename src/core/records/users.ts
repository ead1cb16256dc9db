import * as s from "../schema.ts";
import { donorName, flag, no, real, text, time, whole } from "./fields.ts";
import { Photo } from "./media.ts";

/** A linked bank account. */
export const BankAccount = s.object({
  id: s.string,
  bankCode: s.string,
  bankName: s.string,
  accountNo: s.string,
  accountName: s.string,
  accountBalance: real,
  supportTransactionHistory: s.boolean,
  defaultAccount: s.boolean,
  updatedTime: time,
  bankPhoto: text,
});
export type BankAccount = s.Infer<typeof BankAccount>;

/** Of somebody with an incomplete account only that account is missing. */
const bankAccounts = s.listOf(BankAccount);
const defaultBankAccount = s.lenient(s.nullish(BankAccount));

/** A user as most other records carry them. */
export const UserSimple = s.object({
  id: s.string,
  username: text,
  fullname: s.string,
  profilePhoto: s.nullish(Photo),
  /** The signed-in user follows them. */
  followed: flag,
  verified: flag,
  /** Blocked for the signed-in user; their page doesn't open. */
  blocked: flag,
  gender: text,
  incognito: no,
});
export type UserSimple = s.Infer<typeof UserSimple>;

export const UserSimpleWithCountDonateCountLike = s.extend(UserSimple, { countDonate: s.int, countLike: s.int });
export type UserSimpleWithCountDonateCountLike = s.Infer<typeof UserSimpleWithCountDonateCountLike>;

export const UserSimpleAllNullable = s.extend(UserSimple, { id: text, fullname: text });
export type UserSimpleAllNullable = s.Infer<typeof UserSimpleAllNullable>;

/** What both forms of a profile have in common. */
const profile = {
  id: s.string,
  phone: text,
  email: text,
  address: text,
  profilePhoto: s.nullish(Photo),
  bannerPhoto: s.nullish(Photo),
  gender: text,
  dateOfBirth: text,
  username: text,
  /** The ways to sign in that are linked to the account, as in `SocialProvier`. */
  authenticationMethods: s.nullish(s.array(s.string)),
  defaultBankAccount,
  autoMapTransactionDonateTarget: flag,
  vietQrCode: text,
  permalink: text,
  framePhoto: text,
  isHadDonate: flag,
  redCrossLevel: whole,
};

/** The signed-in user's own profile. */
export const UserProfile = s.object({
  ...profile,
  fullname: s.string,
  verified: s.boolean,
  bankAccounts,
  enableDonate: s.boolean,
  defaultProfilePhoto: s.boolean,
  defaultBannerPhoto: s.boolean,
  autoOffDonateTarget: s.boolean,
  showFrame: s.boolean,
  adminChat: flag,
  representative: text,
  fieldOfActivity: text,
  website: text,
  facebook: text,
  youtube: text,
  tiktok: text,
  contactEmail: text,
  /** 2 is an organisation, anything else a person. */
  userType: whole,
  features: s.nullish(s.array(s.string)),
});
export type UserProfile = s.Infer<typeof UserProfile>;

/** A user as campaigns, events, milestones and journeys carry their owner: only the id is certain. */
export const UserProfileNullable = s.object({
  ...profile,
  fullname: text,
  verified: flag,
  bankAccounts: s.nullish(bankAccounts),
  enableDonate: flag,
  defaultProfilePhoto: flag,
  defaultBannerPhoto: flag,
  autoOffDonateTarget: flag,
  showFrame: flag,
  followed: flag,
  blocked: flag,
  createdTime: s.lenient(time),
  totalDonate: whole,
  totalDonator: whole,
  receivedMoney: real,
  notedMoney: real,
  incognito: no,
  totalDonatedAmount: real,
  donatedNumber: whole,
  countDonate: whole,
  reward: real,
  totalMoney: real,
  totalOrg: whole,
  rank: whole,
});
export type UserProfileNullable = s.Infer<typeof UserProfileNullable>;

const SentDonator = s.object({
  user: s.nullish(UserSimple),
  amount: real,
  userName: donorName,
  incognito: no,
});
export type UserDonator = s.Infer<typeof SentDonator>;

/**
 * Who gives anonymously has neither name nor photo anywhere in the app, whatever was sent. Who isn't signed in may have
 * left the name empty.
 */
export const withoutTrace = <Sent extends Pick<UserDonator, "user" | "userName" | "incognito">>(sent: Sent): Sent =>
  sent.incognito || sent.user?.incognito
    ? { ...sent, incognito: true, user: null, userName: null }
    : { ...sent, userName: sent.userName?.trim() ? sent.userName : null };

/** A recent donor. */
export const UserDonator = s.converted(SentDonator, withoutTrace<UserDonator>, (donator) => donator);

/** What a user's page shows of them. */
export const UserFullProfile = s.object({
  id: s.string,
  fullname: s.string,
  username: s.string,
  profilePhoto: s.nullish(Photo),
  bannerPhoto: s.nullish(Photo),
  verified: s.boolean,
  nbDonator: s.orElse(s.int, 0),
  nbDonation: whole,
  nbFollower: s.orElse(s.int, 0),
  nbLike: s.orElse(s.int, 0),
  facebookUrl: text,
  youtubeUrl: text,
  twitterUrl: text,
  instagramUrl: text,
  tiktokUrl: text,
  website: text,
  phone: text,
  contactEmail: text,
  biography: text,
  followed: s.boolean,
  blocked: s.boolean,
  showFrame: s.boolean,
  framePhoto: text,
  permalink: text,
  recentDonators: s.nullish(s.listOf(UserDonator)),
  bankAccounts,
  defaultBankAccount,
  enableDonate: s.boolean,
  nbPost: whole,
  defaultProfilePhoto: s.boolean,
  defaultBannerPhoto: s.boolean,
  /** 2 is a deleted account. */
  activeStatus: whole,
  redCrossLevel: whole,
  userType: whole,
});
export type UserFullProfile = s.Infer<typeof UserFullProfile>;

export const ListUserSimple = s.object({
  list: s.listOf(UserSimple),
  count: whole,
  nextPageId: text,
});
export type ListUserSimple = s.Infer<typeof ListUserSimple>;

export const ListUserSimpleWithCountDonateCountLike = s.object({
  list: s.listOf(UserSimpleWithCountDonateCountLike),
  count: whole,
  nextPageId: text,
});

/** One row of a ranking. */
export const UserRanking = s.object({
  id: s.string,
  fullname: s.string,
  username: s.string,
  profilePhoto: s.nullish(Photo),
  score: s.number,
  ranking: s.int,
  nbFollower: whole,
  nbLike: whole,
  /** The row is the signed-in user's own. */
  me: s.boolean,
  blocked: flag,
});
export type UserRanking = s.Infer<typeof UserRanking>;

export const ListUserRanking = s.object({ list: s.listOf(UserRanking), nextPageId: text });

/** One user of the home screen's strip of popular accounts. */
export const PopularUserInfo = s.object({
  id: s.string,
  fullname: s.string,
  username: s.string,
  profilePhoto: s.nullish(Photo),
  followed: flag,
  enableDonate: flag,
  verified: flag,
  blocked: flag,
});
export type PopularUserInfo = s.Infer<typeof PopularUserInfo>;

/** The signed-in user as other records carry their people. */
export function toUserSimple({ id, username, fullname, profilePhoto, verified, gender }: UserProfile): UserSimple {
  const self = { followed: false, blocked: false, incognito: false };
  return { id, username, fullname, profilePhoto, verified, gender, ...self };
}
