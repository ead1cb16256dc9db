import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { Link, Media } from "../../core/media.ts";
import { UserSimple } from "../../core/users.ts";
import { DonateTarget, DonateTargetNullable } from "../campaign/records.ts";
import { Comment } from "../comment/records.ts";
import { EventModel } from "../event/records.ts";
import { CharityJourneyModel, MilestoneModel } from "../journey/records.ts";
import { BankAccountTransaction } from "../statement/records.ts";
import { flag, no, text } from "../../core/fields.ts";

/** The picture and text colour of a post that is only text. */
export const PostBackground = z.object({
  id: z.string(),
  photo: z.string(),
  textColor: z.string(),
  type: z.string(),
});
export type PostBackground = z.infer<typeof PostBackground>;

export const PostInfo = z.object({
  id: z.string(),
  createdTime: z.string(),
  owner: UserSimple,
  content: text,
  /** A `PostType`, or one that this version doesn't know. */
  type: z.string(),
  background: z.nullish(PostBackground),
  medias: z.nullish(listOf(Media)),
  permalink: z.string(),
  liked: no,
  link: z.nullish(Link),
  hidden: flag,
  deleted: flag,
  saved: no,
  nbLike: z.int(),
  donateTarget: z.nullish(DonateTargetNullable),
  lastComment: z.nullish(Comment),
  nbComment: orElse(z.int(), 0),
  /** A `PostSubType`. */
  subType: text,
  bankAccountTransaction: z.nullish(BankAccountTransaction),
});
export type PostInfo = z.infer<typeof PostInfo>;

/** One item of a feed, which carries one of its five objects. */
export const FeedInfo = z.object({
  id: z.string(),
  /** A `FeedType`, or one that this version doesn't know. */
  type: z.string(),
  post: z.nullish(PostInfo),
  donateTarget: z.nullish(DonateTarget),
  event: z.nullish(EventModel),
  milestone: z.nullish(MilestoneModel),
  journey: z.nullish(CharityJourneyModel),
  donateTargetOnGoing: flag,
});
export type FeedInfo = z.infer<typeof FeedInfo>;

/** A page of the home feed. */
export const ListFeed = z.object({ list: listOf(FeedInfo), nextPageId: text });
export type ListFeed = z.infer<typeof ListFeed>;

/** A page of a feed that pages by number. */
export const ListFeedPageNumber = z.object({
  list: listOf(FeedInfo),
  nextPageNumber: z.nullish(z.int()),
  count: z.nullish(z.int()),
});
export type ListFeedPageNumber = z.infer<typeof ListFeedPageNumber>;

/** Something that the signed-in user saved: a post, campaign, event or milestone. */
export const MyActivitySaved = z.object({
  id: z.string(),
  /** The kind under which it was saved, and under which it is taken back. */
  type: z.string(),
  createdTime: z.string(),
  post: z.nullish(PostInfo),
  donateTarget: z.nullish(DonateTarget),
  eventFrontendDto: z.nullish(EventModel),
  milestoneFrontendDto: z.nullish(MilestoneModel),
});
export type MyActivitySaved = z.infer<typeof MyActivitySaved>;

export const ListMyActivitySaved = z.object({
  list: listOf(MyActivitySaved),
  pageSize: z.nullish(z.int()),
  nextPageId: text,
});
export type ListMyActivitySaved = z.infer<typeof ListMyActivitySaved>;

/** Why somebody complains about something or somebody. */
export interface ReportPostRequest {
  readonly reasonCode: string;
  readonly reasonMessage: string;
}

/** What a post becomes when it is edited. What is left out the post has no longer. */
export interface EditPostRequest {
  readonly content: string | null | undefined;
  readonly type: string;
  readonly link?: string | null | undefined;
  readonly backgroundId?: string | null | undefined;
  readonly mediaUploadSessionId?: string | null | undefined;
  readonly donateTargetId?: string | null | undefined;
  readonly bankAccountTransactionId?: string | null | undefined;
  readonly removeMediaIds?: readonly string[];
  readonly mediaUpdates?: readonly { readonly id: string; readonly caption: string | null }[];
}
