import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import type { Position } from "../../../core/records/Position.ts";
import { answersUnderWay } from "../../../core/timing/underWay.ts";
import type { DrawnMap } from "../../../widgets/map/drawMap.ts";
import type { Camera } from "../../../widgets/map/MapController.ts";
import { newBlock } from "../../profile/follows.ts";
import { SituationClient } from "../../situation/SituationClient.ts";
import { removeSituation, showNewSituation } from "../../situation/SituationList.ts";
import { leaveAllFeeds } from "../../things/feedObjects.ts";
import { placeMarker } from "../LocationMarker.ts";
import { searchText, SituationMapViewModel } from "./SituationMapViewModel.ts";

const device = vi.hoisted(() => ({ permission: "denied", position: undefined as Position | undefined }));
vi.mock("../../../platform/position/position.ts", () => ({
  requestLocationPermission: async () => device.permission,
  myPosition: async () => device.position,
}));

const HA_NOI = { lat: 21.028, lng: 105.84 };

/** A screen as wide as it is high, without the browser that draws it. */
function show({ map }: SituationMapViewModel): void {
  const boundsAt = ({ lat, lng, zoom }: Camera) => {
    const half = 270 / 2 ** zoom;
    return { west: lng - half, south: lat - half, east: lng + half, north: lat + half };
  };
  map.attach({ boundsAt, move: () => {} } as unknown as DrawnMap);
}

async function open(permission: string, position?: Position): Promise<SituationMapViewModel> {
  Object.assign(device, { permission, position });
  const model = new SituationMapViewModel();
  show(model);
  void model.load(); // as soon as the map is there
  await model.turnTo(true);
  await answersUnderWay();
  return model;
}

/** What a hand does, as the drawn map tells of it. */
async function moveByHand({ map }: SituationMapViewModel, to: Camera): Promise<void> {
  map.wasMoved(to);
  map.onRest!();
  await answersUnderWay();
}

const closeTop = () => navigator.top!.close();

test("starts around the user, and with the whole country where their position stays unknown or is abroad", async () => {
  await using _world = await startBackend();
  const near = await open("granted", HA_NOI);
  expect(near.map.camera).toEqual({ ...HA_NOI, zoom: 13 });
  expect(near.state.markers.length).toBeGreaterThan(30);
  expect(near.state.countAround).toBeGreaterThan(40);
  for (const [permission, position] of [["denied"], ["granted"], ["granted", { lat: 48.85, lng: 2.35 }]] as const) {
    const far = await open(permission, position);
    expect(far.map.camera.zoom).toBe(5.7);
    expect(far.state.groups.length).toBeGreaterThan(30);
  }
});

test("shows provinces, districts or single markers as near as the hand has left the map", async () => {
  await using _world = await startBackend();
  const model = await open("granted", HA_NOI);
  const shown = () => {
    const { groups, markers } = model.state;
    return groups[0]?.districtName ? "districts" : groups[0] ? "provinces" : markers[0] && "single";
  };
  for (const [zoom, kind] of [
    [8.99, "provinces"],
    [9, "districts"],
    [11.49, "districts"],
    [11.5, "single"],
  ] as const) {
    await moveByHand(model, { ...HA_NOI, zoom });
    expect(shown()).toBe(kind);
  }
  expect(model.state.countAround).toBe(0); // the map is no longer where the user is
  await moveByHand(model, { ...HA_NOI, zoom: 6 });
  for (const [zoom, kind] of [
    [9.5, "districts"],
    [12, "single"],
  ] as const) {
    model.openGroup(model.state.groups.find(({ id }) => id.includes("Hà Nội"))!);
    await answersUnderWay();
    expect(model.map.camera.zoom).toBe(zoom);
    expect(shown()).toBe(kind);
  }
});

test("lets no older answer take the place of the newest view", async () => {
  await using world = await startBackend();
  const model = await open("denied");
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "donate-target/list-donate-target-bbox", until, times: 1 }];
  model.map.move(HA_NOI, 13);
  const slow = model.load();
  await vi.waitFor(() => expect(world.switches.faults).toEqual([])); // it has arrived at the server
  model.map.move(HA_NOI, 6);
  await model.load();
  answer();
  await slow;
  expect(model.state.markers).toEqual([]);
  expect(model.state.groups.length).toBeGreaterThan(0);
});

test("a picked item ends the search for a word; an address stays until the search is cleared", async () => {
  await using _world = await startBackend();
  const model = await open("denied");
  const all = model.state.groups.length;
  const results = model.receiveDataList("  Bữa cơm ");
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("sheet"));
  expect(searchText(model.state)).toBe("Bữa cơm");
  expect(model.state.groups.length).toBeLessThan(all);
  closeTop();
  await results;

  const place = placeMarker({ label: "12 Lê Lợi", position: HA_NOI });
  const card = model.receiveData(place);
  await answersUnderWay();
  expect(model.state.markers.length).toBeGreaterThan(30); // not only those that the word found
  closeTop();
  await card;
  expect(searchText(model.state)).toBe("12 Lê Lợi");

  const [marker] = model.state.markers;
  const other = model.openMarker(marker!);
  expect(searchText(model.state)).toBe(marker!.markerTitle);
  closeTop();
  await other;
  expect(searchText(model.state)).toBe("12 Lê Lợi");
  model.onClearSearch();
  expect(searchText(model.state)).toBeUndefined();
  await answersUnderWay();
});

test("blanks are no search, and end an earlier one", async () => {
  await using _world = await startBackend();
  const model = await open("denied");
  const all = model.state.groups.length;
  const results = model.receiveDataList("Bữa cơm");
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("sheet"));
  closeTop();
  await results;
  await model.receiveDataList("   ");
  await answersUnderWay();
  expect(navigator.top?.kind).toBe("dialog");
  closeTop();
  expect(model.state).toMatchObject({ searchKey: undefined, groups: { length: all } });
});

test("relief shows what is urgent alone and gives up the categories; another layer ends it and keeps them", async () => {
  await using _world = await startBackend();
  const model = await open("denied");
  model.onSelectCategory("category-3");
  await answersUnderWay();
  const inEducation = model.state.groups.length;
  model.onSelectUrgent();
  await answersUnderWay();
  expect(model.state).toMatchObject({ isSelectUrgent: true, categoriesSelects: [] });
  expect(model.state.groups.length).toBeLessThan(inEducation);
  const urgent = model.state.countAround;
  expect(urgent).toBeGreaterThan(10);
  await moveByHand(model, { ...HA_NOI, zoom: 9 });
  expect(model.state.countAround).toBe(urgent);
  model.onSelectUrgent();
  model.onSelectCategory("category-3");
  model.onSelectedTypeMap("CIRCUMSTANCE");
  await answersUnderWay();
  expect(model.state).toMatchObject({ isSelectUrgent: false, categoriesSelects: ["category-3"], countAround: 0 });
});

test("what is deleted leaves the map, and a new report comes on it, wherever that was done", async () => {
  await using world = await startBackend();
  const model = await open("granted", HA_NOI);
  const [gone] = model.state.markers;
  const card = model.openMarker(gone!);
  await answersUnderWay();
  leaveAllFeeds("donateTarget", gone!.campaign!.id);
  await card; // it has closed by itself
  expect(model.state.markers.map(({ campaign }) => campaign!.id)).not.toContain(gone!.campaign!.id);

  model.onSelectedTypeMap("CIRCUMSTANCE");
  await answersUnderWay();
  const ids = () => model.state.markers.map(({ situation }) => situation!.id);
  const ofDeleted = model.openMarker(model.state.markers[0]!);
  await answersUnderWay();
  const [deleted, ...left] = ids();
  removeSituation(deleted!);
  await ofDeleted;
  expect(ids()).toEqual(left);

  const [known] = world.content.situations;
  world.content.situations.push({ ...known!, id: "new", place: { ...known!.place, ...HA_NOI } });
  showNewSituation(await SituationClient.getDetailSituation("new"));
  await answersUnderWay();
  expect(ids()).toContain("new");

  const reported = model.state.markers.find(({ situation }) => situation!.id === "new")!;
  const theirs = model.openMarker(reported);
  newBlock.broadcast(reported.situation!.userId!);
  await theirs;
  expect(ids()).not.toContain("new");
  model.dispose();
});

test("whoever leads the map elsewhere before they are found stays there", async () => {
  await using _world = await startBackend();
  let find = () => {};
  const found = new Promise<Position>((resolve) => (find = () => resolve(HA_NOI)));
  Object.assign(device, { permission: "granted", position: found });
  const model = new SituationMapViewModel();
  show(model);
  const start = model.turnTo(true);
  await vi.waitFor(() => expect(model.state.isSeeking).toBe(true));
  const there = { lat: 16, lng: 107, zoom: 8 };
  await moveByHand(model, there);
  expect(model.state.groups.length).toBeGreaterThan(0);
  find();
  await start;
  expect(model.map.camera).toEqual(there);
  expect(model.state.myLocation).toEqual(HA_NOI);
});

test("shows what is in sight while the device takes its time to find the user, and what else they look for", async () => {
  await using _world = await startBackend();
  let find = () => {};
  const found = new Promise<Position>((resolve) => (find = () => resolve(HA_NOI)));
  Object.assign(device, { permission: "granted", position: found });
  const model = new SituationMapViewModel();
  show(model);
  const start = model.turnTo(true);
  await vi.waitFor(() => expect(model.state.groups.length).toBeGreaterThan(30), 20_000);
  model.onSelectUrgent();
  await answersUnderWay();
  expect(model.state.groups.length).toBeGreaterThan(0);
  expect(model.state.isSeeking).toBe(true);
  find();
  await start;
  expect(model.map.camera).toEqual({ ...HA_NOI, zoom: 13 });
});

test("what another layer, category or search has brought goes at once, whatever becomes of the next answer", async () => {
  await using world = await startBackend();
  const model = await open("denied");
  for (const seek of [
    () => model.onSelectCategory("category-3"),
    () => model.onSelectedTypeMap("CIRCUMSTANCE"),
    () => model.onSelectedTypeMap("DONATE_TARGET"),
    () => model.onSelectUrgent(),
  ]) {
    await model.load();
    expect(model.state.groups.length).toBeGreaterThan(0);
    world.switches.faults = [{ path: "", status: 500, times: 1 }];
    seek();
    expect(model.state.groups).toEqual([]);
    await vi.waitFor(() => expect(navigator.top?.kind).toBe("dialog"));
    world.switches.faults = [];
    closeTop();
    await answersUnderWay();
  }
});

test("a failed load leaves what is there, and can be tried again", async () => {
  await using world = await startBackend();
  const model = await open("denied");
  const { groups } = model.state;
  world.switches.faults = [{ path: "donate-target/lat-lng-province", status: 500, times: 1 }];
  const load = model.load();
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("dialog"));
  expect(model.state.groups).toBe(groups);
  closeTop();
  await load;
  await model.load();
  expect(model.state.groups).toEqual(groups);
  expect(model.state.groups).not.toBe(groups);
});

test("asks and tells nothing over another page, and does so once the user is back", async () => {
  await using world = await startBackend();
  Object.assign(device, { permission: "permanentlyDenied", position: undefined });
  world.switches.faults = [{ path: "donate-target/lat-lng-province", status: 500 }];
  const model = new SituationMapViewModel();
  show(model);
  const start = model.turnTo(true);
  void model.turnTo(false); // while the phone answers
  await start;
  await model.load();
  expect(model.state.hasFailed).toBe(true);
  expect(navigator.top).toBeUndefined();
  world.switches.faults = [];
  await model.turnTo(true);
  expect(model.state.groups.length).toBeGreaterThan(30);
});

test("a search that fails altogether is told of by its list, and by the map once that is closed", async () => {
  await using world = await startBackend();
  const model = await open("denied");
  world.switches.faults = [{ path: "donate-target", status: 500 }];
  const results = model.receiveDataList("Bữa cơm");
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("sheet"));
  await answersUnderWay();
  expect(navigator.snapshot().filter(({ leaving }) => !leaving)).toHaveLength(1);
  closeTop();
  await results;
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("dialog"));
  closeTop();
});
