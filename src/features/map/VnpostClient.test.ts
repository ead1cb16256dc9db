import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import type { Position } from "../../core/records/Position.ts";
import { VnpostClient } from "./VnpostClient.ts";

const HA_NOI: Position = { lat: 21.02, lng: 105.84 };
const NAM_DINH: Position = { lat: 20.43, lng: 106.17 };
const SAI_GON: Position = { lat: 10.77, lng: 106.69 };

test("finds a way through all places, and says how long it takes", async () => {
  await using _world = await startBackend();
  const [way] = await VnpostClient.getDirection([HA_NOI, NAM_DINH, SAI_GON], "car");
  const line = way!.points!.coordinates!;
  expect(line[0]).toEqual([HA_NOI.lng, HA_NOI.lat]);
  expect(line).toContainEqual([NAM_DINH.lng, NAM_DINH.lat]);
  expect(line.at(-1)).toEqual([SAI_GON.lng, SAI_GON.lat]);
  expect(way!.distance).toBeGreaterThan(1_100_000);
  expect(way!.distance).toBeLessThan(2_200_000);
  expect(way!.time! / 3_600_000).toBeGreaterThan(20);
  const [west, south, east, north] = way!.bbox;
  expect(line.every(([lng, lat]) => lng! >= west! && lng! <= east! && lat! >= south! && lat! <= north!)).toBe(true);
  const steps = way!.instructions!;
  expect(steps.some(({ text }) => text?.startsWith("Rẽ"))).toBe(true);
  expect(steps.reduce((sum, { distance = 0 }) => sum + distance, 0)).toBeCloseTo(way!.distance!, -1);
});

test("finds none where there is none", async () => {
  await using _world = await startBackend();
  expect(await VnpostClient.getDirection([HA_NOI, SAI_GON], "foot")).toEqual([]);
  expect(await VnpostClient.getDirection([HA_NOI, { lat: 21.03, lng: 105.86 }], "foot")).toHaveLength(1);
});
