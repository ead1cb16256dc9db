import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import type { Position } from "../../../core/records/Position.ts";
import { answersUnderWay } from "../../../core/timing/underWay.ts";
import { SituationClient } from "../../situation/SituationClient.ts";
import { DetailSituationMapViewModel } from "./DetailSituationMapViewModel.ts";

const device = vi.hoisted(() => ({ position: undefined as Promise<Position> | undefined }));
vi.mock("../../../platform/position/position.ts", () => ({
  requestLocationPermission: async () => "granted",
  myPosition: async () => device.position,
}));

const HA_NOI = { lat: 21.028, lng: 105.84 };

test("whoever goes on to another situation before they are found stays there", async () => {
  await using world = await startBackend();
  const [one, another] = world.content.situations;
  const other = await SituationClient.getDetailSituation(another!.id);
  const model = new DetailSituationMapViewModel();
  await model.initData(one!.id);
  navigator.top!.close();
  await answersUnderWay();
  let find = () => {};
  device.position = new Promise<Position>((resolve) => (find = () => resolve(HA_NOI)));
  const seeking = model.clickMyLocation();
  await model.clickToSituation(other);
  const { camera } = model.mapController;
  find();
  await seeking;
  expect(model.mapController.camera).toEqual(camera);
  expect(model.state.myLocation).toEqual(HA_NOI);
  await answersUnderWay();
});

test("a situation that takes long doesn't open over the page that its reader has gone on to", async () => {
  await using world = await startBackend();
  const situation = await SituationClient.getDetailSituation(world.content.situations[0]!.id);
  const model = new DetailSituationMapViewModel();
  for (const open of [() => model.initData(situation.id), () => model.clickToSituation(situation)]) {
    const opening = open();
    const next = navigator.open(undefined);
    await opening;
    expect(navigator.top).toBe(next);
  }
});
