import { useMemo } from "react";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { useRecord, type Records } from "../../core/state/Records.ts";
import { campaigns } from "../campaign/campaigns.ts";
import type { DonateTarget } from "../campaign/records.ts";
import { events } from "../event/events.ts";
import type { EventModel } from "../event/records.ts";
import { posts } from "../feed/posts.ts";
import type { FeedInfo, PostInfo } from "../feed/records.ts";
import { journeys } from "../journey/journeys.ts";
import { milestones } from "../journey/milestones.ts";
import type { CharityJourneyModel, MilestoneModel } from "../journey/records.ts";
import { learnFollows, useBlocked } from "../profile/follows.ts";

/** What people show each other, under the names by which feed items carry it. */
interface Kinds {
  post: PostInfo;
  donateTarget: DonateTarget;
  event: EventModel;
  milestone: MilestoneModel;
  journey: CharityJourneyModel;
}
export type FeedKind = keyof Kinds;

/** One thing of a feed with its kind: `{ kind: "post", record: post }`. */
export type FeedObject<Kind extends FeedKind = FeedKind> = {
  [Each in Kind]: { readonly kind: Each; readonly record: Kinds[Each] };
}[Kind];

/** What people post, which others save and complain about, and its owner deletes. */
export type PostedKind = Exclude<FeedKind, "journey">;
export type PostedObject = FeedObject<PostedKind>;

/** What all kinds have in common, as far as they have it. */
export interface Shared {
  readonly id: string;
  readonly owner?: Owner | null | undefined;
  readonly liked?: boolean | null | undefined;
  readonly nbLike?: number | null | undefined;
  readonly saved?: boolean | null | undefined;
  readonly nbComment?: number | null | undefined;
}

interface Owner {
  readonly id?: string | null | undefined;
  readonly fullname?: string | null | undefined;
  readonly followed?: boolean | null | undefined;
}

/** Campaigns are last: an item can name the one that its event or milestone is for. */
const RECORDS: { readonly [Kind in FeedKind]: Records<Kinds[Kind]> } = {
  post: posts,
  event: events,
  milestone: milestones,
  journey: journeys,
  donateTarget: campaigns,
};
const KINDS = Object.keys(RECORDS) as FeedKind[];

/** The newest versions of everything of a kind. */
export const recordsOf = (kind: FeedKind): Records<Shared> => RECORDS[kind] as Records<Shared>;

const KNOWN_POSTS = new Set([
  "BACKGROUND",
  "MEDIA",
  "LINK",
  "MILESTONE",
  "UPDATE_PROFILE_PHOTO",
  "UPDATE_BANNER_PHOTO",
]);

/** Whether this version can show something: a later one may know more kinds of posts. */
export const isSupported = ({ kind, record }: FeedObject): boolean => kind !== "post" || KNOWN_POSTS.has(record.type);

/**
 * What a feed item carries: of a campaign and a post that this version can't show, the campaign. One of a later version
 * may carry nothing that the app knows.
 */
export function feedObjectOf(item: FeedInfo): FeedObject | undefined {
  const kind = KINDS.find((each) => item[each]);
  const object = kind && ({ kind, record: item[kind] } as FeedObject);
  const { donateTarget } = item;
  return object && donateTarget && !isSupported(object) ? { kind: "donateTarget", record: donateTarget } : object;
}

/** Whose it is, as far as the record tells. */
export function ownerOf({ record }: FeedObject): (Owner & { readonly id: string }) | undefined {
  const { owner } = record;
  return owner?.id ? { ...owner, id: owner.id } : undefined;
}

/** The campaign that it was posted for, if any. */
export function campaignIdOf({ record }: FeedObject): string | undefined {
  return "donateTarget" in record ? record.donateTarget?.id : undefined;
}

/** Takes over what the server told along with something: whom the user follows, and how its campaign is getting on. */
export function learnAlong(objects: readonly FeedObject[]): void {
  learnFollows(objects.map(ownerOf));
  campaigns.keepNamed(objects.flatMap(({ record }) => ("donateTarget" in record && record.donateTarget) || []));
}

/** Takes in what the server just sent, so that it shows the same everywhere. Lists do so before they show it. */
export function keepFeedObjects(objects: readonly FeedObject[]): void {
  for (const { kind, record } of objects) recordsOf(kind).keep([record]);
  learnAlong(objects);
}

/** The newest version of what a feed item carries; nothing once it was deleted, or its owner was blocked. */
export function useFeedItem(item: FeedInfo): FeedObject | undefined {
  const object = feedObjectOf(item);
  const kind = object?.kind ?? "post";
  const record = useRecord(recordsOf(kind), object?.record);
  const newest = useMemo(() => record && ({ kind, record } as FeedObject), [kind, record]);
  const isBlocked = useBlocked(newest && ownerOf(newest)?.id);
  return isBlocked ? undefined : newest;
}

/** Tells the lists of feed items which of them have to go. A list of one campaign's things says whose they are. */
export const leaveFeeds = new Broadcast<(object: FeedObject, donateTargetId?: string) => boolean>();

/** Takes out of every list what is there no more, or no longer for this user. */
export function leaveAllFeeds(kind: FeedKind, id: string): void {
  leaveFeeds.broadcast((object) => object.kind === kind && object.record.id === id);
}

/** Takes what its owner has just edited out of the lists of a campaign that it no longer belongs to. */
export function leaveFormerCampaign(edited: FeedObject): void {
  if (edited.kind === "donateTarget" || edited.kind === "journey") return;
  leaveFeeds.broadcast(
    ({ kind, record }, donateTargetId) =>
      donateTargetId !== undefined &&
      donateTargetId !== campaignIdOf(edited) &&
      kind === edited.kind &&
      record.id === edited.record.id,
  );
}

/** Takes what the server no longer has from everything that shows it. */
export function removeFeedObject({ kind, record }: FeedObject): void {
  recordsOf(kind).remove(record.id);
  leaveAllFeeds(kind, record.id);
}
