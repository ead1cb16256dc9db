import { lastWish } from "../../core/state/lastWish.ts";
import { accepted } from "../../widgets/dialogs/attempt.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { EventClient } from "../event/EventClient.ts";
import { PostClient } from "../feed/PostClient.ts";
import { MilestoneClient } from "../journey/MilestoneClient.ts";
import { recordsOf, type FeedKind, type FeedObject } from "./feedObjects.ts";
import { whenGone } from "./gone.ts";
import { readAlone } from "./readAlone.ts";

interface LikeRequests {
  like(id: string): Promise<unknown>;
  unlike(id: string): Promise<unknown>;
}

function wishToLike(kind: FeedKind, requests?: LikeRequests) {
  return lastWish<boolean>({
    show: (id, liked) =>
      recordsOf(kind).change(id, ({ liked: before, nbLike }) => ({
        liked,
        ...(nbLike != null && { nbLike: Math.max(0, nbLike + Number(liked) - Number(before ?? false)) }),
      })),
    send: async (id, liked) => requests?.[liked ? "like" : "unlike"](id),
    read: async (id) => (await readAlone[kind](id)).liked ?? false,
  });
}

const WISHES: Record<FeedKind, ReturnType<typeof wishToLike>> = {
  post: wishToLike("post", PostClient),
  donateTarget: wishToLike("donateTarget", DonateClient),
  event: wishToLike("event", EventClient),
  milestone: wishToLike("milestone", MilestoneClient),
  // The server counts no likes of journeys.
  journey: wishToLike("journey"),
};

/** Likes something, or no longer. It shows everywhere at once, and goes back everywhere when the server refuses. */
export async function toggleLikeUnlike(object: FeedObject, liked: boolean): Promise<void> {
  const { kind, record } = object;
  recordsOf(kind).keepUnknown([record]);
  const before = recordsOf(kind).get(record.id)?.liked ?? false;
  await accepted(WISHES[kind](record.id, liked, before), whenGone(object));
}
