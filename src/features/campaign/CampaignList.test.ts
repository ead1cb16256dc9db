import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { removeFeedObject } from "../feed/feedObjects.ts";
import { donateTargetListProvider } from "./CampaignList.ts";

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
