import { afterEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { leftToPay, payDonation } from "./payDonation.ts";

afterEach(() => {
  vi.useRealTimers();
  for (const { route } of navigator.snapshot()) route.close(true);
});

const HOUR = 3_600_000;

test.each([
  ["is there for whoever comes back soon", () => vi.setSystemTime(Date.now() + HOUR), true],
  ["has gone the next day", () => vi.setSystemTime(Date.now() + 24 * HOUR), false],
  ["has gone once its page was closed", () => navigator.top?.close(true), false],
  ["is nobody else's after signing out", logoutLocal, false],
])("a payment that the phone has interrupted %s", async (_, pass, isThere) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const gift = { amount: 5000, message: null, incognito: false, userFullname: null, userEmail: null };
  const donation = await DonateClient.donate({ ownerId: "2", donateTargetId: null, ...gift });
  void payDonation(donation);
  vi.useFakeTimers({ toFake: ["Date"] });
  await pass();
  await Promise.resolve();
  expect(leftToPay()?.id).toBe(isThere ? donation.id : undefined);
});
