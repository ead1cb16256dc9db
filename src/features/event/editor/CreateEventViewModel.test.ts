import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { EventClient } from "../EventClient.ts";
import { EventList } from "../lists/EventList.ts";
import { CreateEventViewModel } from "./CreateEventViewModel.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const HOUR = 3_600_000;
const inHours = (hours: number) => new Date(Math.floor(Date.now() / HOUR) * HOUR + hours * HOUR);
const marked = ({ state }: CreateEventViewModel) => Object.keys(state.errors).toSorted();

const whole = {
  name: " Hội sách ",
  startTime: inHours(2),
  category: { id: "category-3", name: "Giáo dục" },
  place: { label: "Huế", position: { lat: 16.4, lng: 107.6 } },
  story: "Mời cả nhà\n",
};

test("all that is missing or wrong is told at once, and an event may end as it begins", async () => {
  const model = new CreateEventViewModel();
  model.clickAddEndTime();
  expect([model.isChanged, await model.save()]).toEqual([false, undefined]);
  expect(marked(model)).toEqual(["category", "cover", "endTime", "name", "place", "startTime", "story"]);

  const errors = (startTime: Date | undefined, endTime: Date | undefined) => {
    const form = new CreateEventViewModel();
    form.change({ ...whole, cover: photoFile(), ...(startTime && { startTime }), endTime: endTime ?? null });
    form.check();
    return Object.keys(form.state.errors);
  };
  const thisMinute = new Date(Math.floor(Date.now() / 60_000) * 60_000 - 1);
  expect(errors(thisMinute, inHours(2))).toEqual(["startTime"]);
  expect(errors(inHours(2), inHours(2))).toEqual([]);
  expect(errors(inHours(2), new Date(inHours(2).getTime() - 60_000))).toEqual(["endTime"]);
});

test("an event is sent as it was typed; a name that is taken keeps the form, a start that has passed is marked", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = new CreateEventViewModel();
  model.change({ ...whole, name: world.content.events[0]!.name, cover: photoFile() });
  expect([await model.save(), marked(model)]).toEqual([undefined, []]);
  world.switches.faults = [
    { path: "event/v1", status: 400, body: { code: 1, error_code: "invalid-start-time" }, times: 1 },
  ];
  model.change({ name: whole.name });
  expect([await model.save(), marked(model)]).toEqual([undefined, ["startTime"]]);
  const list = new EventList(EventClient.getEvent({ status: 1 }));
  await list.reload();
  expect(await model.save()).toMatchObject({ name: " Hội sách ", content: "Mời cả nhà\n", lat: 16.4, endTime: null });
  // It has its place in a list that was open meanwhile.
  await expect.poll(() => list.state.items?.map(({ name }) => name)).toContain(" Hội sách ");
});

test("an edit changes what was edited and nothing else, also when its answer gets lost or the event can't be read again", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const stored = world.content.events.find(({ start, owner }) => start > Date.now() && owner.username === "nangam")!;
  stored.place = { ...stored.place, ward: "Phường 1", lat: null, lng: null };
  stored.address = "Nhà văn hóa";
  const before = { ...stored };
  const model = new CreateEventViewModel(await EventClient.eventDetail(stored.id));
  expect(model.isChanged).toBe(false);
  model.change({ category: whole.category });
  expect(model.isChanged).toBe(true);
  const count = world.content.events.length;
  const path = `event/${stored.id}`;
  world.switches.faults = [
    { path, method: "PUT", losesAnswer: true, times: 1 },
    { path, method: "GET", times: 2 },
    { path, method: "GET", status: 500, times: 1 },
  ];
  expect(await model.save()).toMatchObject({ id: stored.id, lat: null, category: { filterCode: "EDUCATION" } });
  expect(stored).toEqual({ ...before, category: "EDUCATION", updated: stored.updated });
  expect(world.content.events).toHaveLength(count);
});

test("an end that another phone has removed or moved shows as it is sent, or says what is wrong with it", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const stored = world.content.events.find(({ start, owner }) => start > Date.now() && owner.username === "nangam")!;
  Object.assign(stored, { start: inHours(2).getTime(), end: inHours(4).getTime() });
  const shown = await EventClient.eventDetail(stored.id);
  const [ending, beginning] = [new CreateEventViewModel(shown), new CreateEventViewModel(shown)];

  stored.end = inHours(3).getTime();
  beginning.change({ startTime: inHours(4) });
  expect([await beginning.save(), marked(beginning)]).toEqual([undefined, ["endTime"]]);
  expect(showFailure).not.toHaveBeenCalled();

  stored.end = null;
  ending.change({ endTime: inHours(5) });
  world.switches.faults = [{ path: `event/${stored.id}`, method: "PUT", status: 504, times: 2 }];
  expect(await ending.save()).toBeUndefined();
  expect(ending.state.values.endTime).toEqual(inHours(5));
  await ending.save();
  expect(stored.end).toBe(inHours(5).getTime());
});
