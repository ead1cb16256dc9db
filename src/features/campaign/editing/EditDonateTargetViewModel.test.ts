import { beforeEach, expect, test, vi } from "vitest";
import { giftsOf } from "../../../../backend/data/gifts.ts";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { dayNumber, formatServerDate, startOfDay } from "../../../core/formats/dates.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { topTargetsInHome } from "../../ranking/topTargets.ts";
import { donateTargetListProvider } from "../CampaignList.ts";
import { campaigns } from "../campaigns.ts";
import { EditDonateTargetViewModel } from "./EditDonateTargetViewModel.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** The fifth campaign: nobody has given to it yet. */
const stored = ({ content }: World) => content.campaigns[4]!;

const inDays = (days: number) => startOfDay(dayNumber(new Date()) + days);

async function opened(): Promise<EditDonateTargetViewModel> {
  const model = new EditDonateTargetViewModel("c5");
  await model.load();
  return model;
}

test("the form is filled from the server's answer, never over what was typed meanwhile, and asks only for what would be lost", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = new EditDonateTargetViewModel("c5");
  expect(model.information.state.values).toEqual({});
  const loading = model.load();
  model.information.change({ name: "Thư viện" });
  await loading;
  const { address, category, targetAmount, syntax } = stored(world);
  expect(model.information.state.values).toMatchObject({ name: "Thư viện", targetAmount, place: { label: address } });
  expect(model.information.state.values.category?.name).toBe("Giáo dục");
  expect([category, model.receiving.state.values.syntax, model.isSyntaxChanged]).toEqual(["EDUCATION", syntax, false]);
  expect(model.isChanged).toBe(true);
  model.information.change({ name: stored(world).name });
  expect(model.isChanged).toBe(false);

  // Once somebody has given, the name stays what they gave for.
  model.information.change({ name: "Thư viện", endDate: inDays(5) });
  giftsOf(stored(world)).push({ ...giftsOf(world.content.campaigns[0]!)[0]!, id: "first", paid: true });
  await model.load();
  expect(model.information.state.values).toMatchObject({ name: stored(world).name, endDate: inDays(5) });
});

test("a campaign is saved as it stands in the form: its code in capitals, its last day whole, no place where none is known", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const campaign = stored(world);
  campaign.place = { ...campaign.place, lat: null, lng: null };
  const lists = [
    donateTargetListProvider({ userId: "3", status: "ON_GOING" }).read(),
    topTargetsInHome.RECENTLY.read(),
  ];
  await Promise.all(lists.map((list) => list.reload()));
  for (const { state } of lists) expect(state.items).toContainEqual(expect.objectContaining({ id: "c5" }));

  const model = await opened();
  const photo = campaign.photo;
  const endDate = inDays(5);
  model.information.change({ banner: photoFile(), endDate, category: { id: "category-1", name: "Xóa nghèo" } });
  model.receiving.change({ syntax: "  ab  cd ", paused: true });
  // What the server has taken is saved, though it can't be read again.
  const passes = ["update-banner", "v1"].map((step) => ({ path: `donate-target/c5/${step}` }));
  const readsFirst = { path: "donate-target/c5", method: "GET", times: 2 } as const;
  world.switches.faults = [...passes, readsFirst, { path: "donate-target/c5", status: 500 }];
  expect(await model.save()).toBe(true);
  expect(campaign).toMatchObject({ syntax: "AB CD", state: "paused", category: "POVERTY_ERADICATION" });
  expect(campaign.place).toMatchObject({ ward: "xã Nậm Chà", lat: null, lng: null });
  expect(campaign.end).toBe(inDays(6).getTime() - 1000);
  expect(campaign.photo).not.toEqual(photo);
  const known = campaigns.get("c5")!;
  expect([known.status, dayNumber(formatServerDate(known.endTime!))]).toEqual(["PAUSE", dayNumber(endDate)]);
  world.switches.faults = [];
  for (const list of lists)
    await vi.waitFor(() => expect(list.state.items).not.toContainEqual(expect.objectContaining({ id: "c5" })));

  model.information.change({ endDate: undefined });
  model.receiving.change({ syntax: "   ", paused: false });
  expect(await model.save()).toBe(true);
  expect(campaign).toMatchObject({ end: null, syntax: "", state: "running" });
});

test("a cover that has arrived is saved, though the rest is refused, and never sent again over another phone's", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const campaign = stored(world);
  const { photo } = campaign;
  const model = await opened();
  model.information.change({ banner: photoFile() });
  world.switches.faults = [{ path: "donate-target/c5/v1", status: 500, times: 1 }];
  expect(await model.save()).toBe(false);
  expect(campaign.photo).not.toEqual(photo);
  expect(model.isChanged).toBe(false);

  campaign.photo = photo; // chosen on another phone
  model.information.change({ name: "Thư viện" });
  expect(await model.save()).toBe(true);
  expect(campaign).toMatchObject({ name: "Thư viện", photo });
});

test("each mistake is told under its field, and a failure leaves the form as it was", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  world.content.campaigns[0]!.syntax = "DA CO";
  const model = await opened();
  const { place, category } = model.information.state.values;
  const errors = async () => {
    expect(await model.save()).toBe(false);
    return { ...model.information.state.errors, ...model.receiving.state.errors };
  };
  for (const [changes, wrong] of [
    [{ name: " " }, "name"],
    [{ name: "Thư viện", targetAmount: undefined }, "targetAmount"],
    [{ targetAmount: 0, place: undefined }, "place"],
    [{ place, category: undefined }, "category"],
    [{ category }, "targetAmount"],
  ] as const) {
    model.information.change(changes);
    expect(Object.keys(await errors())).toEqual([wrong]);
  }
  model.information.change({ targetAmount: 1 });
  for (const [syntax, error] of [
    [" ab  c ", "Mã cần ít nhất 4 chữ cái hoặc chữ số"],
    ["ab-cd", "Mã chỉ gồm chữ cái không dấu, chữ số và dấu cách"],
    ["da  co", "Mã này đã có chiến dịch khác dùng"],
  ]) {
    model.receiving.change({ syntax });
    expect(await errors()).toEqual({ syntax: error });
  }
  // Whether the code is free is asked again while saving, so that only the server's word about it counts.
  model.receiving.change({ syntax: "abcd" });
  model.information.change({ endDate: inDays(-3) });
  world.switches.faults = [{ path: "donate-target/check-syntax", status: 500, times: 1 }];
  expect(await errors()).toEqual({ endDate: "Ngày kết thúc phải từ hôm nay trở đi" });
  expect(stored(world).syntax).not.toBe("ABCD");
  model.information.change({ endDate: inDays(3) });
  world.switches.faults = [{ path: "donate-target/c5/v1", status: 400, body: { error_code: "unheard-of", code: 1 } }];
  expect(await errors()).toEqual({});
  expect(model.information.state.values).toMatchObject({ name: "Thư viện", targetAmount: 1 });
  expect(showFailure).toHaveBeenCalledOnce();

  // It was deleted on another device, which has words of its own.
  world.switches.faults = [];
  stored(world).deleted = true;
  expect(await errors()).toEqual({});
  expect(showFailure).toHaveBeenCalledOnce();
});

test("a campaign is paused, and its owner told so, although the answer got lost", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = await opened();
  model.receiving.change({ paused: true });
  world.switches.faults = [{ path: "donate-target/c5/v1", losesAnswer: true, times: 1 }];
  expect(await model.save()).toBe(true);
  expect([stored(world).state, campaigns.get("c5")!.status]).toEqual(["paused", "PAUSE"]);
  expect(showFailure).not.toHaveBeenCalled();
});

test("who waits no more while the code is checked isn't kept waiting by the rest on the page that they go on to", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = await opened();
  model.receiving.change({ paused: true });
  const hang = (path: string) => {
    let answer = () => {};
    world.switches.faults.push({ path, times: 1, until: new Promise<void>((resolve) => (answer = resolve)) });
    return answer;
  };
  const [check, saving] = [hang("donate-target/check-syntax"), hang("donate-target/c5/v1")];
  const saved = model.save();
  await vi.waitUntil(() => world.switches.faults.length === 1);
  navigator.top!.close();
  check();
  await vi.waitUntil(() => world.switches.faults.length === 0);
  expect(navigator.top?.name).not.toBe("/loading");
  saving();
  expect(await saved).toBe(true);
});

test("a campaign without a goal can be paused, though its amount can't be changed any more", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const campaign = world.content.campaigns.find(({ targetAmount }) => targetAmount === 0)!;
  const model = new EditDonateTargetViewModel(campaign.id);
  await model.load();
  model.receiving.change({ paused: true });
  expect(await model.save()).toBe(true);
  expect(campaign).toMatchObject({ state: "paused", targetAmount: 0 });
});

test("what was changed on another phone meanwhile stays so, unless it was edited here as well", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = await opened();
  model.information.change({ endDate: inDays(5), category: { id: "category-1" } });
  Object.assign(stored(world), { state: "paused", syntax: "MA MOI", end: inDays(9).getTime(), address: "Hà Nội" });
  world.switches.faults = [{ path: "donate-target/c5", delay: 100, times: 1 }]; // the newest comes last
  expect(await model.save()).toBe(true);
  expect(stored(world)).toMatchObject({
    state: "paused",
    syntax: "MA MOI",
    address: "Hà Nội",
    end: inDays(6).getTime() - 1000,
    category: "POVERTY_ERADICATION",
  });
});
