import { flag, text, whole } from "../../core/records/fields.ts";
import { Link, Media } from "../../core/records/media.ts";
import { UserSimple } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTarget, DonateTargetNullable } from "../campaign/records.ts";
import { Comment } from "../comment/records.ts";
import { EventModel } from "../event/records.ts";
import { CharityJourneyModel, MilestoneModel } from "../journey/records.ts";
import { BankAccountTransaction } from "../statement/records.ts";

/** The picture and text colour of a post that is only text. */
export const PostBackground = s.object({
  id: s.string,
  photo: s.string,
  textColor: s.string,
  /** "POPULAR" or "BASIC". */
  type: s.string,
});
export type PostBackground = s.Infer<typeof PostBackground>;

export const PostInfo = s.object({
  id: s.string,
  createdTime: s.time,
  owner: UserSimple,
  content: text,
  /** A `PostType`, or one that this version doesn't know. */
  type: s.string,
  background: s.nullish(PostBackground),
  medias: s.nullish(s.listOf(Media)),
  permalink: s.string,
  liked: flag,
  link: s.nullish(Link),
  hidden: flag,
  deleted: flag,
  saved: flag,
  nbLike: s.int,
  donateTarget: s.nullish(DonateTargetNullable),
  lastComment: s.nullish(Comment),
  nbComment: whole,
  /** A `PostSubType`. */
  subType: text,
  bankAccountTransaction: s.nullish(BankAccountTransaction),
});
export type PostInfo = s.Infer<typeof PostInfo>;

export const isVideoPost = ({ type, medias }: PostInfo): boolean => type === "MEDIA" && medias?.[0]?.type === "VIDEO";

/** One item of a feed, which carries one of its five objects. */
export const FeedInfo = s.object({
  id: s.string,
  /** A `FeedType`, or one that this version doesn't know. */
  type: s.string,
  post: s.nullish(PostInfo),
  donateTarget: s.nullish(DonateTarget),
  event: s.nullish(EventModel),
  milestone: s.nullish(MilestoneModel),
  journey: s.nullish(CharityJourneyModel),
  donateTargetOnGoing: flag,
});
export type FeedInfo = s.Infer<typeof FeedInfo>;

/** A page of the home feed. */
export const ListFeed = s.object({ list: s.listOf(FeedInfo), nextPageId: text });
export type ListFeed = s.Infer<typeof ListFeed>;

/** Something that the signed-in user saved: a post, campaign, event or milestone. */
export const MyActivitySaved = s.object({
  id: s.string,
  /** The kind under which it was saved, and under which it is taken back. */
  type: s.string,
  createdTime: s.time,
  post: s.nullish(PostInfo),
  donateTarget: s.nullish(DonateTarget),
  eventFrontendDto: s.nullish(EventModel),
  milestoneFrontendDto: s.nullish(MilestoneModel),
});
export type MyActivitySaved = s.Infer<typeof MyActivitySaved>;

export const ListMyActivitySaved = s.object({
  list: s.listOf(MyActivitySaved),
  pageSize: s.nullish(s.int),
  nextPageId: text,
});
export type ListMyActivitySaved = s.Infer<typeof ListMyActivitySaved>;

/** Why somebody complains about something or somebody. */
export interface ReportPostRequest {
  readonly reasonCode: string;
  readonly reasonMessage: string;
}

/** What a new post says. */
export interface CreatePostRequest {
  readonly content: string | null | undefined;
  readonly type: string;
  readonly link?: string | null | undefined;
  readonly backgroundId?: string | null | undefined;
  readonly mediaUploadSessionId?: string | null | undefined;
  readonly donateTargetId?: string | null | undefined;
  readonly bankAccountTransactionId?: string | null | undefined;
}

/** What a post becomes when it is edited. What is left out the post has no longer, but for its photos. */
export interface EditPostRequest extends CreatePostRequest {
  readonly removeMediaIds?: readonly string[] | undefined;
  readonly mediaUpdates?: readonly { readonly id: string; readonly caption: string | null }[] | undefined;
}
