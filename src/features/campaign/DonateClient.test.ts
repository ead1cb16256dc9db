import { afterEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../backend/testing.ts";
import { BusinessException } from "../../core/server/failures.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { DonateClient } from "./DonateClient.ts";

afterEach(logoutLocal);

const NEW = {
  banner: photoFile(),
  name: "Áo mưa cho Phìn Hồ",
  description: "Mùa mưa sắp tới.",
  targetAmount: 12_000_000,
  endTime: null,
  syntax: "AOMUA",
  address: "Phìn Hồ",
  categoryId: "category-1",
  bankAccountId: "account-3",
  mediaUploadSessionId: null,
  enableCompanion: true,
  autoConfirm: false,
};
const PLACE = {
  label: "Phìn Hồ, Lai Châu",
  locality: "Phìn Hồ",
  region: "Lai Châu",
  position: { lat: 22.3, lng: 102.5 },
};

test("an owner makes a campaign and changes everything about it", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  await signIn(world, "nangam");

  const circumstanceIds = world.content.situations.slice(0, 2).map(({ id }) => id);
  const { id, ...made } = await DonateClient.createDonateTarget({ ...NEW, circumstanceIds, place: PLACE });
  const place = { lng: 102.5, lat: 22.3, wardName: "Phìn Hồ", provinceName: "Lai Châu" };
  expect(made).toMatchObject({ name: NEW.name, endTime: null, enableCompanion: true, autoConfirm: false, ...place });
  expect(made.circumstances?.map((each) => each.id)).toEqual(circumstanceIds);

  await expect(DonateClient.checkSyntax("AOMUA")).rejects.toThrow(BusinessException);
  await DonateClient.checkSyntax("AOMUA", id);

  const changes = {
    name: "Áo mưa",
    targetAmount: 9,
    endTime: null,
    syntax: "AOMUA",
    address: "Phìn Hồ",
    categoryId: "category-2",
  };
  const paused = await DonateClient.updateDonateTargetInfo(id, () => ({ ...changes, paused: true }));
  expect(paused).toMatchObject({ name: "Áo mưa", status: "PAUSE", categoryId: "category-2", ...place });
  const isLate = DonateClient.updateDonateTargetInfo(id, () => ({
    ...changes,
    endTime: "2020-01-01T23:59:59",
    paused: false,
  }));
  await expect(isLate).rejects.toThrow("invalid-end-time");
  expect((await DonateClient.updateDonateTargetBanner(id, NEW.banner)).photo).not.toEqual(made.photo);
  expect((await DonateClient.updateDonateTargetDescription(id, "Đã đủ.")).description).toBe("Đã đủ.");
  expect((await DonateClient.updateCircumstance(id, () => [])).circumstances).toEqual([]);
  await DonateClient.deleteTarget(id);
  await expect(DonateClient.getDonateTarget(id)).rejects.toThrow("invalid-donate-target-id");
});

test("photos leave a campaign by their ids", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const [first, ...others] = world.content.campaigns[0]!.medias;
  const { medias } = await DonateClient.updateDonateTargetPhotos("c1", { removeMediaIds: [first!.id] });
  expect(medias?.map(({ id }) => id)).toEqual(others.map(({ id }) => id));
});

test("related posts go on until a page isn't full, and rankings are never without a list", async () => {
  await using world = await startBackend();
  for (const post of world.content.posts.slice(0, 12)) post.campaign = world.content.campaigns[0]!;
  const load = DonateClient.getFeedReference("c1");
  expect(await load()).toMatchObject({ next: 2, items: { length: 10 } });
  expect((await load(2)).next).toBeNull();

  expect((await DonateClient.loadTopDonate("sín chéng", "HIGHLIGHT")()).items.length).toBeGreaterThan(0);
  world.switches.faults.push({ path: "donate-target/top", status: 200, body: {} });
  expect(await DonateClient.topRecentDonateHome()).toEqual([]);
});
