import { expect, test } from "vitest";
import { settings } from "../../../src/core/settings.ts";
import { PostClient } from "../../../src/features/feed/PostClient.ts";
import { VideoListClient } from "../../../src/features/video/VideoListClient.ts";
import { signIn, startBackend } from "../../testing.ts";

test("videos come in one ranking, whether by number or after one of them", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const load = VideoListClient.loadListVideo("");
  const ranking = [await load(), await load(2), await load(3)].flatMap(({ items }) => items);
  expect(ranking.length).toBeGreaterThanOrEqual(45);
  expect((await VideoListClient.loadBestVideos()).map(({ id }) => id)).toEqual(
    ranking.slice(0, 10).map(({ id }) => id),
  );

  const [first, second] = ranking;
  const next = await VideoListClient.loadListVideoSuggestion(first!.id);
  expect(next).toEqual({ items: ranking.slice(1, 21), isLast: false });
  expect(await VideoListClient.loadListVideoSuggestion(ranking.at(-1)!.id)).toEqual({ items: [], isLast: true });

  world.content.posts.find(({ id }) => id === second!.id)!.deleted = true;
  for (const id of [second!.id, "nobody's"])
    for (const ask of [VideoListClient.loadListVideoSuggestion, PostClient.getPost])
      await expect(ask(id)).rejects.toMatchObject({ errorCode: "invalid-post-id" });
});

test("every video has its file and its still, but for one whose file got lost", async () => {
  await using world = await startBackend();
  const videos = world.content.posts.flatMap(({ medias }) => medias.filter(({ type }) => type === "VIDEO"));
  const files = new Set(videos.flatMap(({ video, urls }) => [video!, urls.large.url]));
  const answers = await Promise.all([...files].map((file) => fetch(settings.api_server_url + file)));
  expect(answers.filter(({ ok }) => !ok).map(({ url }) => new URL(url).pathname)).toEqual(["/server/videos/lost.webm"]);
});
