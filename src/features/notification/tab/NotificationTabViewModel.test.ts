import { expect, test } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { userLogged, userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { notificationTabProvider } from "./NotificationTabViewModel.ts";

test("an account that somebody got since the start is known when they are told of the first donation to it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  expect(userLogged()?.defaultBankAccount).toBeFalsy();

  const { bankAccounts } = world.person("quan")!;
  world.person("lan")!.bankAccounts = bankAccounts;
  await notificationTabProvider.read().renew();
  expect(userLogged()?.defaultBankAccount).toMatchObject({ id: bankAccounts[0]!.id });
});
