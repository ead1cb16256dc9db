import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import type { Area } from "../../widgets/map/MapController.ts";
import { MapClient } from "./MapClient.ts";

const COUNTRY: Area = { west: 100, south: 7, east: 112, north: 24 };
const HA_NOI: Area = { west: 105.75, south: 20.9, east: 105.95, north: 21.2 };
const IN_HA_NOI = { lat: 21.028, lng: 105.852 };
const ALL = { categoryIds: [], isUrgent: false };

test("counts provinces and districts, and gives what lies in a box one by one", async () => {
  await using _world = await startBackend();
  const provinces = await MapClient.situationCityGroup("CIRCUMSTANCE", COUNTRY, ALL);
  const sizes = new Set(provinces.map(({ nbCircumstance }) => String(nbCircumstance).length));
  expect(sizes).toEqual(new Set([1, 2, 3, 4, 5])); // a bubble of every size
  const districts = await MapClient.situationDistrictGroup("DONATE_TARGET", HA_NOI, ALL);
  expect(districts.length).toBeGreaterThan(5);
  const campaigns = await MapClient.detailCampaigns(HA_NOI, ALL);
  expect(campaigns.length).toBeGreaterThan(150);
  expect(campaigns.every(({ lat, lng }) => lat! > HA_NOI.south && lng! < HA_NOI.east)).toBe(true);
});

test("obeys the category, the keyword and the urgency on both layers", async () => {
  await using _world = await startBackend();
  const urgent = await MapClient.detailCampaigns(COUNTRY, { ...ALL, isUrgent: true });
  expect(urgent.length).toBeGreaterThan(10);
  expect(urgent.every((campaign) => campaign.urgent)).toBe(true);
  const found = await MapClient.detailSituations(COUNTRY, { ...ALL, categoryIds: ["category-2"], keyword: "Lò Thị" });
  expect(found.length).toBeGreaterThan(0);
  const isFound = found.every(({ humanityName, categoryName }) => /Lò Thị/.test(humanityName!) && categoryName);
  expect(isFound).toBe(true);
  const counted = await MapClient.situationCityGroup("DONATE_TARGET", COUNTRY, { ...ALL, keyword: "không có gì" });
  expect(counted).toEqual([]);
});

test("lists what lies around a place, the nearest first and without its own item", async () => {
  await using _world = await startBackend();
  const asked = { id: "", position: IN_HA_NOI, categoryIds: [] };
  const page = MapClient.campaignsAround(asked);
  const first = await page();
  expect(first.items).toHaveLength(20);
  expect(first.total).toBeGreaterThan(40);
  const [nearest, second] = first.items;
  expect(await MapClient.getArounds("DONATE_TARGET", { ...asked, id: nearest!.id })).toBe(first.total! - 1);
  expect((await MapClient.campaignsAround({ ...asked, id: nearest!.id })()).items[0]?.id).toBe(second!.id);
  expect((await page(2)).items).toHaveLength(20);
});

test("searches with and without a position, and pages what is urgent", async () => {
  await using _world = await startBackend();
  const search = { ...ALL, keyword: " bữa cơm " };
  const near = await MapClient.searchByDonateTarget({ ...search, position: IN_HA_NOI }, 10)();
  expect(near.items[0]?.address).toContain("Hà Nội");
  expect(near.total).toBeGreaterThan(10);
  expect((await MapClient.searchByCircum({ ...search, keyword: "Giàng Thị Dợ" }, 20)()).items).toHaveLength(20);
  expect((await MapClient.getUrgent()()).total).toBe(await MapClient.countUrgent());
});
