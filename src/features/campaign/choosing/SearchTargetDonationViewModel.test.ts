import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { campaigns } from "../campaigns.ts";
import { DonateClient } from "../DonateClient.ts";
import { SearchTargetDonationViewModel } from "./SearchTargetDonationViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test("the late news of an earlier choice undoes no newer one", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const [before, other] = [await DonateClient.getDonateTarget("c1"), await DonateClient.getDonateTarget("c2")];
  world.content.campaigns[0]!.name = "Tên mới";
  const model = new SearchTargetDonationViewModel(before);
  const refreshed = model.refreshSelected();
  model.selectDonateTarget(other);
  await refreshed;
  expect(model.state.selectedTarget).toBe(other);
  expect(campaigns.latest(before)?.name).toBe("Tên mới");
});

test("the user's own campaigns are searched as typed, and clearing searches at once", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const model = new SearchTargetDonationViewModel(undefined);
  const { targets } = model;
  await targets.reload();
  expect(new Set(targets.state.items!.map(({ owner }) => owner.id))).toEqual(new Set(["3"]));
  const all = targets.state.items!.length;

  model.onChangeKeyword("ao");
  model.onChangeKeyword("ao am");
  await vi.waitFor(() => expect(targets.state.items?.every(({ name }) => name.includes("Áo ấm"))).toBe(true));
  expect(targets.state.items!.length).toBeLessThan(all);

  model.onChangeKeyword("mưa");
  model.handleClearKeyword();
  expect(targets.state.loading).toBe("first");
  await vi.waitFor(() => expect(targets.state.items).toHaveLength(all));

  world.switches.faults = [{ path: "user/3/donate-target", status: 500 }];
  model.onChangeKeyword("áo");
  await vi.waitFor(() => expect(targets.state.failure).toBeDefined());
  expect(targets.state.items).toBeUndefined();
});
