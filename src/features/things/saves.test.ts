import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { feedObjectOf, keepFeedObjects, recordsOf, type PostedObject } from "./feedObjects.ts";
import { toggleSavePost, unsave } from "./saves.ts";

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

test("what is saved again stays saved, though it was still being taken off the list", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const { list } = await HomeClient.getFeeds();
  const object = list.map(feedObjectOf).find((each) => each?.kind === "post") as PostedObject;
  keepFeedObjects([object]);
  await toggleSavePost(object, true);

  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "activity-save/", method: "DELETE", status: 504, until, times: 1 }];
  const unsaving = unsave(object, "MEDIA");
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const saving = toggleSavePost(object, true);
  await new Promise((resolve) => setTimeout(resolve, 100)); // a quick server has done it by then
  answer();
  await Promise.all([unsaving, saving]);
  expect([recordsOf("post").get(object.record.id)?.saved, world.saves.length]).toEqual([true, 1]);
});
