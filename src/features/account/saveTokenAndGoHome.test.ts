/*
 * Tests how signing in ends, against a test backend: which page is on top, whose profile is loaded
 * and which address is suggested the next time. The last test goes through a whole social
 * registration, which ends in the same way.
 */
import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { userLogged, userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { AuthClient } from "./AuthClient.ts";
import { lastLoginEmail } from "./lastLoginEmail.ts";
import { socialRegistration } from "./register/socialRegistration.ts";
import { saveTokenAndGoHome } from "./saveTokenAndGoHome.ts";

test("the app starts anew for whoever signs in, and knows the address the next time", async () => {
  await using _world = await startBackend();
  await saveTokenAndGoHome(await AuthClient.loginEmail("lan@example.com", "matkhau123"), "lan@example.com");
  expect(navigator.topPage?.name).toBe("/main_menu");
  expect(userLogged()).toMatchObject({ username: "lan" });
  expect(lastLoginEmail.get()).toBe("lan@example.com");
});

// In the first row the suggestion is the account's own former address, so it follows the change to
// lan2. In the second it belongs to another account, so it stays although the profile tells of a
// new address.
test.each([
  ["lan@example.com", "lan2@example.com"],
  ["mai@example.com", "mai@example.com"], // somebody else's
])("who has %s suggested and another address since, as their profile tells, gets %s suggested", async (old, then) => {
  await using world = await startBackend();
  await saveTokenAndGoHome(await AuthClient.loginEmail("lan@example.com", "matkhau123"), old);
  // Changed at the server only, so the app can't know of it until the profile is loaded again.
  world.person("lan")!.email = "lan2@example.com";
  await userProfileViewModelProvider.read().loadProfile();
  expect(lastLoginEmail.get()).toBe(then);
});

test("a social account registers under its name, with the address that was proved for it", async () => {
  await using world = await startBackend();
  const email = "moi@example.com";
  const { registerData } = await AuthClient.loginSocial("ZALO", world.vouchers.issue("ZALO", "lan"), null);
  const { requestId } = await AuthClient.requestOtp(email, "REGISTER");
  // The code has to be verified before the registration, which refers to it only by its request.
  await AuthClient.verifyOtp(requestId, world.mails.at(-1)!.code);
  // The server's answer has no way to sign in again, so one is added that finds nobody.
  const newcomer = { ...registerData!, signIn: async () => undefined };
  await socialRegistration(newcomer, { email, requestId })("Nguyễn Thị Lan");
  expect(userLogged()).toMatchObject({ fullname: "Nguyễn Thị Lan", email });
});
