import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { HomeClient } from "../../feed/HomeClient.ts";
import { notificationTabProvider } from "../../notification/tab/NotificationTabViewModel.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { askToUnblock } from "./askToUnblock.ts";
import { blockedAccountsProvider } from "./blockedAccounts.ts";

vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));

test("what somebody did is told again once they are unblocked", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const { list } = notificationTabProvider.read();
  await list.reload();
  const { actor } = list.state.items!.find((each) => each.actor)!;
  const theirs = () => list.state.items!.filter((each) => each.actor?.id === actor!.id).length;
  const before = theirs();
  await UserClient.blockAccount(actor!.id);
  await list.reload();
  expect(theirs()).toBe(0);

  vi.mocked(ask).mockResolvedValue(true);
  const [blocked] = (await HomeClient.getBlockedPerson()).list;
  expect(await askToUnblock(blocked!)).toBe(true);
  await vi.waitFor(() => expect(theirs()).toBe(before));
});

test("who is unblocked stays off the list, also where that was asked for before the server had done it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await UserClient.blockAccount("3");
  const list = blockedAccountsProvider.read();
  await list.reload();
  const { unblockAccount } = UserClient;
  let arrive = () => {};
  const arrives = new Promise<void>((resolve) => (arrive = resolve));
  vi.spyOn(UserClient, "unblockAccount").mockImplementationOnce((id) => arrives.then(() => unblockAccount(id)));
  vi.mocked(ask).mockResolvedValue(true);
  const isListed = () => list.state.items!.some(({ id }) => id === "3");
  expect(isListed()).toBe(true);
  await askToUnblock(list.state.items!.find(({ id }) => id === "3")!);
  expect(isListed()).toBe(false);
  await list.reload();
  arrive();
  await vi.waitFor(() => expect(isListed()).toBe(false));
});
