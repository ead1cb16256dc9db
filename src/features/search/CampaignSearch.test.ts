import { beforeEach, expect, test, vi } from "vitest";
import type { Campaign } from "../../../backend/data/campaigns.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { CampaignSearch } from "./CampaignSearch.ts";
import { SearchController } from "./SearchController.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

/** What a search has found, once it is there. */
async function idsOf({ found }: CampaignSearch): Promise<string[]> {
  await vi.waitFor(() => expect(found.state.loading).toBe(undefined));
  return found.state.items!.map(({ id }) => id);
}

test("every choice narrows what the others leave", async () => {
  await using world = await startBackend();
  const { campaigns } = world.content;
  const controller = new SearchController();
  const search = new CampaignSearch(controller);
  await search.found.reload();
  expect(await idsOf(search)).toHaveLength(20);

  const everything = async () => {
    await idsOf(search);
    while (!search.found.state.ended) await search.found.more();
    return (await idsOf(search)).toSorted();
  };
  const wanted = (isWanted: (campaign: Campaign) => boolean) =>
    campaigns
      .filter((each) => each.state !== "draft" && each.state !== "withdrawn" && isWanted(each))
      .map(({ id }) => id)
      .toSorted();
  expect(await everything()).toEqual(wanted(() => true));

  search.change({ ownerIds: ["3", "2"] });
  const isOwned = ({ owner }: Campaign) => owner.id === "3" || owner.id === "2";
  expect(await everything()).toEqual(wanted(isOwned));

  search.change({ address: { city: { id: "7", name: "" } } });
  const inProvince = await everything();
  search.change({ address: undefined, category: { id: "category-3", name: "Giáo dục" } });
  const ofCategory = await everything();
  expect(ofCategory.length).toBeLessThan(wanted(isOwned).length);
  search.change({ address: { city: { id: "7", name: "" } } });
  expect(await everything()).toEqual(inProvince.filter((id) => ofCategory.includes(id)));

  search.change({ address: undefined, category: undefined });
  controller.keywordChanged("ao am");
  expect(await everything()).toEqual(wanted((each) => isOwned(each) && each.name.includes("Áo ấm")));
});

test("each order puts others first, and the same text again keeps what is there until it has loaded", async () => {
  await using _world = await startBackend();
  const controller = new SearchController();
  const search = new CampaignSearch(controller);
  const firsts = new Set<string>();
  for (const sort of ["LATEST_NEW", "LAST_UPDATE", "BEST_FEATURED", "COMING_TO_END", "COMING_COMPLETED"] as const) {
    search.change({ sort });
    firsts.add((await idsOf(search)).slice(0, 5).join(" "));
  }
  expect(firsts.size).toBe(5);

  controller.keywordChanged(undefined);
  expect(search.found.state).toMatchObject({ loading: "first", items: expect.any(Array) });
});

test("owners are chosen among the followed who raise money; a further page keeps the typed name", async () => {
  await using world = await startBackend();
  const search = new CampaignSearch(new SearchController());
  await search.owners.reload();
  expect(search.owners.state.items).toEqual([]);

  await signIn(world, "lan");
  for (const { id } of world.people) world.follows.add("1", id);
  const signedIn = new CampaignSearch(new SearchController());
  signedIn.searchOwners("n");
  signedIn.searchOwners("nguyen");
  await vi.waitFor(() => expect(signedIn.owners.state.items).toBeDefined(), 2000);
  while (!signedIn.owners.state.ended) await signedIn.owners.more();
  const found = signedIn.owners.state.items!.map(({ id }) => world.person(id)!);
  expect(found.length).toBeGreaterThan(20);
  for (const { fullname, enableDonate } of found)
    expect([fullname, enableDonate]).toEqual([expect.stringMatching(/nguy[eễ]n/i), true]);

  signedIn.searchOwners("");
  expect(signedIn.owners.state).toMatchObject({ loading: "first", items: undefined });
});
