import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";
import { DonateTargetNullable } from "./records.ts";

test("a list's short answer leaves what only the campaign's own answer tells; that one replaces everything", async () => {
  await using world = await startBackend();
  const whole = await DonateClient.getDonateTarget(world.content.campaigns[0]!.id);
  campaigns.keepWhole({ ...whole, distributionReportId: "report", companionStatus: 1 });
  const medias = whole.medias!;
  expect(medias.length).toBeGreaterThan(0);

  const short = { ...whole, medias: [], circumstances: null, distributionReportId: null, companionStatus: null };
  campaigns.keep([{ ...short, name: "Tên mới", endTime: null }]);
  const known = { name: "Tên mới", endTime: null, medias, distributionReportId: "report", companionStatus: 1 };
  expect(campaigns.get(whole.id)).toMatchObject({ ...known, circumstances: whole.circumstances });

  campaigns.keepWhole(short);
  expect(campaigns.get(whole.id)).toEqual(short);
});

test("the short form of maps and people in need tells of newer gifts, and takes nothing away", async () => {
  await using world = await startBackend();
  const { id } = world.content.campaigns[0]!;
  const whole = await DonateClient.getDonateTarget(id);
  campaigns.keepWhole(whole);
  const news = { actualAmount: 5, nbDonator: 0, status: "PAUSE", paused: true };
  const short = DonateTargetNullable.read({ id, ...news });
  campaigns.keepShort([short, { ...short, id: "unknown" }]);
  expect(campaigns.get(id)).toEqual({ ...whole, ...news });
  expect(campaigns.get("unknown")).toBeUndefined();

  const drawAnew = vi.fn();
  campaigns.watch(id, drawAnew);
  campaigns.keepShort([DonateTargetNullable.read({ ...whole, ...news })]);
  expect(drawAnew).not.toHaveBeenCalled();
});
