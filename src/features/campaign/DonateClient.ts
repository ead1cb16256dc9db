import * as s from "../../core/schema.ts";
import { formData } from "../../core/server/formData.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import { DonateResponse, Wishes } from "../donation/records.ts";
import { FeedInfo, type ReportPostRequest } from "../feed/records.ts";
import { placeFields, type Place } from "../map/Place.ts";
import type { DonateTargetStatus, RescueStatus, TopTargetType } from "./enumerations.ts";
import { DonateTarget, DonateTargetNullable, ListDonateTarget } from "./records.ts";

const TARGET = "/api/frontend/donate-target";

/** The first of a ranking, for the home screen. */
async function getStrip(ranking: "top" | "top-recently"): Promise<DonateTarget[]> {
  const Ranking = s.object({ list: s.orElse(s.listOf(DonateTarget), []) });
  return (await http.get(`${TARGET}/${ranking}`, { answer: Ranking })).list;
}

const RELATED_PAGE = 10;
const RANKING_PAGE = 20;

/** What both a new campaign and a changed one tell. */
interface Information {
  readonly name: string;
  readonly targetAmount: number;
  /** Without one it has no end. */
  readonly endTime: string | null;
  /** The text that transfers to it begin with, if any. */
  readonly syntax: string | null;
  readonly address: string;
  readonly categoryId: string;
  readonly place?: Place | undefined;
}

interface NewCampaign extends Information {
  readonly banner: File;
  readonly description: string;
  readonly bankAccountId: string;
  readonly mediaUploadSessionId: string | null;
  readonly circumstanceIds?: readonly string[];
  readonly enableCompanion: boolean;
  /** Companions are accepted without asking the owner. */
  readonly autoConfirm: boolean;
}

export interface Donation {
  /** Who receives it: the campaign's owner. */
  readonly ownerId: string;
  readonly donateTargetId: string | null;
  readonly amount: number;
  readonly message: string | null;
  readonly incognito: boolean;
  readonly userFullname: string | null;
  readonly userEmail: string | null;
  /** Through whom it comes. */
  readonly companionId?: string | undefined;
}

/** Campaigns: reading, making, changing and funding them. */
export const DonateClient = {
  /** One campaign with all that it has. */
  getDonateTarget: (campaignId: string) =>
    http.get(path`/api/frontend/donate-target/${campaignId}`, { answer: DonateTarget }),

  /** The same for those who are about to use or to change it. */
  getDonateTargetById: (campaignId: string) =>
    http.get(path`/api/frontend/donate-target/${campaignId}`, { query: { checkParam: true }, answer: DonateTarget }),

  getListDonateTarget: (status: DonateTargetStatus | undefined, userId: string, nextPageId?: string) =>
    http.get(path`/api/frontend/user/${userId}/donate-target`, {
      query: { status, nextPageId, pageSize: 20 },
      answer: ListDonateTarget,
    }),

  async getListRescueDonateTarget(keyword: string | undefined, order: RescueStatus): Promise<DonateTargetNullable[]> {
    const sort = `createdTime,${order === "OLDEST" ? "asc" : "desc"}`;
    const { list } = await http.get("/api/frontend/urgent/potentially-urgent-list", {
      query: { sort, ...(keyword !== undefined && { keyword }) },
      answer: s.object({ list: s.listOf(DonateTargetNullable) }),
    });
    return list;
  },

  /** Makes a campaign urgent, or no longer if it was: the request only flips it. */
  acceptRescueDonateTarget: (campaignId: string) =>
    http.get(path`/api/frontend/urgent/on-off-urgent/${campaignId}`, { isChange: true }),

  topOutstandingDonateHome: () => getStrip("top"),

  topRecentDonateHome: () => getStrip("top-recently"),

  /** A ranking of running campaigns: by how much they raised, or by who received something last. */
  loadTopDonate: (keyword: string | undefined, type: TopTargetType) =>
    numberedPages(DonateTarget, RANKING_PAGE, (page, answer) =>
      http.get(`${TARGET}/search-highlight-recently`, {
        query: { ...page, ...(keyword !== undefined && { keyword }), type },
        answer,
      }),
    ),

  /** Somebody's campaigns to choose from. */
  donateTargets: (userId: string, keyword?: string, nextPageId?: string) =>
    http.get(path`/api/frontend/user/${userId}/donate-target`, {
      query: {
        isHidden: false,
        pageSize: 10,
        ...(keyword !== undefined && { keyword }),
        ...(nextPageId !== undefined && { nextPageId }),
      },
      answer: ListDonateTarget,
      onlyOk: true,
    }),

  /** The posts, events and milestones of a campaign. */
  getFeedReference: (donateTargetId: string) =>
    numberedPages(FeedInfo, RELATED_PAGE, (page, answer) =>
      http.get(`${TARGET}/feed`, { query: { ...page, donateTargetId }, answer }),
    ),

  showWishes: () => http.get(`${TARGET}/wishes`, { answer: s.listOf(Wishes) }),

  /** Refused when transfers with this text couldn't be told from another campaign's. */
  checkSyntax: (syntax: string, donateTargetId: string | null = null) =>
    http.post(`${TARGET}/check-syntax`, { body: { donateTargetId, syntax }, again: true, isChange: false }),

  createDonateTarget: ({ banner, place, ...campaign }: NewCampaign) =>
    http.post(`${TARGET}/v1`, {
      body: formData({
        banner,
        name: campaign.name,
        description: campaign.description,
        targetAmount: campaign.targetAmount,
        bankAccountId: campaign.bankAccountId,
        mediaUploadSessionId: campaign.mediaUploadSessionId,
        endTime: campaign.endTime,
        syntax: campaign.syntax,
        circumstanceIds: campaign.circumstanceIds ?? [],
        enableCompanion: campaign.enableCompanion,
        autoConfirm: campaign.autoConfirm,
        address: campaign.address,
        categoryId: campaign.categoryId,
        ...(place && placeFields(place)),
      }),
      answer: DonateTarget,
    }),

  updateDonateTargetInfo: (campaignId: string, edit: Given<Information & { readonly paused: boolean }>) =>
    http.post(path`/api/frontend/donate-target/${campaignId}/v1`, {
      body: async () => {
        const { place, ...changes } = await edit();
        return { ...changes, ...(place && placeFields(place)) };
      },
      answer: DonateTarget,
      again: true,
    }),

  updateDonateTargetBanner: (campaignId: string, banner: File) =>
    http.post(path`/api/frontend/donate-target/${campaignId}/update-banner`, {
      body: () => formData({ banner, donateTargetId: campaignId }), // after one that may be on its way
      answer: DonateTarget,
      again: true,
    }),

  updateDonateTargetDescription: (campaignId: string, description: string) =>
    http.post(path`/api/frontend/donate-target/${campaignId}/update-description`, {
      body: () => ({ description }), // after one that may be on its way
      answer: DonateTarget,
      again: true,
    }),

  /** Adds the photos of an upload session, or takes some away. */
  updateDonateTargetPhotos: (
    campaignId: string,
    changes: { readonly mediaUploadSessionId: string } | { readonly removeMediaIds: readonly string[] },
  ) =>
    http.post(path`/api/frontend/donate-target/${campaignId}/update-photos`, {
      // After one that may be on its way, whose answer would else bring back what this one takes out.
      body: () => ({ donateTargetId: campaignId, mediaUploadSessionId: null, removeMediaIds: null, ...changes }),
      answer: DonateTarget,
      again: "removeMediaIds" in changes,
    }),

  /** Links a campaign to exactly these places in need. */
  updateCircumstance: (campaignId: string, choose: Given<readonly string[]>) =>
    http.put(path`/api/frontend/donate-target/${campaignId}/update-circumstance`, {
      body: async () => ({ circumstanceIds: await choose() }),
      answer: DonateTarget,
    }),

  like: (campaignId: string) => http.put(path`/api/frontend/donate-target/${campaignId}/like`),

  unlike: (campaignId: string) => http.put(path`/api/frontend/donate-target/${campaignId}/unlike`),

  reportDonateTarget: (campaignId: string, report: ReportPostRequest) =>
    http.post(path`/api/frontend/donate-target/${campaignId}/report`, { body: report }),

  deleteTarget: (campaignId: string) =>
    http.delete(path`/api/frontend/donate-target/${campaignId}/delete`, { onlyOk: true }),

  donate: ({ ownerId, ...donation }: Donation) =>
    http.post(path`/api/frontend/user/${ownerId}/donate`, {
      body: donation,
      answer: DonateResponse,
    }),
};
