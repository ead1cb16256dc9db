import * as z from "zod/mini";
import { listOf, orElse } from "./decode.ts";
import { Photo } from "./media.ts";
import { flag, no, real, text, whole } from "./fields.ts";

/** A linked bank account. */
export const BankAccount = z.object({
  id: z.string(),
  bankCode: z.string(),
  bankName: z.string(),
  accountNo: z.string(),
  accountName: z.string(),
  accountBalance: real,
  supportTransactionHistory: z.boolean(),
  defaultAccount: z.boolean(),
  updatedTime: text,
  bankPhoto: text,
});
export type BankAccount = z.infer<typeof BankAccount>;

/** A user as most other records carry them. */
export const UserSimple = z.object({
  id: z.string(),
  username: text,
  fullname: z.string(),
  profilePhoto: z.nullish(Photo),
  /** The signed-in user follows them. */
  followed: no,
  verified: no,
  /** Blocked for the signed-in user; their page doesn't open. */
  blocked: no,
  gender: text,
  incognito: no,
});
export type UserSimple = z.infer<typeof UserSimple>;

export const UserSimpleWithCountDonateCountLike = z.extend(UserSimple, { countDonate: z.int(), countLike: z.int() });
export type UserSimpleWithCountDonateCountLike = z.infer<typeof UserSimpleWithCountDonateCountLike>;

export const UserSimpleAllNullable = z.extend(UserSimple, { id: text, fullname: text });
export type UserSimpleAllNullable = z.infer<typeof UserSimpleAllNullable>;

/** The signed-in user's own profile. */
export const UserProfile = z.object({
  id: z.string(),
  fullname: z.string(),
  phone: text,
  email: text,
  address: text,
  profilePhoto: z.nullish(Photo),
  bannerPhoto: z.nullish(Photo),
  gender: text,
  dateOfBirth: text,
  username: text,
  /** The ways to sign in that are linked to the account, as in `SocialProvier`. */
  authenticationMethods: z.nullish(z.array(z.string())),
  verified: z.boolean(),
  bankAccounts: z.array(BankAccount),
  defaultBankAccount: z.nullish(BankAccount),
  enableDonate: z.boolean(),
  defaultProfilePhoto: z.boolean(),
  defaultBannerPhoto: z.boolean(),
  autoOffDonateTarget: z.boolean(),
  autoMapTransactionDonateTarget: flag,
  vietQrCode: text,
  permalink: text,
  showFrame: z.boolean(),
  framePhoto: text,
  isHadDonate: flag,
  adminChat: flag,
  representative: text,
  fieldOfActivity: text,
  website: text,
  facebook: text,
  youtube: text,
  tiktok: text,
  contactEmail: text,
  redCrossLevel: whole,
  /** 2 is an organisation, anything else a person. */
  userType: whole,
  features: z.nullish(z.array(z.string())),
});
export type UserProfile = z.infer<typeof UserProfile>;

/** A user as campaigns, events, milestones and journeys carry their owner. */
export const UserProfileNullable = z.object({
  id: z.string(),
  fullname: text,
  phone: text,
  email: text,
  address: text,
  profilePhoto: z.nullish(Photo),
  bannerPhoto: z.nullish(Photo),
  gender: text,
  dateOfBirth: text,
  username: text,
  authenticationMethods: z.nullish(z.array(z.string())),
  verified: flag,
  bankAccounts: z.nullish(z.array(BankAccount)),
  defaultBankAccount: z.nullish(BankAccount),
  enableDonate: flag,
  defaultProfilePhoto: flag,
  defaultBannerPhoto: flag,
  autoOffDonateTarget: flag,
  autoMapTransactionDonateTarget: flag,
  vietQrCode: text,
  permalink: text,
  showFrame: flag,
  framePhoto: text,
  isHadDonate: flag,
  followed: flag,
  blocked: flag,
  createdTime: text,
  totalDonate: whole,
  totalDonator: whole,
  receivedMoney: real,
  notedMoney: real,
  incognito: no,
  redCrossLevel: whole,
  totalDonatedAmount: real,
  donatedNumber: whole,
  countDonate: whole,
  reward: real,
  totalMoney: real,
  totalOrg: whole,
  rank: whole,
});
export type UserProfileNullable = z.infer<typeof UserProfileNullable>;

const SentDonator = z.object({
  user: z.nullish(UserSimple),
  amount: real,
  userName: text,
  incognito: no,
});
export type UserDonator = z.infer<typeof SentDonator>;

/** A recent donor. Who gives anonymously has neither name nor photo anywhere in the app, whatever was sent. */
export const UserDonator = z.codec(SentDonator, z.custom<UserDonator>(), {
  decode: (sent) =>
    sent.incognito || sent.user?.incognito ? { ...sent, incognito: true, user: null, userName: null } : sent,
  encode: (donator) => donator,
});

/** What a user's page shows of them. */
export const UserFullProfile = z.object({
  id: z.string(),
  fullname: z.string(),
  username: z.string(),
  profilePhoto: z.nullish(Photo),
  bannerPhoto: z.nullish(Photo),
  verified: z.boolean(),
  nbDonator: orElse(z.int(), 0),
  nbDonation: whole,
  nbFollower: orElse(z.int(), 0),
  nbLike: orElse(z.int(), 0),
  facebookUrl: text,
  youtubeUrl: text,
  twitterUrl: text,
  instagramUrl: text,
  tiktokUrl: text,
  website: text,
  phone: text,
  contactEmail: text,
  biography: text,
  followed: z.boolean(),
  blocked: z.boolean(),
  showFrame: z.boolean(),
  framePhoto: text,
  permalink: text,
  recentDonators: z.nullish(listOf(UserDonator)),
  bankAccounts: z.array(BankAccount),
  defaultBankAccount: z.nullish(BankAccount),
  enableDonate: z.boolean(),
  nbPost: whole,
  defaultProfilePhoto: z.boolean(),
  defaultBannerPhoto: z.boolean(),
  /** 2 is a deleted account. */
  activeStatus: whole,
  redCrossLevel: whole,
  userType: whole,
});
export type UserFullProfile = z.infer<typeof UserFullProfile>;

export const ListUserSimple = z.object({
  list: listOf(UserSimple),
  count: whole,
  nextPageId: text,
});
export type ListUserSimple = z.infer<typeof ListUserSimple>;

export const ListUserSimpleWithCountDonateCountLike = z.object({
  list: listOf(UserSimpleWithCountDonateCountLike),
  count: whole,
  nextPageId: text,
});

/** One row of a ranking. */
export const UserRanking = z.object({
  id: z.string(),
  fullname: z.string(),
  username: z.string(),
  profilePhoto: z.nullish(Photo),
  score: z.number(),
  ranking: z.int(),
  nbFollower: whole,
  nbLike: whole,
  /** The row is the signed-in user's own. */
  me: z.boolean(),
  blocked: flag,
});
export type UserRanking = z.infer<typeof UserRanking>;

export const ListUserRanking = z.object({ list: listOf(UserRanking), nextPageId: text });

/** One user of the home screen's strip of popular accounts. */
export const PopularUserInfo = z.object({
  id: z.string(),
  fullname: z.string(),
  username: z.string(),
  profilePhoto: z.nullish(Photo),
  followed: flag,
  enableDonate: flag,
  verified: flag,
  blocked: flag,
});
export type PopularUserInfo = z.infer<typeof PopularUserInfo>;

/** The signed-in user as other records carry their people. */
export function toUserSimple({ id, username, fullname, profilePhoto, verified, gender }: UserProfile): UserSimple {
  const self = { followed: false, blocked: false, incognito: false };
  return { id, username, fullname, profilePhoto, verified, gender, ...self };
}
