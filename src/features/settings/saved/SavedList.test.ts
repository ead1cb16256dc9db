import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { HomeClient } from "../../feed/HomeClient.ts";
import { feedObjectOf, keepFeedObjects, type PostedObject } from "../../things/feedObjects.ts";
import { toggleSavePost } from "../../things/saves.ts";
import { SavedList } from "./SavedList.ts";

test("the list follows what is saved and taken back elsewhere, as far as its filter lets it through", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const objects = (await HomeClient.getFeeds()).list.flatMap((item) => feedObjectOf(item) ?? []);
  keepFeedObjects(objects);
  const [campaign, event, post] = ["donateTarget", "event", "post"].map(
    (kind) => objects.find((each) => each.kind === kind) as PostedObject,
  );

  await toggleSavePost(campaign!, true);
  const all = new SavedList({ type: "", label: "" });
  const events = new SavedList({ type: "EVENT", label: "" });
  await Promise.all([all.reload(), events.reload()]);
  const shown = ({ state: { items } }: SavedList) => items?.map((item) => feedObjectOf(item)?.record.id);
  expect([shown(all), shown(events)]).toEqual([[campaign!.record.id], []]);

  await toggleSavePost(event!, true);
  await toggleSavePost(post!, true);
  await vi.waitUntil(() => shown(all)?.length === 3 && shown(events)?.length === 1);
  expect(shown(all)).toEqual([post, event, campaign].map((each) => each!.record.id));

  await toggleSavePost(event!, false);
  expect([shown(all), shown(events)]).toEqual([[post!.record.id, campaign!.record.id], []]);
  await vi.waitUntil(() => !all.state.loading && !events.state.loading);
  expect(shown(all)).toHaveLength(2);
  all.dispose();
  events.dispose();
});
