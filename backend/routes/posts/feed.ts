import * as s from "../../../src/core/schema.ts";
import { statusOf, type Campaign } from "../../data/campaigns.ts";
import { likersOf } from "../../data/comments.ts";
import type { Post } from "../../data/posts.ts";
import { Dice } from "../../data/random.ts";
import { MINUTE } from "../../data/times.ts";
import { pageByCursor } from "../../pages.ts";
import { person, type Person } from "../../people.ts";
import { reader, type Reader } from "../../reader.ts";
import { postedCampaignRecord } from "../../records/campaign.ts";
import { postedEventRecord } from "../../records/event.ts";
import { stopRecord } from "../../records/journey.ts";
import { milestoneRecord } from "../../records/milestone.ts";
import { postRecord } from "../../records/post.ts";
import { query } from "../../sent.ts";
import { user, type Backend } from "../../server.ts";
import { visible } from "../../things.ts";

/** A line of the feed, at its time. */
interface Item {
  readonly time: number;
  /** When it was made, where the feed shows it again later. */
  readonly created?: number;
  readonly owner: Person;
  readonly record: () => object;
}

/** Liked by more people, a post is shown because many talk about it. */
const MANY_LIKES = 100;

function postItem(who: Reader, post: Post): object {
  const { world, viewer } = who;
  const isFollowed = post.owner === viewer || (viewer !== undefined && world.follows.has(viewer.id, post.owner.id));
  const isTrending = likersOf(post).size > MANY_LIKES;
  const type = isFollowed ? "POST_FOLLOWING" : isTrending ? "POST_TRENDING" : "POST_SUGGESTING";
  return { id: post.id, type, post: postRecord(who, post) };
}

/** Running campaigns come by every few weeks, and new ones at once. */
function campaignTime({ world }: Reader, { id, created }: Campaign, index: number): number {
  if (created > world.started) return created;
  const ago = index === 0 ? 20 : new Dice(`feed ${id}`).between(60, 40_000);
  return world.started - ago * MINUTE - index - 1;
}

/** An item that makes no sense, as a fault of the server's would send it. It is on nobody's page. */
const brokenItem = ({ world }: Reader): Item => ({
  time: world.started - 250 * MINUTE,
  owner: person("0", "", ""),
  record: () => ({ id: "broken", type: "POST_SUGGESTING", post: { id: "broken", content: "Không có tác giả" } }),
});

/** Everything that somebody may see, newest first. */
export function feedFor(who: Reader): Item[] {
  const campaigns = visible(who, "donate-target").filter((each) => statusOf(each) === "ON_GOING");
  const items: Item[] = [
    ...visible(who, "post").map((post) => ({
      time: post.created,
      owner: post.owner,
      record: () => postItem(who, post),
    })),
    ...campaigns.map((each, index) => ({
      time: campaignTime(who, each, index),
      created: each.created,
      owner: each.owner,
      record: () => ({ id: each.id, type: "DONATE_TARGET_TRENDING", donateTarget: postedCampaignRecord(who, each) }),
    })),
    ...visible(who, "event").map((event) => ({
      time: event.created + 2,
      owner: event.owner,
      record: () => ({ id: event.id, type: "EVENT", event: postedEventRecord(who, event) }),
    })),
    ...visible(who, "milestone").map((each) => ({
      time: each.created + 3,
      owner: each.owner,
      record: () => ({ id: each.id, type: "MILESTONE", milestone: milestoneRecord(who, each) }),
    })),
    ...visible(who, "journey")
      .filter(({ shared }) => shared !== null)
      .map((stop) => ({
        time: stop.shared! + 4,
        owner: stop.owner,
        record: () => ({ id: stop.id, type: "JOURNEY", journey: stopRecord(who, stop) }),
      })),
  ];
  if (campaigns.length > 0) items.push(brokenItem(who));
  return items.toSorted((a, b) => b.time - a.time);
}

export function feed(backend: Backend): void {
  backend.get("/api/frontend/feed/v2", (call) => {
    const who = reader(call);
    // Older apps, which don't ask for videos, get none.
    query(call, { video: s.oneOf([1]) });
    const raising = new Set(
      visible(who, "donate-target").flatMap((each) => (statusOf(each) === "ON_GOING" ? each.owner : [])),
    );
    const page = pageByCursor(call, feedFor(who), 10, ({ time }) => time);
    const list = page.list.map(({ owner, record }) => ({ ...record(), donateTargetOnGoing: raising.has(owner) }));
    return call.json({ ...page, list });
  });

  backend.get("/api/frontend/user/suggest-created-posts", (call) => {
    const me = user(call);
    return call.json({ check: call.var.world.content.posts.some(({ owner, deleted }) => owner === me && !deleted) });
  });
}
