import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, place, signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { t } from "../../../core/texts.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { CharityJourneyClient } from "../CharityJourneyClient.ts";
import { journeys } from "../journeys.ts";
import { AddCharityJourneyViewModel, deleteJourney } from "./AddCharityJourneyViewModel.ts";

vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const stored = (world: World, id: string) => world.content.stops.find((stop) => stop.id === id)!;
const marked = ({ form }: AddCharityJourneyViewModel) => Object.keys(form.state.errors);

test("a new stop needs all but its story, and only one can be at a place", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = new AddCharityJourneyViewModel("c1");
  model.form.change({ title: "  " });
  expect([await model.save(), marked(model)]).toEqual([undefined, ["thumbnail", "startDate", "title", "place"]]);

  const startDate = formatServerDate("2026-03-05");
  model.form.change({ thumbnail: photoFile(), startDate, title: "Đến bản", place });
  const created = await model.save();
  expect(created).toMatchObject({
    donateTargetId: "c1",
    title: "Đến bản",
    description: "",
    address: place.label,
    startDate: "2026-03-05T00:00:00",
    ...place.position,
    shared: false,
  });
  expect(stored(world, created!.id).place).toMatchObject({ ward: place.locality, province: place.region });

  model.form.change({ title: "Đến bản lần nữa" });
  expect(await model.save()).toBeUndefined();
  expect(vi.mocked(showGeneralDialog)).toHaveBeenCalledOnce();
  expect(showErrorMessage).not.toHaveBeenCalled();
  expect(model.form.state.values).toMatchObject({ title: "Đến bản lần nữa", place, startDate });

  world.switches.faults = [{ path: "journey/create", status: 500, times: 1 }];
  expect(await model.save()).toBeUndefined();
  expect(showErrorMessage).toHaveBeenCalledOnce();
});

test("an edit asks for a title alone, and counts also when the stop can't be read again", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const sent = await CharityJourneyClient.detail("j-c1-2");
  const model = new AddCharityJourneyViewModel("c1", {
    ...sent,
    startDate: null,
    lat: null,
    address: null,
    thumbnail: "",
  });
  expect(model.form.state.values).toMatchObject({ place: { label: "", position: undefined } });
  expect(model.form.state.values.startDate).toBeUndefined();
  model.form.change({ title: "" });
  expect([await model.save(), marked(model)]).toEqual([undefined, ["title"]]);

  const { thumbnail, start } = stored(world, sent.id);
  model.form.change({ title: "Nghỉ đêm", description: "Trời lạnh." });
  const path = "journey/j-c1-2";
  world.switches.faults = [
    { path, times: 1 },
    { path, status: 500, times: 1 },
  ];
  expect(await model.save()).toMatchObject({ id: sent.id, title: "Nghỉ đêm", description: "Trời lạnh." });
  expect(showErrorMessage).not.toHaveBeenCalled();
  expect(stored(world, sent.id)).toMatchObject({ title: "Nghỉ đêm", thumbnail, start });
  expect(journeys.get(sent.id)?.title).toBe("Nghỉ đêm");
  model.form.change({ thumbnail: photoFile() });
  expect((await model.save())?.thumbnail).not.toBe(thumbnail);

  world.switches.faults = [{ path: "journey/j-c1-2", status: 500 }];
  expect(await deleteJourney(sent, "c1")).toBe(false);
  world.switches.faults = [{ path: "journey/j-c1-2", losesAnswer: true, times: 1 }];
  expect(await deleteJourney(sent, "c1")).toBe(true);
  expect([stored(world, sent.id).deleted, journeys.latest(sent)]).toEqual([true, undefined]);
  expect(await deleteJourney(sent, "c1")).toBe(true); // somebody has deleted it before
});

test("whoever writes about a stop or a campaign that is gone learns that, instead of being asked to try again", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const changed = new AddCharityJourneyViewModel("c1", await CharityJourneyClient.detail("j-c1-2"));
  changed.form.change({ title: "Nghỉ đêm" });
  stored(world, "j-c1-2").deleted = true;
  expect(await changed.save()).toBeUndefined();

  const added = new AddCharityJourneyViewModel("c1");
  added.form.change({ thumbnail: photoFile(), startDate: formatServerDate("2026-03-05"), title: "Đến bản", place });
  world.content.campaigns.find(({ id }) => id === "c1")!.deleted = true;
  expect(await added.save()).toBeUndefined();
  const gone = [t("error.page-not-found-description")];
  expect(vi.mocked(showErrorMessage).mock.calls).toEqual([gone, gone]);
});
