import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, place, signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { ask, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { SituationClient } from "../SituationClient.ts";
import { situations } from "../situations.ts";
import { AddSituationViewModel } from "./AddSituationViewModel.ts";

vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(ask).mockResolvedValue(true);
  vi.mocked(showGeneralDialog).mockReturnValue({ result: Promise.resolve() } as ReturnType<typeof showGeneralDialog>);
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** Somebody in need, as their reporter has written it down. */
function filledIn(): AddSituationViewModel {
  const model = new AddSituationViewModel();
  model.description.change({
    thumbnail: photoFile(),
    title: "Nhà dột nát",
    category: { id: "category-1", name: "Xóa nghèo" },
    images: [photoFile(), photoFile()],
  });
  model.information.change({
    humanityName: "Lý A Sử",
    telephone: "0987654321",
    place,
    description: "Mái tranh đã mục.",
  });
  return model;
}

const stored = (world: World, id: string) => world.content.situations.find((each) => each.id === id)!;

test("a report is stored whole, and an edit changes what it names and nothing else", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const created = await filledIn().save();
  const situation = stored(world, created!.id);
  expect(situation).toMatchObject({
    category: "POVERTY_ERADICATION",
    address: place.label,
    place: { ward: "Xã Tà Tổng", province: "Lai Châu", ...place.position },
    photos: { length: 3 },
  });

  situation.place = { ...situation.place, lat: null, lng: null };
  const [cover, first, second] = situation.photos;
  const helping = world.content.campaigns[0]!;
  helping.situationIds = [situation.id];
  const editor = new AddSituationViewModel(await SituationClient.getDetailSituation(situation.id));
  expect(editor.isChanged).toBe(false);
  const { medias = [] } = editor.description.state.values;
  editor.description.change({ title: "Nhà mới dựng", medias: medias.slice(1), images: [photoFile()] });
  const later = world.content.campaigns[1]!; // whose owner has found them since the editor was opened
  later.situationIds = [situation.id];
  expect(await editor.save()).toMatchObject({ title: "Nhà mới dựng" });
  expect(situation.photos).toEqual([cover, second, expect.not.objectContaining({ id: first!.id })]);
  expect(situation.place).toMatchObject({ ward: "Xã Tà Tổng", lat: null, lng: null });
  expect([helping.situationIds, later.situationIds]).toEqual([[situation.id], [situation.id]]);
  expect(situations.get(situation.id)).toMatchObject({ title: "Nhà mới dựng", photos: { length: 3 } });

  // What the server has taken is saved, though it can't be read again.
  const path = `circumstance/${situation.id}`;
  world.switches.faults = [
    { path, times: 1 },
    { path, status: 500 },
  ];
  editor.description.change({ title: "Nhà mới", images: [] });
  expect(await editor.save()).toMatchObject({ title: "Nhà mới" });
  world.switches.faults = [];

  situation.deleted = true; // on another device
  expect(await editor.save()).toBeUndefined();
  expect(ask).not.toHaveBeenCalled(); // to try again
});

/** Only the change itself begins with what the server has. */
const UNREAD = [
  { path: "circumstance", method: "GET", times: 1 },
  { path: "circumstance", method: "GET", status: 500, times: 1 },
] as const;

test.each([
  ["at once", { losesAnswer: true }, []],
  ["also when the browser sent them twice", { arrivesTwice: true }, []],
  ["at the next try", { losesAnswer: true }, UNREAD],
] as const)(
  "an edit's new photos whose answer got lost are found %s, and stand there once",
  async (_, lost, unread) => {
    await using world = await startBackend();
    await signIn(world, "nangam");
    const situation = stored(world, (await filledIn().save())!.id);
    const editor = new AddSituationViewModel(await SituationClient.getDetailSituation(situation.id));
    editor.description.change({ thumbnail: photoFile(), images: [photoFile()] });
    world.switches.faults = [
      { path: "circumstance/v1", method: "PUT", ...lost, times: 1 },
      ...unread.map((fault) => ({ ...fault })),
    ];
    if (unread.length > 0) expect(await editor.save()).toBeUndefined();
    editor.description.change({ title: "Nhà mới dựng" });
    expect(await editor.save()).toMatchObject({ title: "Nhà mới dựng", photos: { length: 4 } });
    expect(situation.photos).toHaveLength(4);
  },
);

test("photos that are chosen in place of others, whose answer got lost, are all that is added", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const situation = stored(world, (await filledIn().save())!.id);
  const { photos } = situation;
  const editor = new AddSituationViewModel(await SituationClient.getDetailSituation(situation.id));
  editor.description.change({ images: [photoFile()] });
  world.switches.faults = [
    { path: "circumstance/v1", method: "PUT", losesAnswer: true, times: 1 },
    ...UNREAD.map((fault) => ({ ...fault })),
  ];
  expect(await editor.save()).toBeUndefined();
  const earlier = situation.photos.at(-1);
  editor.description.change({ images: [photoFile()] });
  expect(await editor.save()).toBeDefined();
  expect(situation.photos).toEqual([...photos, expect.not.objectContaining({ id: earlier!.id })]);
});

test("nothing is sent without the photos, nothing twice, and whatever fails leaves the report as it was", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const before = world.content.situations.length;
  const model = filledIn();
  const { values } = model.description.state;

  world.switches.faults = [{ path: "media/session", status: 500, times: 1 }];
  expect(await model.save()).toBeUndefined();
  expect([vi.mocked(showGeneralDialog).mock.calls.length, world.content.situations.length]).toEqual([1, before]);

  world.switches.faults = [{ path: "circumstance/v1", status: 500, times: 1 }];
  expect(await model.save()).toBeUndefined();
  expect(ask).toHaveBeenCalledOnce();
  expect(model.description.state.values).toEqual(values);
  expect(await model.save()).toBeDefined();

  const again = filledIn();
  expect(await again.save()).toBeUndefined();
  expect(showGeneralDialog).toHaveBeenCalledTimes(2);
  expect(Object.keys(again.information.state.errors)).toEqual(["humanityName", "telephone", "place"]);
  again.information.change({ telephone: "0987 654" });
  expect(Object.keys(again.information.state.errors)).toEqual(["humanityName", "place"]);
  expect(again.information.check()).toBe(false);
  expect(Object.keys(again.information.state.errors)).toEqual(["telephone"]);
  expect(world.content.situations).toHaveLength(before + 1);
});

test("who corrects a report whose answer got lost changes only that, and leaves what another phone has made of it", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = filledIn();
  const [kept] = model.description.state.values.images!;
  world.switches.faults = [
    { path: "circumstance/v1", method: "POST", losesAnswer: true, times: 1 },
    { path: "circumstance/my-circumstance", status: 500, times: 1 },
  ];
  expect(await model.save()).toBeUndefined();
  const made = world.content.situations.find(({ title }) => title === "Nhà dột nát")!;
  const [, first] = made.photos;
  const [cover, theirs] = ["cover", "theirs"].map((id) => ({ ...first!, id }));
  Object.assign(made, { telephone: "0911222333", photos: [cover, ...made.photos.slice(1), theirs] });

  const added = photoFile();
  for (const [title, faults] of [
    ["Nhà dột", [{ path: "circumstance/v1", method: "PUT", losesAnswer: true }]],
    ["Nhà dột nát", []],
  ] as const) {
    model.description.change({ title, images: [kept!, added] });
    world.switches.faults = [...faults];
    await model.save();
    expect(made).toMatchObject({ title, telephone: "0911222333" });
    expect(made.photos).toEqual([cover, first, theirs, expect.anything()]);
  }
});
