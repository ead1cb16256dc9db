import { expect, test } from "vitest";
import { formatDate } from "../../../src/core/formats/dates.ts";
import { EventClient, type EventSearch } from "../../../src/features/event/EventClient.ts";
import type { EventModel } from "../../../src/features/event/records.ts";
import { signIn, startBackend } from "../../testing.ts";

const DAY = 86_400_000;
const at = (days: number) => formatDate(new Date(Date.now() + days * DAY), "yyyy-MM-dd HH:mm:ss");
const photoBase64 = `data:image/png;base64,${Buffer.from("\x89PNG", "latin1").toString("base64")}`;

const find = async (search: EventSearch) => (await EventClient.getEvent(search, 50)()).items;

test("an event is made, kept right and taken away by its owner alone", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const request = { name: "Hội sách", content: "Mời cả nhà", startTime: at(1), categoryId: "category-3", photoBase64 };
  const place = { label: "Huế", position: { lat: 16.4, lng: 107.6 } };
  const made = await EventClient.createEvent({ ...request, address: "Huế", endTime: at(2), place });
  expect(made).toMatchObject({ name: "Hội sách", lat: 16.4, followsTotal: 0, category: { filterCode: "EDUCATION" } });
  await expect(EventClient.createEvent(request)).rejects.toMatchObject({ errorCode: "name-used" });
  const late = { ...request, name: "Khác", startTime: at(-1) };
  await expect(EventClient.createEvent(late)).rejects.toMatchObject({ errorCode: "invalid-start-time" });

  // What an edit leaves out is gone, but for the name, the story and the cover.
  const edited = await EventClient.updateEvent(made.id, () => ({ startTime: at(3) }));
  expect(edited).toMatchObject({ name: "Hội sách", photo: made.photo, endTime: null, address: null, lat: null });
  expect(edited.category).toBeNull();

  await signIn(world, "lan");
  await expect(EventClient.updateEvent(made.id, () => ({ startTime: at(3) }))).rejects.toThrow("permission-denied");
  await expect(EventClient.delete(made.id)).rejects.toThrow();
  await signIn(world, "quan");
  await EventClient.delete(made.id);
  await expect(EventClient.eventDetail(made.id)).rejects.toMatchObject({ errorCode: "invalid-event-id" });
});

test("events are found by their time, place and answers", async () => {
  await using world = await startBackend();
  const nearest = await find({ status: 0, near: { lat: 21, lng: 105.8, provinceName: "" } });
  const placeOf = (found: EventModel | undefined) => world.content.events.find(({ id }) => id === found!.id)!.place;
  expect(placeOf(nearest[0]).province).toBe("Hà Nội");
  expect(placeOf(nearest.at(-1)).lat).toBeNull();
  const starts = (await find({ status: 1 })).map(({ startTime }) => startTime!);
  expect(starts).toEqual(starts.toSorted());
  const [over] = await find({ status: 2 });
  expect(over).toMatchObject({ name: "Tổng kết mùa áo ấm" });
  expect(await find({ status: 3 })).toEqual([]);
  expect((await EventClient.getFollowedEvent({})()).items).toEqual([]);

  await signIn(world, "lan");
  await expect(EventClient.follow(over!.id)).rejects.toThrow();
  await EventClient.follow(nearest[0]!.id, "WILL_PARTICIPATE");
  const ids = async (status: "FOLLOW" | "WILL_PARTICIPATE") =>
    (await EventClient.getFollowedEvent({ status })()).items.map(({ id }) => id);
  expect(await ids("WILL_PARTICIPATE")).toEqual([nearest[0]!.id]);
  expect(await ids("FOLLOW")).toEqual([]);
  expect((await find({ status: 3 })).map(({ id }) => id)).toEqual([nearest[0]!.id]);
});
