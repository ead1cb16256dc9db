import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { SelectAddressViewModel } from "./SelectAddressViewModel.ts";

/** What there is to choose at the level that shows, once it has loaded. */
async function listed(model: SelectAddressViewModel) {
  const list = model.state.lists.at(["CITY", "DISTRICT", "WARD"].indexOf(model.state.actionSearch))!;
  await vi.waitFor(() => expect(list.state.loading).toBe(false));
  return list.state.value ?? [];
}

async function choose(model: SelectAddressViewModel, name: string) {
  model.selectAddress((await listed(model)).find((unit) => unit.name === name)!);
}

test("an area is chosen level by level, and another province drops what lay in the first", async () => {
  await using _world = await startBackend();
  const model = new SelectAddressViewModel();
  expect(model.takeAddress()).toBeUndefined();
  expect(model.state.isMissing).toBe(true);
  await choose(model, "Lai Châu");
  expect(model.takeAddress()?.city?.name).toBe("Lai Châu"); // a province will do
  await choose(model, "Huyện Mường Tè");
  await choose(model, "Xã Tà Tổng");
  const { city, district, ward } = model.takeAddress()!;
  expect([city?.name, district?.name, ward?.name]).toEqual(["Lai Châu", "Huyện Mường Tè", "Xã Tà Tổng"]);

  const again = new SelectAddressViewModel({ city, district });
  expect(again.state.actionSearch).toBe("WARD");
  expect((await listed(again)).map(({ name }) => name)).toContain("Xã Tà Tổng");

  model.setActionSearch("CITY");
  const { lists } = model.state;
  model.selectAddress(city!); // the same one: nothing is lost or loaded again
  expect([model.state.actionSearch, model.state.lists]).toEqual(["DISTRICT", lists]);
  model.setActionSearch("CITY");
  await choose(model, "Gia Lai");
  expect(model.takeAddress()).toEqual({ city: expect.objectContaining({ name: "Gia Lai" }) });
  expect((await listed(model)).map(({ name }) => name)).toContain("Huyện Chư Prông");
});

test("a level that didn't load can be asked for again, while the others stay", async () => {
  await using world = await startBackend();
  const model = new SelectAddressViewModel();
  world.switches.faults = [{ path: "dsdvhc/search-district", status: 500, times: 1 }];
  await choose(model, "Gia Lai");
  expect(await listed(model)).toEqual([]);
  expect(model.state.lists[1]!.state.failure).toBeDefined();
  model.setActionSearch("CITY");
  expect(await listed(model)).toHaveLength(63);
  model.setActionSearch("DISTRICT");
  await model.state.lists[1]!.load();
  expect((await listed(model)).length).toBeGreaterThan(0);
});
