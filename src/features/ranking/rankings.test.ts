import { expect, test } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { blockUser } from "../things/menu/blockUser.ts";
import { topFundraisersInHome, topFundraisingListProvider } from "./topFundraisers.ts";
import { topTargetProvider, topTargetsInHome } from "./topTargets.ts";

test("who opens a whole ranking finds its best in the home strips, whatever a search finds", async () => {
  await using _world = await startBackend();
  const strips = [topTargetsInHome.HIGHLIGHT, topTargetsInHome.RECENTLY, topFundraisersInHome.ORG];
  const filled = () => strips.map((strip) => (strip.read().state.items?.length ?? 0) > 0);

  await topTargetProvider({ type: "HIGHLIGHT", keyword: "a" }).read().reload();
  await topFundraisingListProvider({ type: "ORG", keyword: "a" }).read().reload();
  expect(filled()).toEqual([false, false, false]);

  await topTargetProvider({ type: "HIGHLIGHT", keyword: "" }).read().reload();
  await expect.poll(filled).toEqual([true, true, false]);
  const ranking = topFundraisingListProvider({ type: "ORG", keyword: "" }).read();
  await ranking.reload();
  expect(topFundraisersInHome.ORG.read().state.items).toEqual(ranking.state.items!.slice(0, 10));
});

test("who is blocked leaves the rankings at once, their campaigns too", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const lists = [
    topFundraisersInHome.ORG.read(),
    topFundraisingListProvider({ type: "ORG", keyword: "" }).read(),
    topTargetsInHome.HIGHLIGHT.read(),
  ];
  await Promise.all(lists.map((list) => list.reload()));
  const best = topFundraisersInHome.ORG.read().state.items!.map(({ id }) => id);
  const { owner } = topTargetsInHome.HIGHLIGHT.read().state.items!.find((each) => best.includes(each.owner.id))!;
  const theirs = () =>
    lists.map(({ state }) => state.items!.some((each) => ("owner" in each ? each.owner : each).id === owner.id));
  expect(theirs()).toEqual([true, true, true]);

  await blockUser(owner);
  expect(theirs()).toEqual([false, false, false]);
});
