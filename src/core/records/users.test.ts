import { expect, test, vi } from "vitest";
import { profileRecord } from "../../../backend/records/person.ts";
import { World } from "../../../backend/world.ts";
import { UserDonator, UserProfile } from "./users.ts";

test("who gives anonymously has no name and no photo, even when the server sends them", () => {
  const user = { id: "7", fullname: "Trần Thị Lan", username: "lan", profilePhoto: null };
  const donor = { user, userName: "Trần Thị Lan", amount: 50_000 };
  expect(UserDonator.read(donor).user).toMatchObject({ fullname: "Trần Thị Lan" });
  for (const hidden of [
    { ...donor, incognito: true },
    { ...donor, user: { ...user, incognito: true } },
  ]) {
    expect(JSON.stringify(UserDonator.read(hidden))).not.toMatch(/lan/i);
  }
  expect(UserDonator.read({ userName: " ", amount: 50_000 }).userName).toBeNull(); // left empty, not anonymous
});

test("who left their name out has none", () => {
  expect(UserDonator.read({ amount: 50_000, userName: " " }).userName).toBeNull();
});

test("somebody with an incomplete bank account still has a profile", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const sent = JSON.parse(JSON.stringify(profileRecord(new World().person("nangam")!))) as { bankAccounts: unknown[] };
  expect(sent.bankAccounts.length).toBeGreaterThan(0);
  const incomplete = { id: "b", bankName: "Ngân hàng" };
  const profile = UserProfile.read({
    ...sent,
    bankAccounts: [incomplete, ...sent.bankAccounts],
    defaultBankAccount: incomplete,
  });
  expect(profile.bankAccounts).toHaveLength(sent.bankAccounts.length);
  expect(profile).not.toHaveProperty("defaultBankAccount");
});
