import { campaignRecord } from "./campaignRecords.ts";
import { likersOf } from "./data/comments.ts";
import { statusOf, type Campaign } from "./data/campaigns.ts";
import type { Post } from "./data/posts.ts";
import { Dice } from "./data/random.ts";
import { MINUTE } from "./data/times.ts";
import type { Person } from "./people.ts";
import { postRecord } from "./postRecords.ts";
import { reader, type Reader } from "./reader.ts";
import { pageByCursor, user, type Backend } from "./server.ts";
import { shown } from "./things.ts";

/** A line of the feed, at its time. */
interface Item {
  readonly time: number;
  readonly owner: Person;
  readonly record: () => object;
}

/** Liked by more people, a post is shown because many talk about it. */
const MANY_LIKES = 100;

function postRecordItem(who: Reader, post: Post): object {
  const { world, viewer } = who;
  const isFollowed = post.owner === viewer || (viewer !== undefined && world.follows.has(viewer.id, post.owner.id));
  const isTrending = likersOf(post).size > MANY_LIKES;
  const type = isFollowed ? "POST_FOLLOWING" : isTrending ? "POST_TRENDING" : "POST_SUGGESTING";
  return { id: post.id, type, post: postRecord(who, post) };
}

/** Running campaigns come by every few weeks. */
function campaignItem(who: Reader, campaign: Campaign, index: number): Item {
  const { id, owner } = campaign;
  const ago = index === 0 ? 20 : new Dice(`feed ${id}`).between(60, 40_000);
  const record = () => ({ id, type: "DONATE_TARGET_TRENDING", donateTarget: campaignRecord(who, campaign) });
  return { time: who.world.started - ago * MINUTE - index - 1, owner, record };
}

/** An item that makes no sense, as a fault of the server's would send it. */
function brokenItem(who: Reader, owner: Person): Item {
  const record = () => ({ id: "broken", type: "POST_SUGGESTING", post: { id: "broken", content: "Không có tác giả" } });
  return { time: who.world.started - 250 * MINUTE - 500, owner, record };
}

/** Everything that somebody may see, newest first. */
function feedFor(who: Reader): Item[] {
  const campaigns = shown(who, "donate-target");
  const items = [
    ...shown(who, "post").map((post) => ({
      owner: post.owner,
      time: post.created,
      record: () => postRecordItem(who, post),
    })),
    ...campaigns.filter((each) => statusOf(each) === "ON_GOING").map((each, index) => campaignItem(who, each, index)),
    ...(campaigns[0] ? [brokenItem(who, campaigns[0].owner)] : []),
  ];
  return items.toSorted((a, b) => b.time - a.time);
}

export function feed(backend: Backend): void {
  backend.get("/api/frontend/feed/v2", (call) => {
    const who = reader(call);
    const raising = new Set(
      shown(who, "donate-target").flatMap((each) => (statusOf(each) === "ON_GOING" ? each.owner : [])),
    );
    const page = pageByCursor(call, feedFor(who), 10, ({ time }) => time);
    const list = page.list.map(({ owner, record }) => ({ ...record(), donateTargetOnGoing: raising.has(owner) }));
    return call.json({ ...page, list });
  });

  backend.get("/api/frontend/user/suggest-created-posts", (call) => {
    const me = user(call);
    return call.json({ check: call.var.world.posts.some(({ owner, deleted }) => owner === me && !deleted) });
  });
}
