import { expect, test } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { MilestoneList } from "./MilestoneList.ts";

test("milestones end with an empty page alone, and are those of a person, a campaign and a keyword", async () => {
  await using world = await startBackend();
  const { milestones } = world.content;
  const [first] = milestones;
  for (let at = 0; at < 20; at++) milestones.push({ ...first!, id: `more-${at}`, time: first!.time - at - 1 });
  const theirs = milestones.filter(({ owner }) => owner === first!.owner);

  const list = new MilestoneList({ userId: first!.owner.id });
  await list.reload();
  await list.more();
  expect([list.state.items?.length, list.state.ended]).toEqual([theirs.length, false]);
  await list.more();
  expect([list.state.items?.length, list.state.ended]).toEqual([theirs.length, true]);

  const found = async (filter: { donateTargetId?: string; keyword?: string }) => {
    const some = new MilestoneList({ userId: first!.owner.id, ...filter });
    await some.reload();
    return some.state.items?.map(({ id }) => id);
  };
  expect(await found({ donateTargetId: "c2" })).toEqual(["m2"]);
  expect(await found({ keyword: "dien truong" })).toEqual([]);
  expect(await found({ keyword: "diem truong" })).toEqual(["m2"]);
});
