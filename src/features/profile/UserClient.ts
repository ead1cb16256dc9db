import type { AccountType } from "../../core/enumerations.ts";
import { ListMedia } from "../../core/records/media.ts";
import { ListUserRanking, ListUserSimple, UserFullProfile, UserProfile } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import { DonateTargetNullable } from "../campaign/records.ts";
import { typeCompanionValue, type TypeCompanion } from "../companion/enumerations.ts";
import { CampaignCompanionModel } from "../companion/records.ts";
import { DonateResponse, ListDonateResponse, ListDonation, ListDonator, TopDonator } from "../donation/records.ts";
import { FeedInfo, ListMyActivitySaved } from "../feed/records.ts";
import type { LinkName } from "./profileLinks.ts";

/** A cursor or a keyword: a first page has no cursor, a whole list no keyword. */
type Maybe = string | null | undefined;

/** What the personal-information form sends; null leaves a value unset. */
export type UserInformation = Record<
  "fullname" | "gender" | "dateOfBirth" | LinkName | "representative" | "fieldOfActivity" | "address",
  string | null
>;

/** What the server has accepted stands, also when its answer lacks the new count. */
const Counts = s.lenient(s.object({ nbFollower: s.optional(s.int), nbLike: s.optional(s.int) }));

const POSTS_PAGE = 5;

const ACCOUNT = "/api/frontend/account";
const USER = "/api/frontend/user";

/** The signed-in user's profile, and other users with all that they show. */
export const UserClient = {
  loadUserProfile: () => http.get(`${ACCOUNT}/profile`, { answer: UserProfile }),

  saveUserProfile: (edit: Given<UserInformation>) =>
    http.post(`${ACCOUNT}/profile`, { body: edit, about: "contacts", again: true }),

  /** Takes a picture as Base64 text; an empty one with `updateDefaultPhoto` brings the default picture back. */
  updateAvatar: (base64String: string, updateDefaultPhoto = false) =>
    http.post(`${ACCOUNT}/profile-photo`, { body: () => ({ base64String, updateDefaultPhoto }) }),

  /** Takes the post about it along, and would take the one before at the next try. */
  deleteAvatar: () => http.delete(`${ACCOUNT}/profile-photo`, { again: false }),

  updateBanner: (base64String: string, updateDefaultPhoto: boolean | null = null) =>
    http.post(`${ACCOUNT}/banner-photo`, { body: () => ({ base64String, updateDefaultPhoto }) }),

  /** The same for the picture on top of the user's page. */
  deleteBanner: () => http.delete(`${ACCOUNT}/banner-photo`, { again: false }),

  updateFrame: (showFrame: boolean) => http.post(`${ACCOUNT}/update-frame`, { body: { showFrame }, again: true }),

  /** Whether the user's campaigns are switched off automatically. */
  pauseTarget: (autoOffDonateTarget: boolean) =>
    http.post(`${ACCOUNT}/update-auto-off-donate-target`, { body: { autoOffDonateTarget }, again: true }),

  autoMapTransactionDonateTarget: (autoMapTransactionDonateTarget: boolean) =>
    http.post(`${ACCOUNT}/update-auto-map-transaction-donate-target`, {
      body: { autoMapTransactionDonateTarget },
      again: true,
    }),

  /** Whether the user has shared their page, so that nothing suggests it any more. */
  async checkSuggestShareFeedUser(): Promise<boolean> {
    const Answer = s.object({ check: s.boolean });
    const answer = http.get(`${USER}/check-suggest-share-feed-user`, { answer: Answer });
    return (await answer).check;
  },

  updateSuggestShareFeedUser: () => http.put(`${USER}/update-suggest-share-feed-user`),

  getUserFullProfile: (userId: string) => http.get(path`/api/frontend/user/${userId}/v1`, { answer: UserFullProfile }),

  /** Gives the user's new number of followers. */
  followUser: async (userId: string) =>
    (await http.put(path`/api/frontend/user/${userId}/follow`, { answer: Counts }))?.nbFollower,

  unfollowUser: async (userId: string) =>
    (await http.put(path`/api/frontend/user/${userId}/unfollow`, { answer: Counts }))?.nbFollower,

  /** Gives the new number of likes of the user's page. */
  likeUser: async (userId: string) =>
    (await http.put(path`/api/frontend/user/${userId}/like`, { answer: Counts, again: false }))?.nbLike,

  getListFollower: (keyword: Maybe, nextPageId: Maybe, userId: string) =>
    http.get(path`/api/frontend/user/${userId}/followers`, {
      query: { pageSize: 20, nextPageId, keyword },
      answer: ListUserSimple,
    }),

  getListFollowing: (keyword: Maybe, nextPageId: Maybe, userId: string, enableDonate?: boolean) =>
    http.get(path`/api/frontend/user/${userId}/follows`, {
      query: { pageSize: 20, nextPageId, keyword, enableDonate },
      answer: ListUserSimple,
    }),

  getListInterestedUser: (pageNumber: number, pageSize: number, type?: AccountType) =>
    http.get(`${USER}/interested-user`, {
      query: { pageSize, pageNumber, ...(type && { type }) },
      answer: ListUserSimple,
    }),

  /** The user type is 2 for organisations and 1 for persons. */
  searchUserRanking: (keyword: Maybe, userType: 1 | 2, nextPageId?: Maybe) =>
    http.get(`${USER}/ranking-search`, {
      query: { rankingType: "ALL", pageSize: 21, nextPageId, keyword, userType },
      answer: ListUserRanking,
    }),

  blockAccount: (userId: string) => http.put(path`/api/frontend/user/${userId}/block`),

  unblockAccount: (userId: string) => http.put(path`/api/frontend/user/${userId}/unblock`),

  getUsersListLikedPost: (postId: string, keyword?: Maybe, nextPageId?: Maybe, pageSize = 20) =>
    http.get(path`/api/frontend/post/${postId}/likes`, {
      query: { keyword, pageSize, ...(nextPageId && { nextPageId }) },
      answer: ListUserSimple,
    }),

  getMyUserSearchHistory: (nextPageId?: Maybe) =>
    http.get(`${USER}/my-user-search-history`, {
      query: { keyword: null, pageSize: 21, ...(nextPageId && { nextPageId }) },
      answer: ListUserSimple,
    }),

  saveHistorySearchUsers: (userId: string) => http.put(path`/api/frontend/user/${userId}/store-search-user`),

  removeSearchUser: (userId: string) => http.delete(path`/api/frontend/user/${userId}/remove-search-user`),

  removeAllSearchUser: () => http.delete(`${USER}/remove-all-search-user`),

  /** The campaigns that a user accompanies, or wants to. */
  getCampaigns: (userId: string, status: TypeCompanion, pageSize = 21) =>
    numberedPages(CampaignCompanionModel, pageSize, (page, answer) =>
      http.get("/api/frontend/companion/companions-user-page", {
        query: { userId, status: typeCompanionValue[status], ...page },
        answer,
      }),
    ),

  /** The signed-in user's own campaigns that others accompany, or want to: running ones or ended ones. */
  getListCompanionDonateTarget: (isActive: boolean) =>
    numberedPages(DonateTargetNullable, 10, (page, answer) =>
      http.get(`${USER}/donate-target/companion`, { query: { isActive, ...page }, answer }),
    ),

  getDonateTargetListDonator: (campaignId: string, keyword: Maybe, nextPageId: Maybe) =>
    http.get(path`/api/frontend/donate-target/${campaignId}/list-donator`, {
      query: { pageSize: 10, ...given({ nextPageId, keyword }) },
      answer: ListDonator,
    }),

  getDonateTargetListDonation: (campaignId: string, keyword: Maybe, nextPageId: Maybe) =>
    http.get(path`/api/frontend/donate-target/${campaignId}/list-donation`, {
      query: { pageSize: 20, ...given({ nextPageId, keyword: keyword || null }) },
      answer: ListDonation,
    }),

  getTopDonatorDonateTarget: (campaignId: string) =>
    http.get(path`/api/frontend/donate-target/${campaignId}/top-donator`, { answer: TopDonator }),

  getTopDonatorUserPage: (userId: string) =>
    http.get(path`/api/frontend/user/${userId}/top-donator`, { answer: TopDonator }),

  getListDonator: (nextPageId: Maybe, userId: string, keyword?: Maybe) =>
    http.get(path`/api/frontend/user/${userId}/list-donator`, {
      query: { pageSize: 10, ...given({ nextPageId, keyword }) },
      answer: ListDonator,
    }),

  getListDonation: (nextPageId: Maybe, userId: string, keyword?: Maybe) =>
    http.get(path`/api/frontend/user/${userId}/list-donation`, {
      query: { keyword, pageSize: 20, nextPageId },
      answer: ListDonation,
    }),

  getMyDonation: (status: "PENDING" | "COMPLETED", keyword?: Maybe, nextPageId?: Maybe) =>
    http.get(`${USER}/my-donation`, {
      query: { pageSize: 20, nextPageId, status, keyword },
      answer: ListDonateResponse,
    }),

  getDonateResponseById: (donationId: string, options: { readonly isSilent?: boolean } = {}) =>
    http.get(path`/api/frontend/donate/${donationId}`, { answer: DonateResponse, ...options }),

  /** Moves a donation to another campaign and changes its receiver's note. */
  updateDonateResponse: (
    donationId: string,
    edit: Given<{ readonly description: string; readonly donateTargetId: string }>,
  ) => http.put(path`/api/frontend/donate/${donationId}`, { body: edit, onlyOk: true }),

  getUserMedias: (pageSize: number, userId: string, nextPageId?: Maybe) =>
    http.get(path`/api/frontend/user/${userId}/medias`, {
      query: { userId, pageSize, nextPageId },
      answer: ListMedia,
    }),

  getUserPost: (userId: string) =>
    numberedPages(FeedInfo, POSTS_PAGE, (page, answer) =>
      http.get("/api/frontend/feed/user/v1", { query: { userId, ...page, video: 1 }, answer }),
    ),

  /** An empty type stands for all kinds. */
  getListMyActivitySaved: (activitySaveType: string, subType: Maybe, nextPageId?: Maybe) =>
    http.get(`${USER}/my-activity-saved`, {
      query: { pageSize: 20, nextPageId, activitySaveType, subType },
      answer: ListMyActivitySaved,
    }),
};

/** Some requests leave out what has no value, instead of sending its bare key. */
function given(query: Record<string, Maybe>): Record<string, string> {
  return Object.fromEntries(Object.entries(query).flatMap(([key, value]) => (value == null ? [] : [[key, value]])));
}
