import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { giftsOf } from "../../../../backend/data/gifts.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { donationChange } from "../donationChange.ts";
import { DonationDetailViewModel } from "./DonationDetailViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));
afterEach(logoutLocal);

test("a moved donation tells both campaigns, whose sums follow everywhere, although the answer got lost", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const before = await Promise.all(["c8", "c7"].map(DonateClient.getDonateTarget));
  campaigns.keep(before);
  const { id, amount, message } = giftsOf(world.content.campaigns[7]!)[0]!;
  const told = vi.fn();
  const stop = donationChange.sub(told);

  const model = new DonationDetailViewModel(id);
  await model.donateResponse.load();
  expect(model.isChanged).toBe(false);
  model.change({ selectedDonateTarget: before[1]!, note: "  Đã gọi cảm ơn " });
  expect(model.isChanged).toBe(true);
  world.switches.faults = [{ path: `donate/${id}`, method: "PUT", losesAnswer: true, times: 1 }];
  await model.save();

  expect(told).toHaveBeenCalledWith({ donateTargetIds: ["c8", "c7"], moved: { id, from: "c8" } });
  const sums = () => ["c8", "c7"].map((each) => campaigns.get(each)!.actualAmount);
  await vi.waitFor(() =>
    expect(sums()).toEqual([before[0]!.actualAmount! - amount, before[1]!.actualAmount! + amount]),
  );
  expect(model.state.values.note).toBe("Đã gọi cảm ơn");
  expect(model.donateResponse.state.value).toMatchObject({ message, donateTarget: { id: "c7" } });
  expect(model.isChanged).toBe(false);
  stop();
  model.dispose();
});

test("what the server has taken is saved, even if the donation can't be read again", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const { id } = giftsOf(world.content.campaigns[7]!)[0]!;
  const model = new DonationDetailViewModel(id);
  await model.donateResponse.load();
  model.change({ note: "Đã gọi cảm ơn" });
  const stop = donationChange.sub(() => world.switches.faults.push({ path: `donate/${id}`, status: 500 }));
  await model.save();
  expect(model.state.values.note).toBe("Đã gọi cảm ơn");
  expect(model.isChanged).toBe(false);
  stop();
  model.dispose();
});

test("what the receiver had to leave is there again once the donation has come, and can be saved", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const gift = giftsOf(world.content.campaigns[7]!)[0]!;
  const selectedDonateTarget = await DonateClient.getDonateTarget("c7");
  const model = new DonationDetailViewModel(gift.id, { note: "Đã gọi cảm ơn", selectedDonateTarget });
  await model.donateResponse.load();
  expect(model.state.values).toMatchObject({ note: "Đã gọi cảm ơn", selectedDonateTarget: { id: "c7" } });
  expect(model.isChanged).toBe(true);
  await model.save();
  expect(gift.note).toBe("Đã gọi cảm ơn");
  expect(model.isChanged).toBe(false);
  model.dispose();
});

test("without a campaign nothing is sent", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const { id } = giftsOf(world.content.campaigns[7]!)[0]!;
  world.switches.faults.push({ path: `donate/${id}`, status: 500 });
  const model = new DonationDetailViewModel(id); // not loaded, so it has none
  model.change({ note: "Cảm ơn" });
  await expect(model.save()).rejects.toThrow("without a campaign");
  expect(model.state.values.note).toBe("Cảm ơn");
  model.dispose();
});
