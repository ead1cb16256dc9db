import { afterEach, expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { newBlock } from "../profile/follows.ts";
import { SituationClient } from "./SituationClient.ts";
import { removeSituation, showNewSituation, SituationList } from "./SituationList.ts";
import { situations } from "./situations.ts";

afterEach(logoutLocal);

test("a new situation tops unfiltered lists, filtered ones ask the server, and a deleted one leaves alone", async () => {
  await using world = await startBackend();
  const find = (keyword: string) => SituationClient.getSituations({ keyword });
  const all = new SituationList(find);
  const found = new SituationList(find, { keyword: "chân trái" });
  await Promise.all([all.reload(), found.reload()]);
  const ids = (list: SituationList) => list.state.items!.map(({ id }) => id);
  const [before, foundBefore] = [ids(all), ids(found)];

  const reported = { ...world.content.situations[0]!, id: "new", created: Date.now() };
  world.content.situations.unshift(reported);
  showNewSituation(await SituationClient.getDetailSituation("new"));
  expect(ids(all)).toEqual(["new", ...before]);
  await expect.poll(() => found.state.loading).toBeUndefined();
  expect(ids(found)).toEqual(foundBefore);

  const gone = before[3]!;
  world.content.situations.find(({ id }) => id === gone)!.deleted = true;
  removeSituation(gone);
  const left = ["new", ...before.filter((id) => id !== gone)];
  expect(ids(all)).toEqual(left);
  expect(situations.latest(all.state.items![0]!)).toMatchObject({ donateTargets: [] });

  while (!all.state.ended) await all.more();
  const everybody = world.content.situations.filter(({ deleted }) => !deleted);
  expect(new Set(ids(all))).toEqual(new Set(everybody.map(({ id }) => id)));
  expect(ids(all)).toHaveLength(everybody.length);

  const items = all.state.items!;
  const userId = items[0]!.userId!;
  newBlock.broadcast(userId);
  expect(all.state.items).toEqual(items.filter((each) => each.userId !== userId));
  for (const list of [all, found]) list.dispose();
});
