import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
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
