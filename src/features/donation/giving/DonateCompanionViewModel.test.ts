import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { companionsOf } from "../../../../backend/data/companions.ts";
import { directGiftsOf, giftsOf } from "../../../../backend/data/gifts.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { donationChange } from "../donationChange.ts";
import { openDonateResult } from "../routes.ts";
import { DonateCompanionViewModel } from "./DonateCompanionViewModel.ts";

vi.mock(import("../../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(async () => {
  vi.useRealTimers();
  for (const { route } of navigator.snapshot()) route.close();
  await logoutLocal();
});

/** The dialog or page that opens once the pause before a donation is over. */
async function opened(kind: "dialog" | "page") {
  await vi.advanceTimersByTimeAsync(2000);
  return vi.waitFor(() => {
    const { top } = navigator;
    if (top?.kind !== kind) throw new Error(`No ${kind} yet`);
    return top;
  });
}

test.each([
  [undefined, "Bạn chưa nhập số tiền"],
  [0, "Số tiền ít nhất là 1 VND"],
  [500_000_001, "Mỗi lần ủng hộ tối đa 500.000.000 VND"],
])("%s đồng can't be given", async (money, error) => {
  const form = new DonateCompanionViewModel({ userId: "2", donateTargetId: "c8" });
  form.onChangedMoney(money);
  expect(await form.handleNext()).toBeUndefined();
  expect(form.state.errors).toEqual({ money: error });
  form.onChangedMoney(500_000_000);
  expect(form.state.errors).toEqual({});
});

test("an amount marks the choice that it equals, which stays marked while the field is empty", () => {
  const form = new DonateCompanionViewModel({ userId: "2" });
  const marked = [50_000, undefined, 500_000, 500_001].map((money) => {
    form.onChangedMoney(money);
    return form.state.values.moneyData;
  });
  expect(marked).toEqual([50_000, 50_000, 500_000, undefined]);
});

test("a donation counts for the companion whose page it came from", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const campaign = world.content.campaigns[0]!;
  const companionId = companionsOf(campaign)[0]!.id;
  // The companion's own page is nothing that giving needs.
  world.switches.faults.push({ path: "companion", status: 500 }, { path: "donate-target/wishes", status: 500 });
  const form = new DonateCompanionViewModel({ userId: campaign.owner.id, donateTargetId: campaign.id, companionId });
  form.onChangedMoney(1);
  form.change({ wish: "Cố lên!", isAnonymous: true });
  const giving = form.handleNext();
  expect((await opened("page")).name).toBe(openDonateResult.routeName);
  expect(giftsOf(campaign)[0]).toMatchObject({
    amount: 1,
    companionId,
    message: "Cố lên!",
    incognito: true,
    donorId: "1",
    paid: false,
  });

  const told = vi.fn();
  const stop = donationChange.sub(told);
  navigator.top?.close();
  expect(await giving).toBe(true);
  expect(told).toHaveBeenCalledWith({ donateTargetIds: [campaign.id] });
  stop();
});

test("nothing is sent when the campaign can't be read again, and the form goes on", async () => {
  await using world = await startBackend();
  const campaign = world.content.campaigns.find(({ id }) => id === "c8")!;
  const before = giftsOf(campaign).length;
  const form = new DonateCompanionViewModel({ userId: "2", donateTargetId: "c8" });
  form.onChangedMoney(50_000);
  world.switches.faults.push({ path: "donate-target/c8", status: 500, times: 1 });
  const failed = form.handleNext();
  (await opened("dialog")).close();
  expect(await failed).toBeUndefined();
  expect(giftsOf(campaign)).toHaveLength(before);

  const giving = form.handleNext();
  (await opened("page")).close();
  expect(await giving).toBe(true);
  expect(giftsOf(campaign)).toHaveLength(before + 1);
});

test("whoever gives for a campaign that was deleted meanwhile is told so, not to call for help", async () => {
  await using world = await startBackend();
  world.content.campaigns.find(({ id }) => id === "c8")!.deleted = true;
  const form = new DonateCompanionViewModel({ userId: "2", donateTargetId: "c8" });
  form.onChangedMoney(50_000);
  const giving = form.handleNext();
  await vi.advanceTimersByTimeAsync(2000);
  expect(await giving).toBeUndefined();
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.page-not-found-description"));
  expect(navigator.top).toBeUndefined();
});

test("who gives to a person needs no campaign, and can try again", async () => {
  await using world = await startBackend();
  const form = new DonateCompanionViewModel({ userId: "2", companionId: "" });
  form.onChangedMoney(50_000);
  const body = { code: 1, error_code: "invalid-amount", error_data: null, error_message: null };
  world.switches.faults.push({ path: "user/2/donate", status: 400, body, times: 1 });
  const failed = form.handleNext();
  (await opened("dialog")).close();
  expect(await failed).toBeUndefined();
  const giving = form.handleNext();
  (await opened("page")).close();
  expect(await giving).toBe(true);
  expect(directGiftsOf(world.person("2")!)).toMatchObject([{ amount: 50_000, donorId: null, companionId: null }]);
});

test.each([
  ["a campaign", "c8"],
  ["a person", undefined],
])("who hears nothing of a gift to %s announces another one, never the same from another phone", async (_, id) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const campaign = world.content.campaigns.find((each) => each.id === id);
  const gifts = () => (campaign ? giftsOf(campaign) : directGiftsOf(world.person("2")!));
  const before = gifts().length;
  const [here, elsewhere] = [1, 2].map(() => new DonateCompanionViewModel({ userId: "2", donateTargetId: id }));
  for (const form of [here!, elsewhere!]) form.onChangedMoney(50_000);
  const there = elsewhere!.handleNext();
  (await opened("page")).close();
  expect(await there).toBe(true);

  world.switches.faults = [{ path: "user/2/donate", method: "POST", status: 504, times: 1 }];
  const failed = here!.handleNext();
  (await opened("dialog")).close();
  expect(await failed).toBeUndefined();
  const giving = here!.handleNext();
  (await opened("page")).close();
  expect(await giving).toBe(true);
  expect(gifts()).toHaveLength(before + 2);
  expect(here!.announced!.id).not.toBe(elsewhere!.announced!.id);
});

test.each([
  ["is asked whether to pay it now", false, ["dialog"]],
  ["isn't asked about it once they have given anew instead", true, []],
])("who no longer waits for a gift %s", async (_, givesAnew, asked) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [first, second] = [1, 2].map(() => new DonateCompanionViewModel({ userId: "2" }));
  for (const form of [first!, second!]) form.onChangedMoney(50_000);
  let answer = () => {};
  const until = new Promise<void>((open) => (answer = open));
  world.switches.faults = [{ path: "user/2/donate", method: "POST", until, times: 1 }];
  const giving = first!.handleNext();
  await vi.advanceTimersByTimeAsync(2000);
  await vi.waitFor(() => expect(world.switches.faults).toEqual([]));
  const elsewhere = navigator.open(null, { kind: "page", name: "/elsewhere" });
  if (givesAnew) {
    const another = second!.handleNext();
    (await opened("page")).close();
    expect(await another).toBe(true);
  }
  const shown: string[] = [];
  using _watch = vi.spyOn(navigator, "open").mockImplementation(((_page: unknown, { kind }: { kind: string }) => {
    shown.push(kind);
    return { close() {}, result: Promise.resolve(undefined) };
  }) as never);
  answer();
  expect(await giving).toBe(true);
  expect(shown).toEqual(asked);
  elsewhere.close();
});

test.each([
  [false, true, 1],
  [true, false, 0],
])("a campaign that was paused meanwhile asks: leaves %s", async (leaves, result, gifts) => {
  await using world = await startBackend();
  const campaign = world.content.campaigns.find(({ id }) => id === "c9")!; // paused
  const before = giftsOf(campaign).length;
  const form = new DonateCompanionViewModel({ userId: campaign.owner.id, donateTargetId: "c9" });
  form.onChangedMoney(50_000);
  const giving = form.handleNext();
  (await opened("dialog")).close(leaves);
  if (!leaves) (await opened("page")).close();
  expect(await giving).toBe(result);
  expect(giftsOf(campaign)).toHaveLength(before + gifts);
});

test.each(["c8", "c9"])("whose sign-in ends before the donation goes out gives nothing, for %s", async (id) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const campaign = world.content.campaigns.find((each) => each.id === id)!;
  const before = giftsOf(campaign).length;
  const form = new DonateCompanionViewModel({ userId: campaign.owner.id, donateTargetId: id });
  form.onChangedMoney(50_000);
  const giving = form.handleNext();
  const isPaused = id === "c9";
  const question = isPaused ? await opened("dialog") : undefined;
  await logoutLocal();
  question?.close(); // as the app does when it starts anew
  if (!isPaused) await vi.advanceTimersByTimeAsync(2000);
  expect(await giving).toBeUndefined();
  expect(giftsOf(campaign)).toHaveLength(before);
});
