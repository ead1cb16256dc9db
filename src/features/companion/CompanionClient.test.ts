import { beforeEach, expect, test, vi } from "vitest";
import { giftsOf } from "../../../backend/data/gifts.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { UserClient } from "../profile/UserClient.ts";
import { CompanionClient } from "./CompanionClient.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

/** A running campaign whose owner accepts companions by hand. */
const ID = "c2";
const isRefused = (errorCode: string) => expect.objectContaining({ errorCode });

test("somebody offers to accompany a campaign, is accepted, collects, and has then finished", async () => {
  await using world = await startBackend();
  const campaign = world.content.campaigns.find(({ id }) => id === ID)!;
  await signIn(world, "lan");
  for (const amount of [999, campaign.targetAmount + 1])
    await expect(CompanionClient.onRegisterCompanion(ID, amount)).rejects.toEqual(isRefused("invalid-target-amount"));
  const mine = await CompanionClient.onRegisterCompanion(ID, 1000);
  expect(mine).toMatchObject({ status: 1, acceptedTime: null, targetAmount: 1000, donateAmount: 0 });
  await expect(CompanionClient.onRegisterCompanion(ID, 1000)).rejects.toEqual(isRefused("companion-existed"));
  expect((await DonateClient.getDonateTarget(ID)).companionStatus).toBe(1);
  expect(await CompanionClient.onEditCompanion(mine.id, 1000)).toBe(false);
  expect(await CompanionClient.onEditCompanion(mine.id, 50_000)).toBe(true);
  await expect(CompanionClient.countCompanion(ID)).rejects.toEqual(isRefused("permission-denied"));

  await signIn(world, "nangam");
  const before = await CompanionClient.countCompanion(ID);
  const waiting = await CompanionClient.getListCompanion(ID, "nguyen thi lan", "PENDING")();
  expect(waiting.items.map(({ id }) => id)).toContain(mine.id);
  await CompanionClient.updateStatusCompanion(mine.id, "ACCOMPANYING");
  await expect(CompanionClient.updateStatusCompanion(mine.id, "DELETE", "Muộn rồi")).rejects.toEqual(
    isRefused("invalid-companion-status"),
  );
  const { waiting: left, inProgress } = await CompanionClient.countCompanion(ID);
  expect([left, inProgress]).toEqual([before.waiting - 1, before.inProgress + 1]);
  const running = (await UserClient.getListCompanionDonateTarget(true)()).items;
  expect(running.find(({ id }) => id === ID)!.companionNumber).toBe(inProgress);

  await signIn(world, "quan");
  const gift = { ownerId: "3", donateTargetId: ID, amount: 50_000, message: null, incognito: false };
  const given = await DonateClient.donate({ ...gift, userFullname: null, userEmail: null, companionId: mine.id });
  expect(await CompanionClient.loadDetailCompanion(mine.id)).toMatchObject({ status: 2, donateAmount: 0 });
  giftsOf(campaign).find(({ id }) => id === given.id)!.paid = true;
  expect(await CompanionClient.loadDetailCompanion(mine.id)).toMatchObject({
    status: 3,
    donateAmount: 50_000,
    nbDonatedUser: 1,
    recentDonators: [{ user: { id: "2" } }],
  });
  await expect(UserClient.getCampaigns("1", "AWAIT")()).rejects.toEqual(isRefused("permission-denied"));
  expect((await UserClient.getCampaigns("1", "END")()).items).toMatchObject([{ id: mine.id, donateTargetId: ID }]);
});

test("turning automatic acceptance on accepts all who wait, and whoever comes later", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const { waiting, inProgress } = await CompanionClient.countCompanion(ID);
  expect(waiting).toBe(200);
  await CompanionClient.automationConfirmCompanion(ID);
  expect(await CompanionClient.countCompanion(ID)).toMatchObject({ waiting: 0, inProgress: inProgress + waiting });
  await signIn(world, "lan");
  expect(await CompanionClient.onRegisterCompanion(ID, 5_000_000)).toMatchObject({ status: 2 });
  expect(world.noticesOf(world.person("nangam")!)[0]!.data).toMatchObject({ type: "COMPANION_START", userId: "1" });
});
