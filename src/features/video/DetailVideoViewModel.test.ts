import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { posts } from "../feed/posts.ts";
import { leaveAllFeeds } from "../things/feedObjects.ts";
import { DetailVideoViewModel } from "./DetailVideoViewModel.ts";
import { VideoListClient } from "./VideoListClient.ts";

const idsOf = ({ state }: DetailVideoViewModel) => state.items?.map(({ id }) => id);

test("further videos come with the last one that is there, until no more follow", async () => {
  await using world = await startBackend();
  const ranking: string[] = [];
  for (let page = await VideoListClient.loadListVideo("")(undefined, 0); ;) {
    ranking.push(...page.items.map(({ id }) => id));
    if (page.next === null || page.next === undefined) break;
    page = await VideoListClient.loadListVideo("")(page.next, 0);
  }
  const opened = ranking.length - 22;
  const model = new DetailVideoViewModel(ranking[opened]!);
  await model.reload();
  expect(idsOf(model)).toEqual(ranking.slice(opened, opened + 21));
  model.see(18);
  expect(model.state.loading).toBeUndefined();
  leaveAllFeeds("post", ranking[opened + 19]!);
  expect(model.state.loading).toBeUndefined();
  // Nothing follows any more of what has arrived, and the server knows no place after what was deleted.
  world.content.posts.find(({ id }) => id === ranking[opened + 20])!.deleted = true;
  leaveAllFeeds("post", ranking[opened + 20]!);
  await expect.poll(() => model.state).toMatchObject({ ended: true });
  ranking.splice(opened + 19, 2);
  expect(idsOf(model)).toEqual(ranking.slice(opened));

  // What was seen keeps its place, whoever was blocked meanwhile.
  for (const id of [ranking[opened]!, ranking.at(-1)!]) leaveAllFeeds("post", id);
  expect(idsOf(model)).toEqual(ranking.slice(opened, -1));

  // The last of them stands alone, and what says so follows it.
  const last = new DetailVideoViewModel(ranking.at(-1)!);
  expect(last.state.items).toHaveLength(1); // the lists have brought it
  await last.reload();
  expect(last.state).toMatchObject({ ended: true, failed: undefined });
  expect(idsOf(last)).toEqual([ranking.at(-1)]);
});

test("a video that is no more leaves the lists; one that a list has brought outlives a lost connection", async () => {
  await using world = await startBackend();
  const { items } = await VideoListClient.loadListVideo("")(undefined, 0);
  const [gone, kept] = items;
  world.content.posts.find(({ id }) => id === gone!.id)!.deleted = true;
  const model = new DetailVideoViewModel(gone!.id);
  await model.reload();
  expect(model.state).toMatchObject({ failed: "first", failure: { errorCode: "invalid-post-id" } });

  posts.keep([kept!]);
  const offline = new DetailVideoViewModel(kept!.id);
  world.switches.faults.push({ path: "post/list-video", status: 500 });
  await offline.reload();
  expect(offline.state.failed).toBe("first");
  expect(idsOf(offline)).toEqual([kept!.id]);
  world.switches.faults = [];
  offline.see(1);
  await expect.poll(() => idsOf(offline)!.length).toBeGreaterThan(1);
});
