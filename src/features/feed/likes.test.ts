import { expect, test, vi } from "vitest";
import { likersOf } from "../../../backend/data/comments.ts";
import { startBackend } from "../../../backend/testing.ts";
import { openSession, setTokenInfo } from "../../core/session.ts";
import { recordsOf, type FeedObject } from "./feedObjects.ts";
import { toggleLikeUnlike } from "./likes.ts";

test("a like reaches the thing that was tapped, whatever its kind, and goes again", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await openSession({ read: async () => undefined, write: async () => {}, clear: async () => {} });
  await setTokenInfo(world.sessions.start(world.person("lan")!));
  const { posts, campaigns, events, milestones } = world.content;
  for (const [kind, thing] of [
    ["post", posts[3]!],
    ["donateTarget", campaigns[3]!],
    ["event", events[3]!],
    ["milestone", milestones[3]!],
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
