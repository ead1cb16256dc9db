import { beforeEach, expect, test, vi } from "vitest";
import { formatServerDate } from "../../../src/core/formats/dates.ts";
import { DonateClient } from "../../../src/features/campaign/DonateClient.ts";
import { DistributionReportClient as reports } from "../../../src/features/report/DistributionReportClient.ts";
import { ExpenditureClient as spendings } from "../../../src/features/report/ExpenditureClient.ts";
import { signIn, startBackend } from "../../testing.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const SPENT = {
  type: "BY_ARTIFACTS",
  businessDate: formatServerDate("2024-03-05T10:20:30"),
  name: "Gạo",
  quantity: 12,
  unit: "bao",
  amount: 10_000_000,
  content: "Gạo cho 40 hộ",
  link: "",
  note: "",
  mediaUploadSessionId: undefined,
  place: undefined,
  circumstanceIds: [],
} as const;

const refused = (errorCode: string) => expect.objectContaining({ errorCode });

test("a campaign's report is its owner's alone until it is published, and again once nothing is left in it", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const collected = (await DonateClient.getDonateTarget("c5")).actualAmount;
  const told = { type: "DONATE_TARGET", name: "", description: "", intendAmount: "", donateTargetId: "c5" } as const;
  const { id, ...report } = await reports.createDistributionReport(told);
  expect(report).toMatchObject({ activeStatus: "UN_PUBLIC", intendAmount: collected });
  const spent = await spendings.createExpenditure({ ...SPENT, distributionReportId: id });
  expect(spent).toMatchObject({ type: "BY_ARTIFACTS", businessDate: "2024-03-05T10:20:30", lat: null });
  expect((await DonateClient.getDonateTarget("c5")).distributionReportId).toBe(id);

  await signIn(world, "lan");
  const isHidden = async () => {
    await expect(reports.distributionReportDetail(id)).rejects.toEqual(refused("invalid-distribution-report-id"));
    await expect(spendings.detailExpenditure(spent.id)).rejects.toEqual(refused("invalid-expenditure-id"));
    expect((await DonateClient.getDonateTarget("c5")).distributionReportId).toBeNull();
  };
  await isHidden();
  await expect(reports.publicReport(id)).rejects.toEqual(refused("permission-denied"));
  await signIn(world, "nangam");
  await reports.publicReport(id);
  await signIn(world, "lan");
  expect(await reports.distributionReportDetail(id)).toMatchObject({ totalAmountSpent: 10_000_000 });
  await expect(spendings.deleteExpenditure(spent.id)).rejects.toEqual(refused("permission-denied"));
  await signIn(world, "nangam");
  await spendings.deleteExpenditure(spent.id);
  await signIn(world, "lan");
  await isHidden();
});

test("spendings are found by their days and amounts, whose lower bound counts in", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const told = { type: "USER", name: "Quà Tết", description: "", intendAmount: "50000000" } as const;
  const { id } = await reports.createDistributionReport(told);
  await spendings.createExpenditure({ ...SPENT, distributionReportId: id });
  const count = async (filter: Parameters<typeof reports.distributionPaids>[1]) =>
    (await reports.distributionPaids(id, filter)).length;
  const day = SPENT.businessDate;
  const next = new Date(day.getTime() + 86_400_000);
  expect(await count({ startDate: day, endDate: day, search: "gao" })).toBe(1);
  expect(await count({ startDate: next })).toBe(0);
  expect(await count({ paymentFilter: ["LESS_THAN_10M"] })).toBe(0);
  expect(await count({ paymentFilter: ["MORE_THAN_1B", "FROM_10M_TO_100M"] })).toBe(1);
  const listed = async (type: "ATTACH_TARGET" | "NOT_ATTACH_TARGET") =>
    (await reports.getDistributionReport("2", { type })()).items.map((report) => report.id);
  expect((await reports.getDistributionReport("2")()).items[0]?.id).toBe(id);
  expect(await listed("NOT_ATTACH_TARGET")).toContain(id);
  expect(await listed("ATTACH_TARGET")).not.toContain(id);
});
