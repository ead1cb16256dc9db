import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { feedObjectOf, keepFeedObjects, recordsOf, type PostedObject } from "./feedObjects.ts";
import { toggleSavePost } from "./saves.ts";

test("each kind is saved under its own word, and goes back when the server refuses", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const { list } = await HomeClient.getFeeds();
  const objects = list.flatMap((item) => feedObjectOf(item) ?? []);
  keepFeedObjects(objects);
  const isSaved = ({ kind, record }: PostedObject) => recordsOf(kind).get(record.id)?.saved;

  for (const [kind, type] of [
    ["post", "MEDIA"],
    ["donateTarget", "DONATE_TARGET"],
    ["event", "EVENT"],
    ["milestone", "MILESTONE"],
  ]) {
    const object = objects.find((each) => each.kind === kind) as PostedObject;
    await toggleSavePost(object, true);
    expect(isSaved(object)).toBe(true);
    expect(world.saves).toMatchObject([{ thingId: object.record.id, type }]);

    world.switches.faults.push({ path: "activity-save/", status: 400, body: { code: 1, error_code: "x" }, times: 1 });
    await toggleSavePost(object, false);
    expect(isSaved(object)).toBe(true);
    await toggleSavePost(object, false);
    expect(isSaved(object)).toBe(false);
    expect(world.saves).toEqual([]);
  }
});
