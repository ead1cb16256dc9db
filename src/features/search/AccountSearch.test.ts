import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { UserSimple } from "../../core/records/users.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { AccountSearch } from "./AccountSearch.ts";
import { recentSearchesProvider } from "./recentSearches.ts";
import { SearchController } from "./SearchController.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test("visitors find every verified account, and page through all of them", async () => {
  await using world = await startBackend();
  const { found, state } = new AccountSearch(new SearchController());
  expect(state.showsRecent).toBe(false);
  await found.reload();
  expect(found.state.items).toHaveLength(21);
  while (!found.state.ended) await found.more();
  const verified = world.people.filter((person) => person.verified && person.status !== "deleted");
  expect(found.state.items).toHaveLength(verified.length);
});

test("what is typed takes the place of the recent searches, and clearing it brings them back", async () => {
  await using world = await startBackend();
  world.blocks.add("1", "2");
  await signIn(world, "lan");
  const recent = recentSearchesProvider.read();
  const idsOf = (list: PagedList<UserSimple>) => list.state.items?.map(({ id }) => id);
  const controller = new SearchController();
  const search = new AccountSearch(controller);
  expect(search.state.showsRecent).toBe(true);

  controller.keywordChanged("t");
  controller.keywordChanged("tran minh quan");
  await vi.waitFor(() => expect(idsOf(search.found)).toEqual(["2"]), 2000);
  expect(search.state.showsRecent).toBe(false);
  expect(search.found.state.items![0]!.blocked).toBe(true);

  for (const id of ["4", "2", "3", "2"]) await recent.remember(id);
  controller.keywordChanged("");
  await vi.waitFor(() => expect(search.state.showsRecent).toBe(true), 2000);
  expect(idsOf(recent)).toEqual(["2", "3", "4"]);

  world.switches.faults = [{ path: "user/4/store-search-user", status: 500 }];
  await recent.remember("4");
  expect(idsOf(recent)).toEqual(["2", "3", "4"]);
});
