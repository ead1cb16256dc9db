import { expect, test, vi } from "vitest";
import { likersOf } from "../../../backend/data/comments.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";
import { HomeFeedViewModel } from "../feed/HomeFeedViewModel.ts";
import { posts } from "../feed/posts.ts";
import { isFollowed, toggleFollowUser } from "../profile/follows.ts";
import { feedObjectOf, ownerOf, recordsOf, type FeedObject, type PostedObject } from "./feedObjects.ts";
import { toggleLikeUnlike } from "./likes.ts";
import { toggleSavePost } from "./saves.ts";

test("a like reaches the thing that was tapped, whatever its kind, and goes again", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const { content } = world;
  for (const [kind, thing] of [
    ["post", content.posts[3]!],
    ["donateTarget", content.campaigns[3]!],
    ["event", content.events[3]!],
    ["milestone", content.milestones[3]!],
  ] as const) {
    const likers = likersOf(thing);
    likers.delete("1");
    const object = { kind, record: { id: thing.id, nbLike: likers.size, liked: false } } as FeedObject;
    const shown = () => recordsOf(kind).get(thing.id);
    await toggleLikeUnlike(object, true);
    expect(likers, kind).toContain("1");
    expect(shown()).toMatchObject({ liked: true, nbLike: likers.size });
    await toggleLikeUnlike(object, false);
    expect(likers, kind).not.toContain("1");
    expect(shown()).toMatchObject({ liked: false, nbLike: likers.size });
  }
});

const FEED = "/api/frontend/feed/v2";

/** What the server tells of a post in three respects, and what the user changes there. */
const CHANGES = {
  liked: { change: (post) => toggleLikeUnlike(post, true), isDone: (post) => posts.get(post.record.id)?.liked },
  saved: { change: (post) => toggleSavePost(post, true), isDone: (post) => posts.get(post.record.id)?.saved },
  followed: { change: (post) => toggleFollowUser(ownerOf(post)!, true), isDone: (post) => isFollowed(ownerOf(post)!) },
} satisfies Record<
  string,
  { change: (post: PostedObject) => Promise<void>; isDone: (post: PostedObject) => boolean | null | undefined }
>;

test.each(["liked", "saved", "followed"] as const)(
  "what is %s while the feed loads stays so, until a newer answer tells otherwise",
  async (respect) => {
    vi.spyOn(console, "warn").mockImplementation(() => {});
    await using world = await startBackend();
    await signIn(world, "lan");
    const { feed } = new HomeFeedViewModel();
    await feed.reload();
    const { change, isDone } = CHANGES[respect];
    const post = feed.state
      .items!.map(feedObjectOf)
      .find((each): each is PostedObject => each?.kind === "post" && !isDone(each as PostedObject))!;
    const { nbLike } = posts.get(post.record.id)!;

    // The server has put the answer together before the change, and it arrives after it.
    const before = await http.get(FEED, { query: { pageSize: 10, video: 1 }, answer: s.unknown });
    world.switches.faults = [{ path: FEED, status: 200, body: before, delay: 200, times: 1 }];
    const loading = feed.reload();
    const changing = change(post);
    expect(isDone(post)).toBe(true);
    await changing;
    await loading;
    expect(isDone(post)).toBe(true);
    expect(posts.get(post.record.id)!.nbLike).toBe(respect === "liked" ? nbLike + 1 : nbLike);

    // Later it is taken back on another device.
    await new Promise((resolve) => setTimeout(resolve));
    world.switches.faults = [{ path: FEED, status: 200, body: before }];
    await feed.reload();
    expect(isDone(post)).toBe(false);
  },
);
