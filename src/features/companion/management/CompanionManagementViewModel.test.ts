import { beforeEach, expect, test, vi } from "vitest";
import { companionsOf } from "../../../../backend/data/companions.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { answersUnderWay } from "../../../core/timing/underWay.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { AccompaniedCampaignList, accompaniedCampaigns } from "../accompanied/accompaniedCampaigns.ts";
import { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

/** A running campaign with one companion, three who have finished and two hundred who want to be. */
const ID = "c2";
const REASON = "Chiến dịch đã đủ người đồng hành, hẹn bạn ở dịp khác nhé!";

async function manage() {
  const world = await startBackend();
  await signIn(world, "nangam");
  const model = new CompanionManagementViewModel(ID);
  const { PENDING: pending, ACCEPTED: accepted } = model.lists;
  await Promise.all([
    model.load(),
    pending.reload(),
    accepted.reload(),
    new AccompaniedCampaignList("RUNNING").reload(),
  ]);
  const numbers = () => ({ ...model.counts.state.value, menu: accompaniedCampaigns.get(ID)?.companionNumber });
  return Object.assign(world, { model, pending, accepted, numbers });
}

const names = ({ state }: CompanionManagementViewModel["lists"]["PENDING"]) => state.items!.map(({ id }) => id);

test("of two hundred who wait nobody is skipped or shown twice while some are accepted", async () => {
  await using all = await manage();
  const { model, pending, accepted } = all;
  const first = names(pending).slice(0, 5);
  for (const id of first) await model.accept(pending.state.items!.find((each) => each.id === id)!);
  expect(names(accepted).slice(-5)).toEqual(first);
  while (!pending.state.ended) await pending.more();
  expect(new Set(names(pending)).size).toBe(195);
  expect(names(pending)).toHaveLength(195);
  expect(all.numbers()).toEqual({ waiting: 195, inProgress: 6, finish: 3, menu: 6 });
});

test("only the server's yes moves a companion or changes a number", async () => {
  await using all = await manage();
  const { model, pending, accepted } = all;
  const now = () => ({ listed: [names(pending), names(accepted)], ...all.numbers() });
  const before = now();
  all.switches.faults = [{ path: "companion/", status: 500 }];
  await model.accept(pending.state.items![0]!);
  await model.refuse(pending.state.items![0]!, REASON);
  await model.cancel(accepted.state.items![0]!, REASON);
  expect(now()).toEqual(before);
  await answersUnderWay(); // each refusal has the lists ask anew

  all.switches.faults = [];
  await model.refuse(pending.state.items![0]!, REASON);
  await model.cancel(accepted.state.items![0]!, REASON);
  await vi.waitFor(() => expect(all.numbers()).toEqual({ waiting: 199, inProgress: 0, finish: 3, menu: 0 }));
  expect([names(pending), names(accepted)]).toEqual(before.listed.map((each) => each.slice(1)));
});

test("a decision counts although its answer got lost, and nobody is told that it failed", async () => {
  await using all = await manage();
  const { model, pending, accepted } = all;
  const [first, second] = pending.state.items!;
  const lost = { path: "companion/", method: "PUT", losesAnswer: true } as const;
  all.switches.faults = [lost];
  await model.accept(first!);
  expect(names(accepted)).toContain(first!.id);
  expect(await model.refuse(second!, REASON)).toBe(true);
  expect(await model.cancel(first!, REASON)).toBe(true);
  expect(names(pending)).not.toContain(second!.id);
  expect(names(accepted)).not.toContain(first!.id);
});

test("who was accepted on another phone already moves to the others", async () => {
  await using all = await manage();
  const { model, pending, accepted } = all;
  const somebody = pending.state.items![0]!;
  companionsOf(all.content.campaigns.find(({ id }) => id === ID)!).find(({ id }) => id === somebody.id)!.decided = 2;
  await new AccompaniedCampaignList("RUNNING").reload(); // it counts them already
  await model.accept(somebody);
  await vi.waitFor(() => expect(names(pending)).not.toContain(somebody.id));
  await vi.waitFor(() => expect(names(accepted)).toContain(somebody.id));
  await vi.waitFor(() => expect(all.numbers()).toEqual({ waiting: 199, inProgress: 2, finish: 3, menu: 2 }));
});

test("nobody goes on writing to who has reached their goal meanwhile, or was accepted on another phone", async () => {
  await using all = await manage();
  const { model, pending, accepted } = all;
  const [collecting, waiting] = [accepted.state.items![0]!, pending.state.items![0]!];
  const theirs = companionsOf(all.content.campaigns.find(({ id }) => id === ID)!);
  theirs.find(({ id }) => id === collecting.id)!.targetAmount = 1;
  theirs.find(({ id }) => id === waiting.id)!.decided = 2;
  expect(await model.cancel(collecting, REASON)).toBe(true);
  expect(await model.refuse(waiting, REASON)).toBe(true);
  await vi.waitFor(() => expect(names(accepted)).toEqual([waiting.id]));
  await vi.waitFor(() => expect(all.numbers()).toEqual({ waiting: 199, inProgress: 1, finish: 4, menu: 1 }));
});

test("the switch turns what the server holds as its owner wants, whoever else turned it and whatever was lost on the way", async () => {
  await using all = await manage();
  const { model } = all;
  const campaign = all.content.campaigns.find(({ id }) => id === ID)!;
  const isOn = () => campaigns.get(ID)!.autoConfirm;
  await model.toggleAutomatic();
  campaign.autoConfirm = false; // on another phone, to which others have come since
  for (const companion of companionsOf(campaign).slice(0, 9)) companion.decided = 1;
  await model.toggleAutomatic();
  expect([isOn(), campaign.autoConfirm]).toEqual([false, false]);
  expect(companionsOf(campaign).filter(({ decided }) => decided === 1)).toHaveLength(9); // turned on, it accepts them all

  all.switches.faults = [{ path: "donate-target/on-off", losesAnswer: true, times: 1 }];
  await model.toggleAutomatic();
  expect([isOn(), campaign.autoConfirm]).toEqual([true, true]);
});

test("what the menu's list has told of the switch holds where the campaign's own answer doesn't tell", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  world.content.campaigns.find(({ id }) => id === ID)!.autoConfirm = true;
  await new AccompaniedCampaignList("RUNNING").reload();
  const read = DonateClient.getDonateTarget;
  vi.spyOn(DonateClient, "getDonateTarget").mockImplementation(async (id) => ({
    ...(await read(id)),
    autoConfirm: undefined,
  }));
  const model = new CompanionManagementViewModel(ID);
  await model.load();
  expect(campaigns.get(ID)!.autoConfirm).toBe(true);
  await model.toggleAutomatic();
  expect(campaigns.get(ID)!.autoConfirm).toBe(false);
  vi.restoreAllMocks();
  model.dispose();
});

test("the menu's list learns who has come since it was loaded", async () => {
  await using all = await manage();
  const campaign = all.content.campaigns.find(({ id }) => id === ID)!;
  companionsOf(campaign).find(({ decided }) => decided === 1)!.decided = 2;
  await all.model.load();
  expect(all.numbers().menu).toBe(2);
});

test("a campaign that its owner pauses has finished companions alone, here and in the menu's list", async () => {
  await using all = await manage();
  const running = new AccompaniedCampaignList("RUNNING");
  await running.reload();
  const isListed = () => running.state.items!.some(({ id }) => id === ID);
  expect(isListed()).toBe(true);
  all.content.campaigns.find(({ id }) => id === ID)!.state = "paused";
  donateTargetChange.broadcast({ donateTargetId: ID, part: "campaign" });
  await vi.waitFor(() => expect(all.numbers()).toMatchObject({ inProgress: 0, finish: 4, menu: 4 }));
  await vi.waitFor(() => expect([isListed(), names(all.accepted)]).toEqual([false, []]));
});

test("who has everybody accepted sees them all, whatever they had searched for", async () => {
  await using all = await manage();
  const { model, accepted } = all;
  accepted.type("không ai");
  await vi.waitFor(() => expect(accepted.state.items).toEqual([]));
  await model.toggleAutomatic();
  expect(accepted.field.state.values.typed).toBe("");
  await vi.waitFor(() => expect(accepted.state.items).toHaveLength(20));
});

test("a search goes out without the blanks around it, and leaves somebody else out who was just accepted", async () => {
  await using all = await manage();
  const { model, pending, accepted } = all;
  const [somebody, other] = pending.state.items!;
  accepted.search(` ${other!.user!.fullname} `);
  await vi.waitFor(() => expect(accepted.state.items).toEqual([]));
  await model.accept(somebody!);
  expect(names(accepted)).toEqual([]);
  await model.accept(other!);
  expect(names(accepted)).toEqual([other!.id]);
});
