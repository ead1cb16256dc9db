import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { openSession, setTokenInfo } from "../../core/session.ts";
import { deletePhoto } from "./deletePhoto.ts";
import { PostClient } from "./PostClient.ts";
import { posts } from "./posts.ts";

test("a post keeps its campaign and words when one of its photos goes", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await openSession({ read: async () => undefined, write: async () => {}, clear: async () => {} });
  const { id, owner, content } = world.content.posts.find(
    ({ type, medias, campaign }) => type === "MEDIA" && medias.length > 2 && campaign,
  )!;
  await setTokenInfo(world.sessions.start(owner));
  const post = await PostClient.getPost(id);
  posts.keep([post]);

  const [first, second, ...others] = post.medias!;
  expect(await deletePhoto(post, second!)).toBe(true);
  expect(posts.get(id)).toMatchObject({ content, medias: [first, ...others], donateTarget: post.donateTarget });

  // The viewer still holds the post as it was.
  world.content.posts.find((each) => each.id === id)!.content = "Sửa ở máy khác";
  posts.change(id, { content: "Sửa ở máy khác" });
  expect(await deletePhoto(post, first!)).toBe(true);
  expect(posts.get(id)).toMatchObject({ content: "Sửa ở máy khác", medias: others });

  expect(await deletePhoto({ ...post, id: "unknown" }, first!)).toBe(false);
});
