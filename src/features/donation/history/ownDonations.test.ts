import { afterEach, expect, test, vi } from "vitest";
import { allGiven } from "../../../../backend/money/given.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { DonationHistory, donationHistory, renewOwnDonations } from "./ownDonations.ts";

afterEach(logoutLocal);

test("a donation that was paid no longer asks to be, also far down a list and among what was looked for", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { campaign } = allGiven(world).find((given) => given.gift.donorId === "1" && !given.gift.paid)!;
  const gifts = allGiven(world).filter((given) => given.campaign === campaign && given.gift.donorId !== "1");
  for (const given of gifts.slice(0, 25)) Object.assign(given.gift, { donorId: "1", paid: false });

  const [paid, unpaid] = [donationHistory.COMPLETED.read(), donationHistory.PENDING.read()];
  const found = new DonationHistory("PENDING", campaign!.name);
  for (const list of [paid, unpaid, found]) {
    await list.reload();
    await list.more();
  }
  const holding = (id: string) => [paid, unpaid, found].map((list) => list.state.items!.some((each) => each.id === id));

  const last = found.state.items!.at(-1)!;
  expect(holding(last.id)).toEqual([false, true, true]);
  const { gift } = allGiven(world).find((given) => given.gift.id === last.id)!;
  Object.assign(gift, { paid: true, updated: Date.now() });
  renewOwnDonations();
  await vi.waitFor(() => expect(holding(last.id)).toEqual([true, false, false]));
  found.dispose();
});
