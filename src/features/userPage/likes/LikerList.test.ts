import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { LikerList } from "./LikerList.ts";

test("a search that fails keeps whom the last one found, but doesn't say that there is nobody", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const post = world.content.posts.find(({ owner, deleted }) => owner.id === "3" && !deleted)!;
  const list = new LikerList(post.id);
  await list.look("");
  const all = list.state.items!;
  expect(all.length).toBeGreaterThan(0);
  const refuse = () => world.switches.faults.push({ path: `post/${post.id}/likes`, status: 500, times: 1 });
  refuse();
  await list.look("a");
  expect(list.state.items).toBe(all);
  await list.look("nobody at all");
  expect(list.state.items).toEqual([]);
  refuse();
  await list.look("a");
  expect(list.state).toMatchObject({ items: undefined, failed: "first" });
  await list.retry();
  expect(list.state.items).toBeDefined();
  list.dispose();
});
