import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { removeFeedObject } from "../things/feedObjects.ts";
import { showNewVideo, topVideosInHome, topVideosProvider } from "./topVideos.ts";

test("a video that is new or deleted changes every ranking that is there, and none that has yet to come", async () => {
  await using _world = await startBackend();
  const [whole, found, strip] = [topVideosProvider("").read(), topVideosProvider("qqq").read(), topVideosInHome.read()];
  const first = () => [whole, found, strip].map(({ state }) => state.items?.[0]?.id);
  await found.reload();
  expect(found.state.items).toEqual([]);
  await whole.reload();
  const [best, second] = whole.state.items!;
  expect(first()).toEqual([best!.id, undefined, best!.id]);

  showNewVideo({ ...best!, id: "new" });
  expect(first()).toEqual(["new", undefined, "new"]);
  for (const record of [{ ...best!, id: "new" }, best!]) removeFeedObject({ kind: "post", record });
  expect(first()).toEqual([second!.id, undefined, second!.id]);
});
