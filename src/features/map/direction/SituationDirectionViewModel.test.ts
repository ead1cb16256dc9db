import { beforeEach, expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import type { Position } from "../../../core/records/Position.ts";
import { isLocationAllowed, myPosition } from "../../../platform/position/position.ts";
import type { DrawnMap } from "../../../widgets/map/drawMap.ts";
import { openSearchAddressSituation } from "../routes.ts";
import { SituationDirectionViewModel, wayOf } from "./SituationDirectionViewModel.ts";

vi.mock("../../../platform/position/position.ts", () => ({ isLocationAllowed: vi.fn(), myPosition: vi.fn() }));
vi.mock("../routes.ts", () => ({ openSearchAddressSituation: vi.fn() }));

const HA_NOI: Position = { lat: 21.02, lng: 105.84 };
const NAM_DINH: Position = { lat: 20.43, lng: 106.17 };
const HUE: Position = { lat: 16.46, lng: 107.58 };

beforeEach(() => {
  vi.mocked(myPosition).mockResolvedValue(HA_NOI);
  vi.mocked(isLocationAllowed).mockResolvedValue(true);
  vi.spyOn(globalThis, "fetch").mockClear();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** The ways that the maps service was asked for. */
const asked = (): string[] =>
  vi.mocked(fetch).mock.calls.map(([url]) => {
    const { searchParams } = new URL(url as string);
    return [searchParams.get("vehicle"), ...searchParams.getAll("point")].join(" ");
  });

const chooses = (chosen: unknown) => vi.mocked(openSearchAddressSituation).mockResolvedValueOnce(chosen);

test("asks once for each vehicle, also where there is no way, until the start changes", async () => {
  await using _world = await startBackend();
  const model = new SituationDirectionViewModel(NAM_DINH);
  await model.load();
  for (const vehicle of ["bike", "car", "foot", "bike", "foot"] as const) await model.onChangeVehicle(vehicle);
  const way = "21.02,105.84 20.43,106.17";
  expect(asked()).toEqual([`car ${way}`, `bike ${way}`, `foot ${way}`]);
  expect(model.state.directions.foot).toEqual([]); // too far to walk
  expect(await model.viewDirection()).toBeUndefined();

  chooses(undefined);
  await model.clickStartLocation();
  expect(asked()).toHaveLength(3);
  expect(model.state.vehicle).toBe("foot");

  chooses({ place: { label: "Huế", position: HUE } });
  await model.clickStartLocation();
  expect(asked().slice(3)).toEqual(["car 16.46,107.58 20.43,106.17"]);
  expect(model.state).toMatchObject({ vehicle: "car", startAddress: "Huế" });
  expect(Object.keys(model.state.directions)).toEqual(["car"]);
  expect(await model.viewDirection()).toBe(wayOf(model.state));
});

test("asks for nothing without a start, and says that it is missing until there is one", async () => {
  await using _world = await startBackend();
  vi.mocked(myPosition).mockResolvedValue(undefined);
  const model = new SituationDirectionViewModel(NAM_DINH);
  await model.load();
  expect(model.mapController.camera).toMatchObject(NAM_DINH);
  expect(await model.viewDirection()).toBeUndefined();
  expect(model.state.isStartMissing).toBe(true);
  chooses({ place: { label: "Hà Nội", position: HA_NOI } });
  await model.clickStartLocation();
  expect(model.state.isStartMissing).toBe(false);
  expect(asked()).toHaveLength(1);

  // The place where the user is takes the other's place even when it can't be found.
  chooses({ isUseMyLocation: true });
  await model.clickStartLocation();
  expect(model.state).toMatchObject({ startLocation: undefined, startAddress: undefined, directions: {} });
  expect(asked()).toHaveLength(1);
});

test("a position that comes late doesn't take the place of what was chosen meanwhile", async () => {
  await using _world = await startBackend();
  let find = (_position: Position) => {};
  vi.mocked(myPosition).mockReturnValueOnce(new Promise((resolve) => (find = resolve)));
  const model = new SituationDirectionViewModel(NAM_DINH);
  const loading = model.load();
  chooses({ place: { label: "Huế", position: HUE } });
  await model.clickStartLocation(false);
  find(HA_NOI);
  await loading;
  expect(asked()).toEqual(["car 16.46,107.58 20.43,106.17"]);
  expect(model.state.startLocation).toEqual(HUE);
});

test("shows all of the way once more on a turned phone, unless a hand has led the map elsewhere", async () => {
  await using _world = await startBackend();
  const model = new SituationDirectionViewModel(NAM_DINH);
  const map = model.mapController;
  let zoom = 6;
  map.attach({ cameraFor: () => ({ ...HA_NOI, zoom }), move: () => {} } as unknown as DrawnMap);
  await model.load();
  zoom = 9;
  map.onResize!();
  expect(map.camera.zoom).toBe(9);
  map.onRest!();
  zoom = 6;
  map.onResize!();
  expect(map.camera.zoom).toBe(9);
});

test("tells of a failure, and asks again for whoever wants to see the way", async () => {
  await using world = await startBackend();
  world.switches.faults = [{ path: "/api/route", status: 500, times: 1 }];
  const model = new SituationDirectionViewModel(NAM_DINH);
  await model.load();
  expect(navigator.top?.kind).toBe("dialog");
  expect(model.state.directions).toEqual({});
  expect(await model.viewDirection()).toBeDefined();
});
