import { beforeEach, expect, test, vi } from "vitest";
import type { Campaign } from "../../../../backend/data/campaigns.ts";
import { companionsOf } from "../../../../backend/data/companions.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { CompanionClient } from "../CompanionClient.ts";
import { CompanionViewModel } from "../detail/CompanionViewModel.ts";
import type { CompanionModel } from "../records.ts";
import { RegisterCompanionViewModel, shareOf } from "./RegisterCompanionViewModel.ts";

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
});

const ready = async (model: RegisterCompanionViewModel) => {
  await vi.waitFor(() => expect(model.records.state.value).toBeDefined());
  return model;
};

test.each([
  [1_000_000, 15, 150_000],
  [333_333, 5, 16_667],
  [30_010, 5, 1501],
  [12_345_678, 10, 1_234_568],
])("of a goal of %i, %i %% are %i whole đồng", (goal, percent, share) => {
  expect(shareOf(goal, percent)).toBe(share);
});

test("who begins to collect offers between 1.000 đồng and the campaign's whole goal", async () => {
  await using world = await startBackend();
  const campaign = world.content.campaigns[1]!;
  campaign.targetAmount = 400_000_000;
  await signIn(world, "lan");
  const model = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id }));
  for (const [money, error] of [
    [0, "Số tiền tối thiểu là 1.000đ"],
    [999, "Số tiền tối thiểu là 1.000đ"],
    [400_000_001, "Số tiền tối đa là 400.000.000đ"],
  ] as const) {
    model.form.change({ money });
    expect(await model.onRegisterCompanion()).toBeUndefined();
    expect(model.form.state.errors.money).toBe(error);
  }
  model.form.change({ money: 400_000_000 });
  expect(await model.onRegisterCompanion()).toMatchObject({ status: 1, targetAmount: 400_000_000 });
  // Twice is refused by the server, and the amount stays.
  model.form.change({ money: 1000 });
  expect(await model.onRegisterCompanion()).toBeUndefined();
  expect(model.form.state.values.money).toBe(1000);
  // What the server has taken counts, however little its answer says.
  world.switches.faults.push({ path: "companion", status: 200, body: { status: 1 }, times: 1 });
  expect(await model.onRegisterCompanion()).toMatchObject({ id: "", status: 1 });
  model.dispose();
});

test.each([
  [1_000_000, [5, 10, 15, 20]],
  [15_000, [10, 15, 20]],
  [4000, []],
])("of a goal of %i, one can choose those parts that can be offered: %j", async (goal, shares) => {
  await using world = await startBackend();
  world.content.campaigns[1]!.targetAmount = goal;
  const model = await ready(new RegisterCompanionViewModel({ donateTargetId: "c2" }));
  expect(model.shares).toEqual(shares);
  model.dispose();
});

test.each([
  ["was paused", (campaign: Campaign) => void (campaign.state = "paused")],
  ["got all that it needs", (campaign: Campaign) => void (campaign.targetAmount = 1_000_000)],
])("a campaign that %s meanwhile takes no offer, and says why", async (_, end) => {
  await using world = await startBackend();
  const campaign = world.content.campaigns[1]!;
  await signIn(world, "lan");
  const first = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id }));
  const { id: companionId } = await CompanionClient.onRegisterCompanion(campaign.id, 200_000);
  const more = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id, companionId }));
  end(campaign);
  for (const model of [first, more]) model.form.change({ money: 300_000 });
  expect(await first.onRegisterCompanion()).toBe("stopped");
  expect(await more.onSaveChange()).toBe("stopped");
  for (const model of [first, more]) model.dispose();
});

test("who collects already can only offer more", async () => {
  await using world = await startBackend();
  const campaign = world.content.campaigns[1]!;
  await signIn(world, "lan");
  const { id: companionId } = await CompanionClient.onRegisterCompanion(campaign.id, 200_000);
  const model = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id, companionId }));
  model.form.change({ money: 200_000 });
  expect(await model.onSaveChange()).toBe(false);
  expect(model.form.state.errors.money).toBe("Số tiền phải cao hơn mức hiện tại 200.000đ");
  // Meanwhile another device has offered even more.
  const companion = companionsOf(campaign).find(({ id }) => id === companionId)!;
  companion.targetAmount = 300_000;
  model.form.change({ money: 200_001 });
  expect(await model.onSaveChange()).toBe(false);
  expect(model.form.state.errors.money).toBe("Số tiền phải cao hơn mức hiện tại 300.000đ");
  model.form.change({ money: 300_001 });
  expect(await model.onSaveChange()).toBe(true);
  expect(companion.targetAmount).toBe(300_001);
  model.dispose();
});

test.each(["POST", "PUT"] as const)(
  "what is offered by %s counts once, also when nobody heard of it",
  async (method) => {
    await using world = await startBackend();
    const campaign = world.content.campaigns[1]!;
    await signIn(world, "lan");
    await userProfileViewModelProvider.read().loadProfile();
    const isNew = method === "POST";
    const companionId = isNew ? undefined : (await CompanionClient.onRegisterCompanion(campaign.id, 200_000)).id;
    const model = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id, companionId }));
    const offer = () => (isNew ? model.onRegisterCompanion() : model.onSaveChange());
    model.form.change({ money: 300_000 });

    const lost = { path: "companion", method, losesAnswer: true, times: 1 } as const;
    world.switches.faults = [lost, { path: "/", method: "GET", status: 500, times: 1 }];
    expect(await offer()).toBeFalsy();
    if (isNew) model.form.change({ money: 400_000 }); // too late: the first amount was taken
    const answer = await offer();
    const mine = companionsOf(campaign).filter(({ personId }) => personId === "1");
    expect(mine).toMatchObject([{ targetAmount: 300_000 }]);
    expect(answer).toEqual(isNew ? expect.objectContaining({ id: mine[0]!.id, status: 1 }) : true);
    model.dispose();
  },
);

test("the page of who collects shows their higher goal by itself, though nobody heard that it was taken", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { id: companionId } = await CompanionClient.onRegisterCompanion("c2", 200_000);
  const ids = { donateTargetId: "c2", companionId };
  const page = new CompanionViewModel(ids);
  const model = await ready(new RegisterCompanionViewModel(ids));
  model.form.change({ money: 300_000 });
  world.switches.faults = [
    { path: "companion", method: "PUT", losesAnswer: true, times: 2 },
    { path: "/", method: "GET", status: 500, times: 1 },
  ];
  expect(await model.onSaveChange()).toBe(false);
  await vi.waitFor(() => expect(page.companion.state.value?.targetAmount).toBe(300_000), 5000);
  for (const each of [page, model]) each.dispose();
});

test("an offer counts, and then a higher one, although the browser sends each twice", async () => {
  await using world = await startBackend();
  const campaign = world.content.campaigns[1]!;
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const twice = { path: "companion", arrivesTwice: true, times: 1 } as const;
  const model = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id }));
  model.form.change({ money: 200_000 });
  world.switches.faults = [{ ...twice, method: "POST" }];
  const companion = await model.onRegisterCompanion();
  expect(companion).toMatchObject({ status: 1, targetAmount: 200_000 });

  const { id: companionId } = companion as CompanionModel;
  const more = await ready(new RegisterCompanionViewModel({ donateTargetId: campaign.id, companionId }));
  more.form.change({ money: 300_000 });
  world.switches.faults = [{ ...twice, method: "PUT" }];
  expect(await more.onSaveChange()).toBe(true);
  for (const each of [model, more]) each.dispose();
});

test("without the campaign nothing can be offered", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.switches.faults.push({ path: "donate-target/c2", status: 500, times: 1 });
  const model = new RegisterCompanionViewModel({ donateTargetId: "c2" });
  await vi.waitFor(() => expect(model.records.state.failure).toBeDefined());
  expect(model.records.state.value).toBeUndefined();
  await model.records.load();
  expect(model.records.state.value?.campaign.id).toBe("c2");
  model.dispose();
});
