import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { NetworkException, ServerException } from "../../core/server/failures.ts";
import { settings } from "../../core/settings.ts";
import { answersUnderWay } from "../../core/timing/underWay.ts";
import type { Place } from "./Place.ts";
import { TypedSearch } from "./TypedSearch.ts";
import { VnpostClient } from "./VnpostClient.ts";

const searchPlaces = (text: string) => new TypedSearch(text, VnpostClient.getPlaces);
const found = (model: TypedSearch<Place>) => model.state.value?.items[0]?.label;

test("finds what was typed last, with its place and its units", async () => {
  await using world = await startBackend();
  const model = searchPlaces("Phìn Hồ, Lai Châu");
  await vi.waitFor(() => expect(found(model)).toContain("Xã Phìn Hồ"));
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "/api/search", until, times: 1 }];
  model.search("Hà Nội");
  await vi.waitFor(() => expect(world.switches.faults).toEqual([])); // it has arrived at the server
  model.search("Ta Tong");
  await vi.waitFor(() => expect(found(model)).toBe("Xã Tà Tổng, Huyện Mường Tè, Lai Châu"));
  answer();
  await answersUnderWay();
  expect(model.state.value?.items).toMatchObject([
    { locality: "Xã Tà Tổng", county: "Huyện Mường Tè", region: "Lai Châu", position: { lat: 22.302, lng: 102.604 } },
  ]);
});

test("asks once for a burst of keys, and not again for blanks at the ends", async () => {
  await using _world = await startBackend();
  const requests = vi.spyOn(globalThis, "fetch");
  const model = searchPlaces("");
  for (const text of ["H", "Hu", "Huế", "Huế "]) model.search(text);
  await vi.waitFor(() => expect(found(model)).toContain("Huế"));
  model.search(" Huế");
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(requests).toHaveBeenCalledTimes(2);
});

test("tells a failure apart from nothing found, and asks again for the same text", async () => {
  await using world = await startBackend();
  world.switches.faults = [{ path: "/api/search", status: 500, times: 1 }];
  const model = searchPlaces("Đà Lạt");
  await vi.waitFor(() => expect(model.state.failure).toBeInstanceOf(ServerException));
  await model.load();
  expect(model.state.failure).toBeUndefined();
  expect(found(model)).toContain("Lâm Đồng");
  settings.api_map_vnpost_url = "http://127.0.0.1:1";
  await model.load();
  expect(model.state.failure).toBeInstanceOf(NetworkException);
});

test("tells the maps service nothing of the user, and the log nothing of the key or the address", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const requests = vi.spyOn(globalThis, "fetch");
  const logged = [vi.spyOn(console, "debug"), vi.spyOn(console, "warn")];
  world.switches.faults = [{ path: "/api/search", status: 500, times: 1 }];
  const model = searchPlaces("12 Lê Lợi, Huế");
  await vi.waitFor(() => expect(model.state.failure).toBeDefined());
  expect(requests.mock.calls[0]).toMatchObject([expect.stringContaining("apikey="), { headers: {} }]);
  const text = JSON.stringify(logged.flatMap(({ mock }) => mock.calls));
  expect(text).toContain("/api/search");
  expect(text).not.toContain(settings.api_key_vnpost);
  expect(text).not.toMatch(/Lê Lợi|L%C3%AA/);
});
