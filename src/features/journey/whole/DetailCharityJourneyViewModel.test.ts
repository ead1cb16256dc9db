import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { deleteJourney } from "../editor/AddCharityJourneyViewModel.ts";
import { journeys } from "../journeys.ts";
import { DetailCharityViewModel } from "../stop/DetailCharityViewModel.ts";
import { DetailCharityJourneyViewModel } from "./DetailCharityJourneyViewModel.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test("a journey keeps its way right while stops go, down to one and to none", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const stops = world.content.stops.filter(({ campaign }) => campaign.id === "c1");
  for (const stop of stops.slice(4)) stop.deleted = true;
  const [first, second, third, unplaced] = stops;
  unplaced!.place = { ...unplaced!.place, lat: null, lng: null };

  const model = new DetailCharityJourneyViewModel("c1");
  const sent = () => model.stops.state.value!.flatMap((stop) => journeys.latest(stop) ?? []);
  const found = () => [sent().length, model.way.state.value !== undefined];
  await model.load();
  await vi.waitFor(() => expect(found()).toEqual([4, true]));
  const whole = model.way.state.value!.distance!;

  third!.deleted = true; // on another phone, as its own page finds out
  await new DetailCharityViewModel(third!.id).load();
  await vi.waitFor(() => expect(model.way.state.value!.distance).toBeLessThan(whole));
  expect(found()).toEqual([3, true]);

  await deleteJourney(
    sent().find(({ id }) => id === second!.id)!,
    "c1",
  );
  const fit = vi.spyOn(model.mapController, "fit");
  await vi.waitFor(() => expect(found()).toEqual([2, false]));
  const { lat, lng } = first!.place;
  const place = { west: lng, south: lat, east: lng, north: lat };
  await vi.waitFor(() => expect(fit).toHaveBeenLastCalledWith(place, expect.anything()));

  for (const stop of sent()) await deleteJourney(stop, "c1");
  await vi.waitFor(() => expect(found()).toEqual([0, false]));
  expect(model.stops.state.failure).toBeUndefined();
  model.dispose();
});

test("a new stop takes its place once, also when the journey can't be read again or has told of it already", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const whole = new DetailCharityJourneyViewModel("c1");
  await whole.load();
  world.switches.faults = [{ path: "journey", status: 500 }];
  const [first, second, ...others] = whole.stops.state.value!;
  const created = { ...first!, id: "new", startDate: second!.startDate, createdDate: first!.createdDate };
  for (let times = 0; times < 2; times++)
    donateTargetChange.broadcast({ donateTargetId: "c1", part: "journeys", created });
  expect(whole.stops.state).toMatchObject({ failure: undefined, value: [first, created, second, ...others] });
  whole.dispose();
});

test("a stop far along a long journey knows its number", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { stops } = world.content;
  const last = stops.find(({ id }) => id === "j-c1-7")!;
  for (let at = 0; at < 20; at++) stops.push({ ...last, id: `more-${at}`, start: last.start - 1, created: 0 });
  const model = new DetailCharityViewModel(last.id);
  expect(model.number.state.value).toBeUndefined();
  await model.load();
  expect(model.number.state.value).toBe(27);
  model.dispose();
});
