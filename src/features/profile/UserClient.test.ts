import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { AuthClient } from "../account/AuthClient.ts";
import { sentLinks } from "./profileLinks.ts";
import { UserClient } from "./UserClient.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const idsOf = (page: { list: { id: string }[] }) => page.list.map(({ id }) => id);

test("thousands of followers come in pages, each once, while some come and go", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const before = world.follows.towards("3").map(({ id }) => id);
  expect(before.length).toBeGreaterThan(2000);

  const seen: string[] = [];
  let cursor: string | null | undefined;
  do {
    const page = await UserClient.getListFollower(null, cursor, "3");
    seen.push(...idsOf(page));
    cursor = page.nextPageId;
    if (seen.length === 20) {
      world.follows.remove(before[5]!, "3");
      world.follows.remove(before[19]!, "3");
      await UserClient.followUser("3");
    }
  } while (cursor);
  expect(seen).toEqual(before);
  expect(await UserClient.getListFollower(null, null, "1")).toMatchObject({ list: [], nextPageId: null });
});

test("a follow counts once, and shows on both sides", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { nbFollower } = await UserClient.getUserFullProfile("ha");
  expect(await UserClient.followUser("4")).toBe(nbFollower + 1);
  expect(await UserClient.followUser("4")).toBe(nbFollower + 1);
  expect(await UserClient.getUserFullProfile("4")).toMatchObject({ followed: true, nbFollower: nbFollower + 1 });
  expect((await UserClient.getListFollowing("thu ha", null, "1")).list).toMatchObject([{ id: "4", followed: true }]);
  expect(await UserClient.unfollowUser("4")).toBe(nbFollower);
});

test("a follow that was accepted stands, whatever the answer lacks", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  for (const body of [{}, null, { nbFollower: "3" }]) {
    world.switches.faults = [{ path: "user/4/follow", status: 200, body }];
    expect(await UserClient.followUser("4")).toBeUndefined();
  }
});

test("following somebody who was suggested shifts no later page", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const first = idsOf(await UserClient.getListInterestedUser(1, 20, "ORG"));
  const second = idsOf(await UserClient.getListInterestedUser(2, 20, "ORG"));
  await UserClient.getListInterestedUser(1, 20, "ORG");
  await UserClient.followUser(first[0]!);
  expect(idsOf(await UserClient.getListInterestedUser(2, 20, "ORG"))).toEqual(second);
  expect(idsOf(await UserClient.getListInterestedUser(1, 20, "ORG"))).not.toContain(first[0]);
});

test("who is blocked sees and shows nothing", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await UserClient.followUser("3");
  await UserClient.blockAccount("3");
  expect(idsOf(await UserClient.searchUserRanking("nắng ấm", 2))).toEqual([]);
  expect(idsOf(await UserClient.getListFollowing(null, null, "1"))).toEqual([]);

  for (const [viewer, hidden] of [
    ["lan", "3"],
    ["nangam", "1"],
  ] as const) {
    await signIn(world, viewer);
    expect(await UserClient.getUserFullProfile(hidden)).toMatchObject({
      blocked: true,
      nbFollower: 0,
      bankAccounts: [],
    });
    expect(idsOf(await UserClient.getListFollower(null, null, hidden))).toEqual([]);
    await expect(UserClient.followUser(hidden)).rejects.toMatchObject({ errorCode: "invalid-user-id" });
  }

  await signIn(world, "lan");
  await UserClient.unblockAccount("3");
  expect(await UserClient.getUserFullProfile("3")).toMatchObject({ blocked: false, followed: false });
});

test("the ranking keeps each place, whatever is searched", async () => {
  await using _world = await startBackend();
  const { list, nextPageId } = await UserClient.searchUserRanking("", 2);
  const next = await UserClient.searchUserRanking("", 2, nextPageId);
  expect([...list, ...next.list].map(({ ranking }) => ranking)).toEqual(Array.from({ length: 42 }, (_, at) => at + 1));
  const wanted = next.list[3]!;
  expect((await UserClient.searchUserRanking(wanted.username, 2)).list).toEqual([wanted]);
});

test("the last look-up comes first, once", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  for (const id of ["2", "3", "4", "2"]) await UserClient.saveHistorySearchUsers(id);
  expect(idsOf(await UserClient.getMyUserSearchHistory())).toEqual(["2", "4", "3"]);
  await UserClient.removeSearchUser("4");
  expect(idsOf(await UserClient.getMyUserSearchHistory())).toEqual(["2", "3"]);
  await UserClient.removeAllSearchUser();
  expect(idsOf(await UserClient.getMyUserSearchHistory())).toEqual([]);
});

test("links are web addresses, and null takes one away", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const none = sentLinks({}, "ORG");
  const script = AuthClient.updateSocialV1(() => ({ ...none, tiktok: "javascript:alert(1)" }));
  await expect(script).rejects.toMatchObject({ errorCode: "invalid-link" });
  expect((await UserClient.getUserFullProfile("2")).facebookUrl).toContain("tranminhquan");
  const sent = vi.spyOn(globalThis, "fetch");
  await AuthClient.updateSocialV1(() => ({ ...none, youtube: "https://example.org/kenh" }));
  const order = ["facebook", "youtube", "instagram", "tiktok", "contactEmail", "website", "phone", "twitter"];
  expect(Object.keys(JSON.parse(sent.mock.lastCall![1]!.body as string))).toEqual(order);
  const { facebookUrl, youtubeUrl } = await UserClient.getUserFullProfile("2");
  expect([facebookUrl, youtubeUrl]).toEqual([null, "https://example.org/kenh"]);
});

test("a full page of posts leads to the next, also when one of them is unreadable", async () => {
  await using world = await startBackend();
  const page = (length: number) => ({
    list: Array.from({ length }, (_, at) => ({ id: at ? `${at}` : 0, type: "EVENT" })),
  });
  world.switches.faults = [{ path: "feed/user/v1", status: 200, body: page(5) }];
  expect(await UserClient.getUserPost("2")()).toMatchObject({ items: { length: 4 }, next: 2 });
  world.switches.faults = [{ path: "feed/user/v1", status: 200, body: page(4) }];
  expect(await UserClient.getUserPost("2")(3)).toMatchObject({ next: null });
});
