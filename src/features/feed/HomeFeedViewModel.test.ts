import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { clearPreferences, preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { settings } from "../../core/settings.ts";
import type { EventModel } from "../event/records.ts";
import { feedObjectOf } from "../things/feedObjects.ts";
import { toggleLikeUnlike } from "../things/likes.ts";
import { deleteFeedObject } from "../things/menu/deletions.ts";
import { FeedList } from "./FeedList.ts";
import { HomeClient } from "./HomeClient.ts";
import { HomeFeedViewModel, homeFeedViewModelProvider } from "./HomeFeedViewModel.ts";
import { posts } from "./posts.ts";
import type { FeedInfo } from "./records.ts";

const NOWHERE = "http://127.0.0.1:9";
const keptFeed = preference("feed", s.array(s.object({ id: s.string })));

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  clearPreferences();
});

const idsOf = (items: readonly { id: string }[] | undefined) => items?.map(({ id }) => id);
const event = (id: string) => ({ id, type: "EVENT", event: { id, name: "Gói bánh chưng", lastComments: [] } });

async function openFeed(): Promise<HomeFeedViewModel> {
  const home = new HomeFeedViewModel();
  await home.refreshData();
  return home;
}

test("a start without a connection shows the last feed, and goes on at its end later", async () => {
  await using _world = await startBackend();
  const before = await openFeed();
  await before.feed.more();
  expect(before.feed.state.items!.length).toBeGreaterThan(12);

  const address = settings.api_server_url;
  settings.api_server_url = NOWHERE;
  const later = new HomeFeedViewModel();
  expect(idsOf(later.feed.state.items)).toEqual(idsOf(before.feed.state.items));
  await later.refreshData();
  expect(later.feed.state).toMatchObject({ loading: undefined, ended: false, failed: "first" });

  // Who has read to the end of the kept feed goes on there.
  settings.api_server_url = address;
  for (const _page of [1, 2, 3]) await later.feed.more();
  const read = idsOf(before.feed.state.items)!;
  expect(idsOf(later.feed.state.items)!.slice(0, read.length)).toEqual(read);
  expect(later.feed.state.items!.length).toBeGreaterThan(read.length);
});

test("a refresh that fails loses neither the feed nor its next page", async () => {
  await using world = await startBackend();
  const { feed } = await openFeed();
  const first = idsOf(feed.state.items)!;
  world.switches.faults = [{ path: "feed/v2", status: 200, body: { list: "none" }, times: 1 }];
  await feed.reload();
  expect(feed.state).toMatchObject({ failed: "first", items: { length: first.length } });
  await feed.more();
  expect(idsOf(feed.state.items)!.slice(0, first.length)).toEqual(first);
  expect(feed.state.items!.length).toBeGreaterThan(first.length);
  expect(feed.state.failure).toBeUndefined();
});

test("one item that makes no sense takes no other with it", async () => {
  await using world = await startBackend();
  const list = [event("a"), { id: "b" }, { ...event("c"), event: { followsTotal: "many" } }, event("d")];
  world.switches.faults = [{ path: "feed/v2", status: 200, body: { list, nextPageId: null } }];
  const { feed } = await openFeed();
  expect(idsOf(feed.state.items)).toEqual(["a", "d"]);
  expect(feed.state.ended).toBe(true);
});

test("a campaign shows even if its item has a post that only a later version knows", async () => {
  await using _world = await startBackend();
  const items = (await openFeed()).feed.state.items!;
  const [post, campaign] = [items.find((item) => item.post)!.post!, items.find((item) => item.donateTarget)!];
  const both = { ...campaign, post: { ...post, type: "TARGET" } };
  expect(feedObjectOf(both)).toEqual({ kind: "donateTarget", record: campaign.donateTarget });
  expect(feedObjectOf({ ...both, post })?.kind).toBe("post");
});

test("an answer that comes after signing out shows and keeps nothing", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.switches.faults = [{ path: "feed/v2", delay: 200 }];
  const home = homeFeedViewModelProvider.read();
  const loading = home.refreshData();
  await logoutLocal();
  await loading;
  expect(home.feed.state.items).toBeUndefined();
  expect(keptFeed.get()).toBeUndefined();
});

test("a refused like goes back in every list, and the kept feed is never taken for newer", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { feed } = await openFeed();
  const post = feed.state.items!.find((item) => item.post && !item.post.liked)!.post!;
  const shown = () => posts.latest(post)!;
  const liked = { liked: true, nbLike: post.nbLike + 1 };

  world.switches.faults = [{ path: `post/${post.id}/like`, status: 500 }];
  const liking = toggleLikeUnlike({ kind: "post", record: post }, true);
  expect(shown()).toMatchObject(liked);
  await liking;
  expect(shown()).toMatchObject({ liked: false, nbLike: post.nbLike });

  world.switches.faults = [];
  await toggleLikeUnlike({ kind: "post", record: shown() }, true);
  expect(new HomeFeedViewModel().feed.state.items).toBeDefined();
  expect(shown()).toMatchObject(liked);
  await feed.reload();
  expect(shown()).toMatchObject(liked);
});

test("a deleted post leaves every list and the kept feed, once the server has deleted it", async () => {
  await using world = await startBackend();
  const mine = world.content.posts.find((post) => post.owner.password !== null)!;
  await signIn(world, mine.owner.username);
  const load = async () => ({ items: (await HomeClient.getFeeds()).list, next: null });
  const lists = [homeFeedViewModelProvider.read().feed, new FeedList(load)];
  await Promise.all(lists.map((list) => list.reload()));
  const item = lists[0]!.state.items!.find(({ post }) => post?.id === mine.id)!;
  const holders = () => [...lists.map((list) => idsOf(list.state.items)!), idsOf(keptFeed.get())!];
  const object = { kind: "post", record: item.post! } as const;

  world.switches.faults = [{ path: `post/${mine.id}`, status: 500 }];
  expect(await deleteFeedObject(object)).toBe(false);
  for (const ids of holders()) expect(ids).toContain(item.id);

  world.switches.faults = [];
  expect(await deleteFeedObject(object)).toBe(true);
  for (const ids of holders()) expect(ids).not.toContain(item.id);
});

test("a post that was deleted meanwhile leaves the feed when somebody likes it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { feed } = await openFeed();
  const { id, post } = feed.state.items!.find((item) => item.post && !item.post.liked)!;
  world.content.posts.find((each) => each.id === post!.id)!.deleted = true;
  await toggleLikeUnlike({ kind: "post", record: post! }, true);
  expect(idsOf(feed.state.items)).not.toContain(id);
});

test("what the user edits comes first and stays one item; what they create ends the suggestion", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.switches.faults = [{ path: "user/suggest-created-posts", status: 200, body: { check: false } }];
  const home = await openFeed();
  expect(home.state.isCheckSuggestCreatePost).toBe(true);
  const items = home.feed.state.items!;
  const edited = items.find((item, at) => at > 3 && item.post)!;
  const record = { ...edited.post!, content: "Đã sửa" };
  home.updateFeed({ kind: "post", record });
  expect(idsOf(home.feed.state.items)).toEqual([edited.id, ...idsOf(items)!.filter((id) => id !== edited.id)]);
  expect(posts.latest(edited.post!)?.content).toBe("Đã sửa");
  expect(home.state.isCheckSuggestCreatePost).toBe(true);

  const underWay = home.loadHead();
  home.insertFeed({ kind: "post", record: { ...record, id: "new" } });
  expect(home.feed.state.items![0]).toMatchObject({ id: "new", type: "POST_TRENDING" });
  await underWay;
  expect(home.state.isCheckSuggestCreatePost).toBe(false);
});

test("an old post that was edited, and the first page's last one, are still in the feed once it was renewed", async () => {
  await using _world = await startBackend();
  const { feed } = await openFeed();
  const first = feed.state.items!;
  await feed.more();
  const before = idsOf(feed.state.items)!;
  const last = first.findLast(({ post }) => post)!;
  const old = feed.state.items!.findLast(({ post }) => post)!;
  feed.putOnTop({ kind: "post", record: old.post! });
  feed.putOnTop({ kind: "post", record: last.post! });
  await feed.renew();
  const after = idsOf(feed.state.items)!;
  expect(after.slice(0, first.length + 1)).toEqual([...idsOf(first)!, old.id]);
  expect(after.toSorted()).toEqual(before.toSorted());
});

test("what is given to another campaign leaves the lists of the former one, and no others", async () => {
  await using _world = await startBackend();
  const given = { id: "1", type: "EVENT", event: { ...event("e").event, donateTarget: { id: "old" } } };
  const load = async () => ({ items: [given, event("2")] as unknown as FeedInfo[], next: null });
  const [theirs, everybodys] = [new FeedList(load, "old"), new FeedList(load)];
  await Promise.all([theirs.reload(), everybodys.reload()]);
  const edit = (donateTarget: object | null) =>
    new HomeFeedViewModel().updateFeed({
      kind: "event",
      record: { ...given.event, donateTarget } as unknown as EventModel,
    });

  edit({ id: "old" });
  expect(idsOf(theirs.state.items)).toEqual(["1", "2"]);
  edit(null);
  expect([idsOf(theirs.state.items), idsOf(everybodys.state.items)]).toEqual([["2"], ["1", "2"]]);
});
