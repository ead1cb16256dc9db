import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { checkRequestRegisterToken } from "../notification/NotificationService.tsx";
import { AuthClient } from "./AuthClient.ts";
import { logout } from "./logout.ts";

test("signing out ends the sign-in and the messages to this device, also at the server", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await checkRequestRegisterToken();
  expect([...world.devices.values()]).toEqual(["1"]);
  const { access_token } = getTokenInfo()!;
  await logout();
  expect(world.devices.size).toBe(0);
  expect(world.sessions.personOf(access_token)).toBeUndefined();
  expect(getTokenInfo()).toBeUndefined();
});

test("nobody stays signed in because the server fails", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  world.switches.faults.push({ path: "/", status: 500 });
  await logout();
  expect(getTokenInfo()).toBeUndefined();
});

test("who has just deleted the account is signed out, and told nothing of what ended with it", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  await AuthClient.deleteAccount();
  await logout();
  expect([getTokenInfo(), navigator.top]).toEqual([undefined, undefined]);
});
