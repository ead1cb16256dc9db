import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { removeFeedObject } from "../things/feedObjects.ts";
import { donateTargetListProvider } from "./CampaignList.ts";
import { campaigns } from "./campaigns.ts";
import { donateTargetChange } from "./donateTargetChange.ts";

test("somebody's campaigns come by status, and one that is deleted leaves them at once and for good", async () => {
  await using _world = await startBackend();
  const running = donateTargetListProvider({ userId: "3", status: "ON_GOING" }).read();
  const stopped = donateTargetListProvider({ userId: "3", status: "UNAVAILABLE" }).read();
  await Promise.all([running.reload(), stopped.reload()]);
  const ids = () => running.state.items?.map(({ id }) => id).toSorted();
  expect(ids()).toEqual(["c1", "c2", "c3", "c5"]);
  expect(stopped.state.items?.map(({ id }) => id)).toEqual(["c4"]);

  removeFeedObject({ kind: "donateTarget", record: running.state.items!.find(({ id }) => id === "c2")! });
  expect(ids()).toEqual(["c1", "c3", "c5"]);
  await running.reload(); // the server still has it
  expect(ids()).toEqual(["c1", "c3", "c5"]);
});

test("a campaign that is paused leaves the running ones also below the first page", async () => {
  await using world = await startBackend();
  const { campaigns: stored } = world.content;
  const [like] = stored;
  for (let at = 0; at < 50; at++) stored.push({ ...like!, id: `more-${at}`, created: like!.created - at * 1000 });
  const running = donateTargetListProvider({ userId: "3", status: "ON_GOING" }).read();
  await running.reload();
  await running.more();
  const ids = () => running.state.items!.map(({ id }) => id);
  expect(ids()).toHaveLength(40);
  const last = running.state.items!.at(-1)!;
  stored.find(({ id }) => id === last.id)!.state = "paused";

  campaigns.keepChanged({ ...last, status: "PAUSE" });
  donateTargetChange.broadcast({ donateTargetId: last.id, part: "campaign" });
  await vi.waitFor(() => expect(running.state.loading).toBeUndefined());
  expect(ids()).not.toContain(last.id);
  expect(ids()).toHaveLength(39);
});
