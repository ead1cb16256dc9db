import { expect, test, vi } from "vitest";
import { giftsOf } from "../../../../backend/data/gifts.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { isFollowed } from "../../profile/follows.ts";
import { loadFullProfile } from "../../profile/fullProfile.ts";
import { leaveFeeds, recordsOf, type FeedObject, type PostedObject } from "../feedObjects.ts";
import { blockUser } from "./blockUser.ts";
import { deleteFeedObject } from "./deletions.ts";

/** What has to leave of the objects that a list holds. */
function watchLists(objects: readonly FeedObject[]) {
  const left: (string | null | undefined)[] = [];
  leaveFeeds.sub((leaves) => left.push(...objects.filter((object) => leaves(object)).map(({ record }) => record.id)));
  return left;
}

test("what its owner deletes leaves every list, once the server has deleted it", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const { posts, campaigns, events, milestones } = world.content;
  for (const [kind, thing] of [
    ["post", posts[3]!],
    ["donateTarget", campaigns[3]!],
    ["event", events[3]!],
    ["milestone", milestones[3]!],
  ] as const) {
    Object.assign(thing, { owner: world.person("lan") });
    if (kind === "donateTarget") giftsOf(thing).length = 0;
    const object = { kind, record: { id: thing.id } } as PostedObject;
    recordsOf(kind).keep([object.record]);
    const left = watchLists([object, { kind, record: { id: "another" } } as FeedObject]);

    world.switches.faults.push({ path: "", status: 500 });
    expect(await deleteFeedObject(object)).toBe(false);
    expect([left, thing.deleted, recordsOf(kind).get(thing.id)]).toEqual([[], undefined, object.record]);

    // The first answer gets lost.
    world.switches.faults = [{ path: "", losesAnswer: true, times: 1 }];
    expect(await deleteFeedObject(object)).toBe(true);
    expect([left, thing.deleted, recordsOf(kind).latest(object.record)]).toEqual([[thing.id], true, undefined]);
  }
});

test("nothing of who was blocked stays in a list, and nobody follows them any more", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "quan");
  const post = (id: string, owner: string) => ({ kind: "post", record: { id, owner: { id: owner } } }) as FeedObject;
  const left = watchLists([post("a", "3"), post("b", "1"), post("3", "1")]);
  const nam = await loadFullProfile("3");
  expect(isFollowed(nam)).toBe(true);
  await blockUser(nam);
  expect(isFollowed(nam)).toBe(false);
  expect(left).toEqual(["a"]);
  expect(world.blocks.has("2", "3")).toBe(true);
});
