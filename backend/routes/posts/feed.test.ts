import { beforeEach, expect, test, vi } from "vitest";
import * as s from "../../../src/core/schema.ts";
import { http } from "../../../src/core/server/http.ts";
import { PostClient } from "../../../src/features/feed/PostClient.ts";
import { FeedInfo, PostBackground, PostInfo } from "../../../src/features/feed/records.ts";
import { UserClient } from "../../../src/features/profile/UserClient.ts";
import { signIn, startBackend } from "../../testing.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const API = "/api/frontend";
const readPost = (id: string) => http.get(`${API}/post/${id}`, { answer: PostInfo });

/** The whole feed, item by item, and what of it doesn't decode. */
async function readFeed() {
  const Page = s.object({ list: s.array(s.unknown), nextPageId: s.nullish(s.string) });
  const items: FeedInfo[] = [];
  const broken: string[] = [];
  let nextPageId: string | null | undefined;
  do {
    const query = { pageSize: 60, ...(nextPageId && { nextPageId }), video: 1 };
    const page: s.Infer<typeof Page> = await http.get(`${API}/feed/v2`, { query, answer: Page });
    for (const item of page.list) {
      const read = s.lenient(FeedInfo).read(item);
      if (read) items.push(read);
      else broken.push(s.object({ id: s.string }).read(item).id);
    }
    ({ nextPageId } = page);
  } while (nextPageId);
  return { items, broken };
}

test("the feed pages through everything once, and one item of it makes no sense", async () => {
  await using world = await startBackend();
  const { items, broken } = await readFeed();
  expect(broken).toEqual(["broken"]);
  expect(items.length).toBeGreaterThan(400);
  expect(new Set(items.map(({ id }) => id)).size).toBe(items.length);
  expect(items.filter(({ post }) => post?.type === "POLL")).toHaveLength(1);
  const kinds = new Set(items.map(({ type, post }) => post?.type ?? type));
  expect([...kinds]).toEqual(
    expect.arrayContaining(["BACKGROUND", "LINK", "MEDIA", "UPDATE_BANNER_PHOTO", "UPDATE_PROFILE_PHOTO", "MILESTONE"]),
  );
  expect(items.every(({ donateTarget }) => !donateTarget || donateTarget.status === "ON_GOING")).toBe(true);

  await signIn(world, "lan");
  const backgrounds = await http.get(`${API}/post/background`, { answer: s.array(PostBackground) });
  expect(backgrounds).toHaveLength(8);
});

test("nothing of who is blocked is shown, on either side", async () => {
  await using world = await startBackend();
  const isHers = ({ post, donateTarget }: FeedInfo) => (post ?? donateTarget)?.owner.id === "3";
  await signIn(world, "lan");
  const hers = (await readFeed()).items.find(({ post }) => post?.owner.id === "3")!;
  await UserClient.blockAccount("3");
  expect((await readFeed()).items.filter(isHers)).toEqual([]);
  await expect(readPost(hers.id)).rejects.toMatchObject({ errorCode: "invalid-post-id" });
});

test("what one does, the others see; what is one's own, nobody else changes", async () => {
  await using world = await startBackend();
  const mine = world.content.posts.find(({ owner, medias }) => owner.id === "2" && medias.length > 1)!;
  const path = `${API}/post/${mine.id}`;
  await signIn(world, "lan");
  const { nbLike, liked } = await readPost(mine.id);
  await http.put(`${path}/${liked ? "unlike" : "like"}`);
  const save = `${API}/activity-save/${mine.id}`;
  await http.post(`${save}/save?saveTypeParam=MEDIA&objectTypeParam=POST`);
  expect(await readPost(mine.id)).toMatchObject({ nbLike: nbLike + (liked ? -1 : 1), liked: !liked, saved: true });
  await http.delete(`${save}/unsave?saveTypeParam=MEDIA&objectTypeParam=POST`);
  expect(await readPost(mine.id)).toMatchObject({ saved: false });
  await expect(http.delete(path)).rejects.toMatchObject({ errorCode: "permission-denied" });
  await expect(PostClient.editPost(mine.id, () => ({ content: "x", type: "MEDIA" }))).rejects.toMatchObject({
    errorCode: "permission-denied",
  });

  await signIn(world, "quan");
  expect(await readPost(mine.id)).toMatchObject({ nbLike: nbLike + (liked ? -1 : 1), saved: false });
  const removeMediaIds = [mine.medias[0]!.id];
  const left = mine.medias.length - 1;
  const words = { content: "Một ảnh là đủ", type: "MEDIA" } as const;
  await PostClient.editPost(mine.id, () => ({ ...words, removeMediaIds, donateTargetId: "c8" }));
  expect(await readPost(mine.id)).toMatchObject({ medias: { length: left }, donateTarget: { id: "c8" } });
  await PostClient.editPost(mine.id, () => ({ ...words, content: "Thôi, không gắn nữa" }));
  expect(await readPost(mine.id)).toMatchObject({ content: "Thôi, không gắn nữa", donateTarget: null });
  await http.delete(path);
  await expect(readPost(mine.id)).rejects.toMatchObject({ errorCode: "invalid-post-id" });
});
