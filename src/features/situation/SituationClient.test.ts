import { afterEach, expect, test } from "vitest";
import { UNITS } from "../../../backend/data/units.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { Situation } from "./records.ts";
import { SituationClient, type SituationFilter } from "./SituationClient.ts";

afterEach(logoutLocal);

const ALL: SituationFilter = { keyword: "" };

test("people in need are found by name, kind, day and whether their time is over, page by page", async () => {
  await using world = await startBackend();
  const { situations } = world.content;
  const running = situations.filter(({ end }) => end > Date.now()).length;
  const totals = async (types: readonly ("EXPIRED" | "UNEXPIRED")[]) =>
    (await SituationClient.getSituations({ keyword: "" }, types)()).total;
  expect([await totals([]), await totals(["UNEXPIRED"]), await totals(["EXPIRED", "UNEXPIRED"])]).toEqual([
    situations.length,
    running,
    situations.length,
  ]);

  const search = SituationClient.getFilterSituations(ALL);
  const [first, second] = [await search(), await search(2)];
  expect([first.items.length, first.next, second.next]).toEqual([20, 2, 3]);
  expect(new Set([...first.items, ...second.items].map(({ id }) => id)).size).toBe(40);

  const day = first.items[0]!.createdDate!.slice(0, 10);
  const today = new Date(`${day}T12:00:00+07:00`);
  const filters: readonly Partial<SituationFilter>[] = [
    { keyword: "rơ châm" },
    { categories: ["EDUCATION", "ANOTHER"] },
    { fromDate: today, toDate: today },
  ];
  const found = await Promise.all(
    filters.map(async (filter) => (await SituationClient.getFilterSituations({ ...ALL, ...filter })()).items),
  );
  expect(new Set(found[0]!.map(({ humanityName }) => humanityName))).toEqual(new Set(["Anh Rơ Châm Thul"]));
  expect(new Set(found[1]!.map(({ filterCode }) => filterCode))).toEqual(new Set(["EDUCATION", "ANOTHER"]));
  expect(found[2]!.length).toBeGreaterThan(0);
  expect(found[2]!.every(({ createdDate }) => createdDate!.startsWith(day))).toBe(true);

  const laiChau = UNITS.find(({ name }) => name === "Lai Châu")!;
  const inLaiChau = SituationClient.getFilterSituations({ keyword: "", provinceId: laiChau.id });
  const there = await Promise.all((await inLaiChau()).items.map(({ id }) => SituationClient.getDetailSituation(id)));
  expect(new Set(there.map(({ provinceName }) => provinceName))).toEqual(new Set(["Lai Châu"]));

  await signIn(world, "nangam");
  const { items: own } = await SituationClient.getUsersSituation(ALL)();
  expect(new Set(own.map(({ userId }) => userId))).toEqual(new Set(["3"]));
  const { lat, lng } = situations[0]!.place;
  expect((await SituationClient.getSituationsByDistance({ lat: lat!, lng: lng! })).map(({ id }) => id)).toContain(
    situations[0]!.id,
  );
});

test("a situation names the campaigns that help, and one of an unknown kind still shows", async () => {
  await using _world = await startBackend();
  const { donateTargets } = await SituationClient.getDetailSituation("s-c1-1");
  expect(donateTargets.map(({ id }) => id)).toEqual(["c1"]);
  const kinds = ["EDUCATION", "WATER", null].map((filterCode) => Situation.read({ id: "1", filterCode }).filterCode);
  expect(kinds).toEqual(["EDUCATION", undefined, undefined]);
});
