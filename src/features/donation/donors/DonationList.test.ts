import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { giftsOf } from "../../../../backend/data/gifts.ts";
import { serverTime } from "../../../../backend/data/times.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { donationChange } from "../donationChange.ts";
import { DonationList } from "./DonationList.ts";
import { DonatorList } from "./DonatorList.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));
afterEach(logoutLocal);

const donation = (id: string, hour: number) => ({
  id,
  createdTime: serverTime(0),
  updatedTime: `2026-03-01T0${hour}:00:00`,
  amount: 1000,
  incognito: false,
  status: "COMPLETED",
  code: id,
});

test("a page that comes oldest first shows the latest first", async () => {
  await using world = await startBackend();
  const list = [donation("early", 1), donation("late", 3), donation("between", 2)];
  world.switches.faults.push({ path: "donate-target/c1/list-donation", status: 200, body: { list } });
  const donations = new DonationList({ donateTargetId: "c1" });
  await donations.reload();
  expect(donations.state.items!.map(({ id }) => id)).toEqual(["late", "between", "early"]);
  donations.dispose();
});

test("a name is looked for on every page, for a campaign and for a person", async () => {
  await using _world = await startBackend();
  for (const receiver of [{ donateTargetId: "c1" }, { userId: "3" }]) {
    for (const [found, size] of [
      [new DonationList(receiver, "nguyen"), 20],
      [new DonatorList(receiver, "nguyen"), 10],
    ] as const) {
      await found.reload();
      await found.more();
      const { items = [] } = found.state;
      expect(items.length).toBeGreaterThan(size);
      for (const { user, userName } of items) expect(user?.fullname ?? userName).toMatch(/nguyễn/i);
      found.dispose();
    }
  }
});

test("nothing tells who gave in secret, whatever the server sends", async () => {
  await using world = await startBackend();
  const campaign = world.content.campaigns[0]!;
  const gifts = giftsOf(campaign);
  gifts.unshift({ ...gifts[0]!, id: "secret", donorId: "4", name: "Hà", amount: 10 ** 9, incognito: true });
  const unknown = { incognito: true, user: null, userName: null };

  const donations = new DonationList({ donateTargetId: "c1" });
  const donators = new DonatorList({ donateTargetId: "c1" });
  await Promise.all([donations.reload(), donators.reload()]);
  expect(donations.state.items!.find(({ id }) => id === "secret")).toMatchObject(unknown);
  expect(donators.state.items![0]).toMatchObject(unknown);
  expect(donators.top!.state.value!.mostDonator).toMatchObject(unknown);
  donations.dispose();
  donators.dispose();
});

test("donors who look alike are all there, and failing distinctions don't hide them", async () => {
  await using world = await startBackend();
  const one = { user: null, userName: null, amount: 50_000, incognito: true };
  world.switches.faults.push(
    { path: "donate-target/c1/list-donator", status: 200, body: { list: [one, one, one] } },
    { path: "donate-target/c1/top-donator", status: 500 },
  );
  const donators = new DonatorList({ donateTargetId: "c1" });
  await donators.reload();
  expect(donators.state.items).toHaveLength(3);
  expect(donators.top!.state.failure).toBeDefined();
  donators.dispose();
});

test("a donation that moved to another campaign leaves the one's list, also far below, and joins the other's", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const [from, to] = ["c8", "c7"].map((donateTargetId) => new DonationList({ donateTargetId }));
  await Promise.all([from!.reload(), to!.reload()]);
  await from!.more();
  const { id } = from!.state.items!.at(-1)!;
  const read = from!.state.items!.length;
  await UserClient.updateDonateResponse(id, () => ({ description: "", donateTargetId: "c7" }));

  donationChange.broadcast({ donateTargetIds: ["c8", "c7"], moved: { id, from: "c8" } });
  await vi.waitFor(() => expect([from!.state.loading, to!.state.loading]).toEqual([undefined, undefined]));
  expect(from!.state.items!.map((each) => each.id)).not.toContain(id);
  expect(from!.state.items).toHaveLength(read - 1);
  expect(to!.state.items!.map((each) => each.id)).toContain(id);
  from!.dispose();
  to!.dispose();
});

test("a donation further down that gets a note comes first, and takes no other out of the list", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const donations = new DonationList({ donateTargetId: "c8" });
  await donations.reload();
  await donations.more();
  await donations.more();
  const ids = () => donations.state.items!.map(({ id }) => id);
  const before = ids();
  const noted = before[30]!;
  await UserClient.updateDonateResponse(noted, () => ({ description: "Mua gạo", donateTargetId: "c8" }));

  donationChange.broadcast({ donateTargetIds: ["c8"] });
  await vi.waitFor(() => expect(donations.state.loading).toBeUndefined());
  expect(ids()).toEqual([noted, ...before.filter((id) => id !== noted)]);
  donations.dispose();
});
