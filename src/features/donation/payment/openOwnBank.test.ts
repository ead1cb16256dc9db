import { afterEach, expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { configViewModelProvider } from "../../../core/records/ConfigViewModel.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { openOwnBank } from "./openOwnBank.tsx";

const phone = vi.hoisted(() => ({ opened: [] as string[], takes: /^/ }));
vi.mock("../../../platform/openOutside.ts", () => ({
  openOutside: async (url: string) => {
    phone.opened.push(url);
    return phone.takes.test(url);
  },
}));

afterEach(() => {
  phone.opened.length = 0;
});

async function announce() {
  const gift = { amount: 5000, message: null, incognito: false, userFullname: null, userEmail: null };
  return DonateClient.donate({ ownerId: "2", donateTargetId: null, ...gift });
}

test.each([
  ["https://pay.example.org/t?a=1&b=%C3%A1", /^tavrek:/, ["tavrek://?a=1&b=%C3%A1"]],
  ["https://pay.example.org/t", /^tavrek:/, ["tavrek://?"]],
  ["https://pay.example.org/t?a=1", /^https:/, ["tavrek://?a=1", "https://pay.example.org/t?a=1"]],
  ["http://pay.example.org/t?a=1", /^/, []],
  ["tel:113", /^/, []],
  [null, /^/, []],
])("a donation's link %s opens nothing but the bank", async (link, takes, opened) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using _world = await startBackend();
  await configViewModelProvider.read().fetchConfig();
  const donation = await announce();
  phone.takes = takes;
  await openOwnBank({ ...donation, payment: { ...donation.payment, tavrekAppDeepLinkUrl: link } });
  expect(phone.opened).toEqual(opened);
});

test("while the operator keeps that way closed, a dialog says so", async () => {
  await using world = await startBackend();
  world.switches.config = { config: { email: "a@example.org", allowRegisterKols: true } };
  await configViewModelProvider.read().fetchConfig();
  await openOwnBank(await announce());
  expect(phone.opened).toEqual([]);
  expect(navigator.top?.kind).toBe("dialog");
});
