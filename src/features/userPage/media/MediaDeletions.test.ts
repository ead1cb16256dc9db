import { afterEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { FeedList } from "../../feed/FeedList.ts";
import { posts } from "../../feed/posts.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userLogged, userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { mediaDeletionsProvider } from "./MediaDeletions.ts";
import { UserMediaList } from "./UserMediaList.ts";

afterEach(logoutLocal);

test("a deleted photo stays away through a refresh, and comes back to its place when the server keeps it", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "quan");
  const list = new UserMediaList("2");
  await list.reload();
  const [first, second, third, fourth] = list.shown;
  const total = list.shownTotal;
  const cameBack = vi.fn();
  const stop = list.cameBack.sub(cameBack);

  list.delete(first!);
  list.delete(third!);
  await list.reload();
  expect(list.shown.slice(0, 2)).toEqual([second, fourth]);
  expect(list.shownTotal).toBe(total - 2);

  world.switches.faults.push({ path: `media/${third!.id}`, status: 500 });
  await mediaDeletionsProvider.read().sendAll();
  expect(list.shown.slice(0, 3)).toEqual([second, third, fourth]);
  expect(cameBack.mock.calls).toEqual([[{ media: third, index: 1 }]]);
  const kept = world.content.posts.flatMap(({ medias }) => medias.map(({ id }) => id));
  expect([first, third].map((media) => kept.includes(media!.id))).toEqual([false, true]);

  await list.reload();
  expect(list.shownTotal).toBe(total - 1);
  stop();
  list.dispose();
});

test("a photo whose deletion the server has done doesn't come back, also when the answer got lost", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "quan");
  const list = new UserMediaList("2");
  await list.reload();
  const [photo, next] = list.shown;
  const path = `media/${photo!.id}`;

  // Nobody could ask again at first, so the user deletes it once more.
  world.switches.faults = [
    { path, method: "DELETE", losesAnswer: true, times: 1 },
    { path, method: "DELETE", status: 500, times: 1 },
  ];
  for (const first of [photo, next]) {
    list.delete(photo!);
    await mediaDeletionsProvider.read().sendAll();
    expect(list.shown[0]).toEqual(first);
  }
  list.dispose();
});

test("who deletes the photo that stands for them has the default one at once", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  await userProfileViewModelProvider.read().loadProfile();
  const list = new UserMediaList("2");
  await list.reload();
  const [photo] = list.shown;
  const post = world.content.posts.find(({ medias }) => medias.some(({ id }) => id === photo!.id))!;
  Object.assign(post, { type: "UPDATE_PROFILE_PHOTO" });
  expect(userLogged()?.defaultProfilePhoto).toBe(false);

  list.delete(photo!);
  await mediaDeletionsProvider.read().sendAll();
  await vi.waitFor(() => expect(userLogged()?.defaultProfilePhoto).toBe(true));
  list.dispose();
});

test("a photo leaves its post as well, however far down a list that stands, and takes one with it that had no other", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const list = new FeedList<number>(UserClient.getUserPost("2"));
  await list.reload();
  const first = list.state.items!.length;
  while (!list.state.ended) await list.more();
  const older = list.state.items!.slice(first).flatMap(({ post }) => (post?.type === "MEDIA" ? [post] : []));
  const [several, single] = [older.find(({ medias }) => medias!.length > 1)!, older.at(-1)!];
  const kept = world.content.posts.find(({ id }) => id === single.id)!;
  kept.medias = kept.medias.slice(0, 1);

  const gone = several.medias![0]!;
  mediaDeletionsProvider.read().delete(gone, () => {});
  mediaDeletionsProvider.read().delete(single.medias![0]!, () => {});
  await mediaDeletionsProvider.read().sendAll();
  await vi.waitFor(() => {
    expect(posts.get(several.id)!.medias).toEqual(several.medias!.slice(1));
    expect(list.state.items!.some(({ post }) => post?.id === single.id)).toBe(false);
    expect(posts.get(single.id)).toBeUndefined();
  });
  list.dispose();
});

test("the last photo of a post stays when another phone has removed the others since its owner was asked", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const list = new UserMediaList("2");
  await list.reload();
  const [photo] = list.shown;
  const post = world.content.posts.find(({ medias }) => medias.some(({ id }) => id === photo!.id))!;
  post.medias = post.medias.filter(({ id }) => id === photo!.id);
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  list.delete(photo!);
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  await vi.waitFor(() => expect(list.shown[0]).toEqual(photo));
  expect([post.deleted, post.medias]).toEqual([undefined, [{ ...post.medias[0], id: photo!.id }]]);
  list.dispose();
});
