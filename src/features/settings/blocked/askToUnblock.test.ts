import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { HomeClient } from "../../feed/HomeClient.ts";
import { notificationTabProvider } from "../../notification/tab/NotificationTabViewModel.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { askToUnblock } from "./askToUnblock.ts";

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
