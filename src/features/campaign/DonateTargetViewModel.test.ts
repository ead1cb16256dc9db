import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { reportOn } from "../../../backend/data/spendings.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { PostClient } from "../feed/PostClient.ts";
import { spendingAdder } from "../report/spending/addSpending.ts";
import { removeFeedObject } from "../things/feedObjects.ts";
import { isGone } from "../things/gone.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";
import { donateTargetChange } from "./donateTargetChange.ts";
import { DonateTargetViewModel } from "./DonateTargetViewModel.ts";
import { toggleUrgent } from "./switches.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));
afterEach(logoutLocal);

const SECTIONS = ["companions", "journeys", "spendings", "posts"] as const;

const failedSections = (model: DonateTargetViewModel) =>
  SECTIONS.filter((section) => model[section].state.failure !== undefined);

test("a campaign known from a list shows at once, and each section doesn't wait for the others", async () => {
  await using world = await startBackend();
  campaigns.keep(await DonateClient.topOutstandingDonateHome());
  const model = new DonateTargetViewModel("c1");
  expect(model.campaign.state).toMatchObject({ value: { name: world.content.campaigns[0]!.name }, hasArrived: false });

  const arrived = new Promise((resolve) =>
    model.journeys.store.subscribe(({ value }) => value && resolve([value.count, model.campaign.state.hasArrived])),
  );
  world.switches.faults.push({ path: "donate-target/c1", until: arrived });
  const loading = model.load();
  expect(await arrived).toEqual([7, false]);
  await loading;
  expect(model.companions.state.value).toMatchObject({ count: 12, list: { length: 3 } });
  expect(model.journeys.state.value!.list).toHaveLength(5);
  expect(model.spendings.state.value!.length).toBeGreaterThan(0);
  expect(campaigns.get("c1")!.medias).toHaveLength(12);
  model.dispose();
});

test("sections fail by themselves, and a retry brings what is missing", async () => {
  await using world = await startBackend();
  for (const path of ["companion/", "journey", "expenditure/", "donate-target/feed"])
    world.switches.faults.push({ path, status: 500 });
  const model = new DonateTargetViewModel("c1");
  await model.load();
  expect(model.campaign.state).toMatchObject({ hasArrived: true, failure: undefined });
  expect(failedSections(model)).toEqual(SECTIONS);

  world.switches.faults = [];
  await model.retry();
  expect(failedSections(model)).toEqual([]);
  expect(model.spendings.state.value!.length).toBeGreaterThan(0);
  model.dispose();
});

test("a campaign known only from a list doesn't keep quiet about spendings that it can't name", async () => {
  await using world = await startBackend();
  campaigns.keep(await DonateClient.topOutstandingDonateHome());
  world.switches.faults.push({ path: "donate-target/c1", status: 500, times: 1 });
  const model = new DonateTargetViewModel("c1");
  await model.load();
  expect(failedSections(model)).toEqual(["spendings"]);
  await model.retry();
  expect(failedSections(model)).toEqual([]);
  expect(model.spendings.state.value!.length).toBeGreaterThan(0);
  model.dispose();
});

test("a page asks anew for what it is told has changed, and for nothing of another campaign", async () => {
  await using world = await startBackend();
  const model = new DonateTargetViewModel("c9");
  await model.load();
  expect(model.spendings.state.value).toBeNull();

  const campaign = world.content.campaigns[8]!;
  campaign.name = "Cầu mới";
  world.content.spendingReports.push(reportOn(campaign));
  donateTargetChange.broadcast({ donateTargetId: "c1", part: "campaign" });
  expect(model.campaign.state.loading).toBe(false);
  donateTargetChange.broadcast({ donateTargetId: "c9", part: "campaign" });
  await vi.waitFor(() => expect(model.spendings.state.value).not.toBeNull());
  expect(campaigns.get("c9")!.name).toBe("Cầu mới");
  model.dispose();
});

test("a first spending stands on the campaign's open page although the network is gone just after it was saved", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const report = { ...reportOn(world.content.campaigns[6]!), spendings: [] };
  world.content.spendingReports.push(report);
  const model = new DonateTargetViewModel("c7");
  await model.load();
  expect(model.spendings.state.value).toEqual([]);
  world.switches.faults = [{ path: "", method: "GET", status: 500 }];
  const values = { kind: "BY_PAID_FOR_ACTIVITY", date: new Date(), amount: "900000", content: "Thuê xe tải" } as const;
  await spendingAdder()(report.id, values);
  expect(model.spendings.state.value).toMatchObject([{ amount: 900_000 }]);
  model.dispose();
});

test("a post that its author gives to a campaign stands on the campaign's open page", async () => {
  await using world = await startBackend();
  const model = new DonateTargetViewModel("c9");
  await model.load();
  const post = world.content.posts.find(({ campaign }) => !campaign)!;
  const isListed = () => model.posts.state.items!.some((item) => item.post?.id === post.id);
  expect(isListed()).toBe(false);

  post.campaign = world.content.campaigns[8]!;
  homeFeedViewModelProvider.read().updateFeed({ kind: "post", record: await PostClient.getPostById(post.id) });
  await vi.waitFor(() => expect(isListed()).toBe(true));
  model.dispose();
});

test("the first stops follow what was created and deleted, also when they can't be read again", async () => {
  await using world = await startBackend();
  const model = new DonateTargetViewModel("c1");
  await model.load();
  const [first, second, ...others] = model.journeys.state.value!.list;
  const shown = () => model.journeys.state.value;

  world.switches.faults = [{ path: "journey", status: 500 }];
  const created = { ...first!, id: "new", startDate: second!.startDate, createdDate: first!.createdDate };
  donateTargetChange.broadcast({ donateTargetId: "c1", part: "journeys", created });
  expect(shown()).toEqual({ list: [first, created, second, ...others], count: 8 });
  removeFeedObject({ kind: "journey", record: first! });
  donateTargetChange.broadcast({ donateTargetId: "c1", part: "journeys" });
  expect(shown()).toEqual({ list: [created, second, ...others], count: 7 });
  await vi.waitFor(() => expect(model.journeys.state.failure).toBeDefined());
  expect(shown()!.count).toBe(7);
  model.dispose();
});

test("a campaign that is gone says so, also while the app looks again", async () => {
  await using world = await startBackend();
  world.content.campaigns[1]!.deleted = true;
  const model = new DonateTargetViewModel("c2");
  await model.load();
  expect(isGone("donateTarget", model.campaign.state.failure)).toBe(true);
  lookAgain.broadcast();
  expect(model.campaign.state.failure).toBeDefined();
  model.dispose();
});

test("the urgent mark is turned as its switch is, also when somebody else was quicker", async () => {
  await using world = await startBackend();
  await signIn(world, "ha");
  campaigns.keepWhole(await DonateClient.getDonateTarget("c1"));
  expect(campaigns.get("c1")!.urgent).toBe(false);
  world.content.campaigns[0]!.urgent = true; // somebody else was quicker
  const sent = vi.spyOn(globalThis, "fetch");
  await toggleUrgent("c1", true);
  expect(sent.mock.calls[0]![1]).toMatchObject({ method: "GET", cache: "no-store" }); // each one changes something
  const marks = () => [campaigns.get("c1")!.urgent, world.content.campaigns[0]!.urgent];
  expect(marks()).toEqual([true, true]);
  await toggleUrgent("c1", false);
  expect(marks()).toEqual([false, false]);

  // The list of urgent campaigns names some that nothing else has brought.
  world.content.campaigns[1]!.urgent = true;
  await toggleUrgent("c2", false);
  expect(world.content.campaigns[1]!.urgent).toBe(false);
});
