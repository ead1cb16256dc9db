import { useCallback, useSyncExternalStore } from "react";
import { BusinessException } from "../../core/server/failures.ts";
import type { Records } from "../../core/state/Records.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { events } from "../event/events.ts";
import { posts } from "../feed/posts.ts";
import { milestones } from "../journey/milestones.ts";
import { situations } from "../situation/situations.ts";
import { leaveAllFeeds, type FeedKind } from "../things/feedObjects.ts";
import { GONE, isGone } from "../things/gone.ts";
import type { CommentForFeedType, ThreadOwner } from "./routes.ts";

/** All that is asked of the records of whatever people comment on. */
type Owners = Pick<Records<{ readonly id: string }>, "watch" | "latest">;

const OWNERS: Readonly<Record<CommentForFeedType, Owners>> = {
  POST: posts,
  TARGET: campaigns,
  EVENT: events,
  MILESTONE: milestones,
  SITUATION: situations,
};

/** Whether what people comment on has been deleted here, as on a page above its comments. */
export function useIsDeleted({ type, id }: ThreadOwner): boolean {
  const owners = OWNERS[type];
  return useSyncExternalStore(
    useCallback((notify) => owners.watch(id, notify), [owners, id]),
    () => owners.latest({ id }) === undefined,
  );
}

/** By these the server says that what people commented on is there no more. */
export const OWNERS_GONE: readonly string[] = [GONE.post, GONE.event, GONE.donateTarget, GONE.milestone];

/** Takes what people commented on out of every list, if that is why its thread can't be read. */
export function leaveWithThread(id: string, failure: unknown): void {
  const kind = (Object.keys(GONE) as FeedKind[]).find((each) => isGone(each, failure));
  if (kind) leaveAllFeeds(kind, id);
}

/** Why a thread can't be read: it went with its owner, or only the comment that was looked for is gone. */
export function whatIsGone(failure: unknown): "thread" | "comment" | undefined {
  if (!(failure instanceof BusinessException) || failure.businessError.code !== 400) return undefined;
  if (failure.errorCode === "invalid-comment-id") return "comment";
  return OWNERS_GONE.includes(failure.errorCode) ? "thread" : undefined;
}
