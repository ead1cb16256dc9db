import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { removeFeedObject } from "../../things/feedObjects.ts";
import { blockUser } from "../../things/menu/blockUser.ts";
import { EventClient } from "../EventClient.ts";
import { EventList } from "../lists/EventList.ts";
import { EventDetailViewModel } from "./EventDetailViewModel.ts";

test("related events leave the page when they are deleted or their owner is blocked", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const model = new EventDetailViewModel("e");
  await model.loadRelated(undefined);
  const related = () => model.related.state.items!;
  const [deleted, another] = related();
  removeFeedObject({ kind: "event", record: deleted! });
  expect(related()).not.toContain(deleted);
  const ownerId = another!.owner!.id;
  await blockUser({ id: ownerId });
  expect(related().some(({ owner }) => owner?.id === ownerId)).toBe(false);
});

test("an event that its page finds deleted leaves every list", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const list = new EventList(EventClient.getEvent({ status: 1 }));
  await list.reload();
  const { id } = list.state.items![0]!;
  world.content.events.find((event) => event.id === id)!.deleted = true;
  const model = new EventDetailViewModel(id);
  await model.event.load();
  expect(list.state.items!.some((event) => event.id === id)).toBe(false);
});
