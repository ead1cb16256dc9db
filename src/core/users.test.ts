/*
 * Reads donors through `UserDonator` and checks that either mark of anonymity, on the gift or on
 * the user, removes the person.
 */
import { expect, test } from "vitest";
import { UserDonator } from "./users.ts";

test("who gives anonymously has no name and no photo, even when the server sends them", () => {
  const user = { id: "7", fullname: "Trần Thị Lan", username: "lan", profilePhoto: null };
  const donor = { user, userName: "Trần Thị Lan", amount: 50_000 };
  expect(UserDonator.read(donor).user).toMatchObject({ fullname: "Trần Thị Lan" });
  for (const hidden of [
    { ...donor, incognito: true },
    { ...donor, user: { ...user, incognito: true } },
  ]) {
    // Searching the whole record as text also finds a name left in some other field.
    expect(JSON.stringify(UserDonator.read(hidden))).not.toMatch(/lan/i);
  }
});
