import { beforeEach, expect, test, vi } from "vitest";
import * as s from "../../../src/core/schema.ts";
import { http } from "../../../src/core/server/http.ts";
import { DonateClient } from "../../../src/features/campaign/DonateClient.ts";
import { DonateTarget, DonateTargetNullable } from "../../../src/features/campaign/records.ts";
import { FeedInfo } from "../../../src/features/feed/records.ts";
import { UserClient } from "../../../src/features/profile/UserClient.ts";
import { signIn, startBackend } from "../../testing.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const TARGET = "/api/frontend/donate-target";
const strict = <Item>(item: s.Schema<Item>) => s.object({ list: s.array(item) });

test("every campaign opens whole, with a status that fits its times and its amounts", async () => {
  await using world = await startBackend();
  const { campaigns } = world.content;
  await signIn(world, "nangam");
  const seen = await Promise.all(campaigns.map(({ id }) => DonateClient.getDonateTarget(id)));
  expect(new Set(seen.map(({ status }) => status)).size).toBe(5);
  for (const each of seen) {
    const isOver = each.endTime !== null && each.endTime! < new Date(Date.now() - 86_400_000 * 2).toISOString();
    if (isOver) expect(each.status, each.name).toBe("COMPLETED");
    expect(each.paused, each.name).toBe(each.status === "PAUSE");
    expect(each.nbDonation! > 0, each.name).toBe(each.actualAmount! > 0);
  }
  await signIn(world, "lan");
  const drafts = campaigns.filter(({ state }) => state === "draft");
  await expect(DonateClient.getDonateTarget(drafts[0]!.id)).rejects.toMatchObject({
    errorCode: "invalid-donate-target-id",
  });
});

test("what a campaign has raised is the sum of its donations, and each count is as long as its list", async () => {
  await using _world = await startBackend();
  for (const id of ["c1", "c3", "c4", "c5", "c8"]) {
    const { actualAmount, nbDonation, nbDonator } = await DonateClient.getDonateTarget(id);
    const amounts: number[] = [];
    let cursor: string | null | undefined;
    do {
      const page = await UserClient.getDonateTargetListDonation(id, null, cursor);
      amounts.push(...page.list.map(({ amount }) => amount));
      cursor = page.nextPageId;
    } while (cursor);
    let donators = 0;
    do {
      const page = await UserClient.getDonateTargetListDonator(id, null, cursor);
      donators += page.list.length;
      cursor = page.nextPageId;
    } while (cursor);
    const sum = amounts.reduce((total, amount) => total + amount, 0);
    expect([sum, amounts.length, donators], id).toEqual([actualAmount, nbDonation, nbDonator]);
  }
});

test("a user's campaigns come by status; what no longer runs is one list", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const statuses = async (status: Parameters<typeof DonateClient.getListDonateTarget>[0]) =>
    (await DonateClient.getListDonateTarget(status, "2")).list.map((each) => each.status);
  expect(new Set(await statuses("ON_GOING"))).toEqual(new Set(["ON_GOING"]));
  expect((await statuses("UNAVAILABLE")).toSorted()).toEqual(["COMPLETED", "PAUSE"]);
});

test("the rankings hold running campaigns only, and page by number", async () => {
  await using _world = await startBackend();
  for (const strip of ["top", "top-recently"]) {
    const { list } = await http.get(`${TARGET}/${strip}`, { answer: strict(DonateTarget) });
    expect(list.map(({ status }) => status)).toEqual(Array(12).fill("ON_GOING"));
  }
  const ids: string[] = [];
  for (const pageNumber of [1, 2, 3, 4]) {
    const query = { pageSize: 20, pageNumber, type: "HIGHLIGHT" };
    const { list } = await http.get(`${TARGET}/search-highlight-recently`, { query, answer: strict(DonateTarget) });
    ids.push(...list.map(({ id }) => id));
  }
  expect(ids.length).toBeGreaterThan(40);
  expect(new Set(ids).size).toBe(ids.length);
});

test("what belongs to a campaign names it", async () => {
  await using _world = await startBackend();
  const query = { pageSize: 10, pageNumber: 1, donateTargetId: "c1" };
  const { list } = await http.get(`${TARGET}/feed`, { query, answer: strict(FeedInfo) });
  expect(list.length).toBeGreaterThan(2);
  for (const { post, event, milestone } of list) expect((post ?? event ?? milestone)!.donateTarget!.id).toBe("c1");
  expect(new Set(list.map(({ type }) => type)).size).toBe(3);
  const past = await http.get(`${TARGET}/feed`, { query: { ...query, pageNumber: 9 }, answer: strict(FeedInfo) });
  expect(past.list).toEqual([]);
});

test("only who manages urgent campaigns sees the list and turns the switch", async () => {
  await using world = await startBackend();
  const urgent = "/api/frontend/urgent";
  await signIn(world, "lan");
  const isRefused = expect.objectContaining({ errorCode: "permission-denied" });
  await expect(http.get(`${urgent}/on-off-urgent/c1`)).rejects.toEqual(isRefused);
  await signIn(world, "ha");
  const query = { sort: "createdTime,asc" };
  const { list } = await http.get(`${urgent}/potentially-urgent-list`, { query, answer: strict(DonateTargetNullable) });
  const times = list.map(({ createdTime }) => Date.parse(createdTime!));
  expect(times).toEqual(times.toSorted((a, b) => a - b));
  const { id, urgent: before } = list[0]!;
  await http.get(`${urgent}/on-off-urgent/${id}`);
  expect((await DonateClient.getDonateTarget(id)).urgent).toBe(!before);
});
