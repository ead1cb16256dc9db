import { expect, test, vi } from "vitest";
import { linesOf } from "../../../backend/money/statements.ts";
import { startBackend } from "../../../backend/testing.ts";
import { setTokenInfo } from "../../core/server/session.ts";
import { deletePhoto } from "./deletePhoto.ts";
import { homeFeedViewModelProvider } from "./HomeFeedViewModel.ts";
import { PostClient } from "./PostClient.ts";
import { posts } from "./posts.ts";

test("a post keeps its campaign, bank transfer and words when one of its photos goes, and stands first in the feed", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const own = world.content.posts.findLast(
    ({ type, medias, campaign }) => type === "MEDIA" && medias.length > 2 && campaign,
  )!;
  const { id, owner, content } = own;
  const [transaction] = linesOf(world, owner);
  own.transaction = transaction!;
  await setTokenInfo(world.sessions.start(owner));
  const post = await PostClient.getPost(id);
  const { feed } = homeFeedViewModelProvider.read();
  await feed.reload();
  const inFeed = () => feed.state.items?.map((item) => item.post?.id);
  expect(inFeed()!.indexOf(id)).not.toBe(0);

  const [first, second, ...others] = post.medias!;
  expect(await deletePhoto(post, second!)).toBe(true);
  expect(posts.get(id)).toMatchObject({
    content,
    medias: [first, ...others],
    donateTarget: post.donateTarget,
    bankAccountTransaction: { id: transaction!.id },
  });
  expect(inFeed()!.indexOf(id)).toBe(0);
  expect(inFeed()!.lastIndexOf(id)).toBe(0);

  // The viewer still holds the post as it was.
  world.content.posts.find((each) => each.id === id)!.content = "Sửa ở máy khác";
  posts.change(id, { content: "Sửa ở máy khác" });
  expect(await deletePhoto(post, first!)).toBe(true);
  expect(posts.get(id)).toMatchObject({ content: "Sửa ở máy khác", medias: others });

  expect(await deletePhoto({ ...post, id: "unknown" }, first!)).toBe(false);
});
