import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import { ReportDraft } from "../editor/ReportDraft.ts";
import { ReportList } from "../list/ReportList.ts";
import type { DistributionPaid } from "../records.ts";
import { renewReport, reportChange } from "../reportChange.ts";
import { reports } from "../reports.ts";
import { spendingAdder } from "../spending/addSpending.ts";
import { loadSpending } from "../spending/loadSpending.ts";
import { removeSpending, triesSince, updateSpending } from "../spending/saveSpending.ts";
import { SpendingForm, valuesOf } from "../spending/SpendingForm.ts";
import { SpendingList } from "../SpendingList.ts";
import { ReportDetailViewModel } from "./ReportDetailViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const REPORT = "report-u2";

test("an edit counts once the server took it, which then tells what is left", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const model = new ReportDetailViewModel(REPORT);
  await model.load();
  const before = reports.get(REPORT)!;
  const path = `/api/frontend/distribution-report/${REPORT}`;

  // Anything but 200 means that it wasn't done.
  world.switches.faults = [{ path, method: "PUT", status: 204, times: 1 }];
  await expect(model.edit({ name: "Quà Tết" })).rejects.toThrow();
  expect(reports.get(REPORT)).toEqual(before);

  // What was changed on another phone stays so.
  const stored = world.content.spendingReports.find(({ id }) => id === REPORT)!;
  stored.name = "Quà Tết 2027";
  world.switches.faults = [
    { path, method: "PUT", losesAnswer: true, times: 1 },
    { path, method: "GET", times: 2 }, // before each try
    { path, method: "GET", status: 504, times: 1 },
  ];
  await model.edit({ intendAmount: before.intendAmount! + 1000 });
  expect(stored.name).toBe("Quà Tết 2027");
  const left = before.totalAmountRemaining! + 1000;
  await vi.waitFor(() => expect(reports.get(REPORT)!.totalAmountRemaining).toBe(left), 3000);
  await model.setPublic(true);
  expect(reports.get(REPORT)!.activeStatus).toBe("PUBLIC");

  // What may have arrived can be taken back.
  const { name = "" } = reports.get(REPORT)!;
  world.switches.faults = [{ path, method: "PUT", losesAnswer: true, times: 2 }];
  await expect(model.edit({ name: "Quà Tết" })).rejects.toThrow();
  await model.edit({ name });
  expect(stored.name).toBe(name);
  model.dispose();
});

test("a report is public, and a spending has its new photos once, although their answers got lost", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const model = new ReportDetailViewModel(REPORT);
  await model.load();
  const lost = { method: "PUT", losesAnswer: true, times: 1 } as const;
  const unread = { method: "GET", status: 500, times: 1 } as const;
  world.switches.faults = [{ ...lost, path: "distribution-report/public" }];
  await model.setPublic(true);
  expect(reports.get(REPORT)!.activeStatus).toBe("PUBLIC");

  const spending = await loadSpending(REPORT, model.spendings.state.items![0]!.spending.id);
  const form = new SpendingForm(spending);
  form.change({ images: [photoFile(), photoFile()] });
  const tries = triesSince(valuesOf(spending));
  const save = () => form.submit((values) => updateSpending(REPORT, spending, values, tries));
  world.switches.faults = [
    { ...lost, path: "expenditure" },
    { ...unread, path: "expenditure" },
  ];
  await expect(save()).rejects.toThrow();
  form.change({ content: "Có ảnh" });
  const saved = await save();
  expect([saved!.content, saved!.medias!.length]).toEqual(["Có ảnh", spending.medias!.length + 2]);
  model.dispose();
});

test("what changed just before a report was opened doesn't make its first spendings wait for another answer", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const asked = vi.spyOn(DistributionReportClient, "distributionPaids");
  const model = new ReportDetailViewModel(REPORT);
  void model.spendings.reload(); // as its rows do
  const loaded = model.load();
  reportChange.broadcast({ reportId: REPORT });
  await loaded;
  await vi.waitFor(() => expect(model.spendings.state.items).toBeDefined());
  expect(asked).toHaveBeenCalledTimes(1);
  reportChange.broadcast({ reportId: REPORT });
  await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
  model.dispose();
});

test("a spending with photos is there once although the browser sent it twice", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const count = async () => (await DistributionReportClient.distributionPaids(REPORT)).length;
  const before = await count();
  world.switches.faults = [{ path: "expenditure", method: "POST", arrivesTwice: true, times: 1 }];
  const spent = { amount: "150000", content: "Xăng xe", date: new Date(), images: [photoFile()] };
  const added = await spendingAdder()(REPORT, { kind: "BY_PAID_FOR_ACTIVITY", ...spent });
  expect(added).toMatchObject({ amount: 150_000, medias: { length: 1 } });
  expect(await count()).toBe(before + 1);
});

test("a report's sums count a spending although the report can't be read again", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const report = await DistributionReportClient.distributionReportDetail(REPORT);
  reports.keepWhole(report);
  const all = await DistributionReportClient.distributionPaids(REPORT);
  world.switches.faults = [{ path: `/api/frontend/distribution-report/${REPORT}`, status: 500 }];
  const date = formatServerDate("2024-03-05T10:00:00");
  const values = { kind: "BY_PAID_FOR_ACTIVITY", date, amount: "3000", content: "Xăng xe" } as const;
  const created = await spendingAdder()(REPORT, values);
  await updateSpending(REPORT, created!, { ...values, amount: "5000" });
  const { totalAmountSpent, totalAmountRemaining } = report;
  expect(reports.get(REPORT)).toMatchObject({
    totalAmountSpent: totalAmountSpent! + 5000,
    totalAmountRemaining: totalAmountRemaining! - 5000,
  });
  for (const spending of all) await removeSpending(REPORT, spending);
  expect(reports.get(REPORT)!.totalAmountSpent).toBe(5000);
});

test.each<[change: string, begin: (spending: DistributionPaid) => () => Promise<unknown>]>([
  [
    "a new spending",
    () => {
      const draft = new ReportDraft({ reportId: REPORT });
      draft.spending.change({ kind: "BY_PAID_FOR_ACTIVITY", date: new Date(), amount: "3000", content: "Xăng xe" });
      return () => draft.save();
    },
  ],
  [
    "a corrected amount",
    (spending) => {
      const form = new SpendingForm(spending);
      form.change({ amount: String(spending.amount! + 5000) });
      return () => form.submit((values) => updateSpending(REPORT, spending, values));
    },
  ],
  ["a removed spending", (spending) => () => removeSpending(REPORT, spending)],
])("a report's sums count %s once, also when they knew of it before its author did", async (_, begin) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const stored = world.content.spendingReports.find(({ id }) => id === REPORT)!;
  const change = begin(await loadSpending(REPORT, stored.spendings[0]!.id));
  world.switches.faults = [
    ...(["POST", "PUT", "DELETE"] as const).map((method) => ({ path: "expenditure", method, losesAnswer: true })),
    { path: "expenditure/search", method: "GET", status: 504 },
  ];
  await expect(change()).rejects.toThrow();
  world.switches.faults = [];
  reports.keepWhole(await DistributionReportClient.distributionReportDetail(REPORT)); // as a page that is open
  world.switches.faults = [{ path: `/api/frontend/distribution-report/${REPORT}`, status: 500 }];
  await change();
  const spent = stored.spendings.reduce((sum, { amount }) => sum + amount, 0);
  expect(reports.get(REPORT)!.totalAmountSpent).toBe(spent);

  world.switches.faults = [];
  await renewReport(REPORT, 0); // from then on they are certain again
});

test("what its author has removed or taken back meanwhile leaves the lists from which somebody opens it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const stored = world.content.spendingReports.find(({ id }) => id === "report-u1")!;
  const list = new ReportList(stored.owner.id, "NOT_ATTACH_TARGET");
  const model = new ReportDetailViewModel(stored.id);
  await Promise.all([list.reload(), model.load()]);
  const [gone, ...others] = model.spendings.state.items!;
  stored.spendings = stored.spendings.filter(({ id }) => id !== gone!.spending.id);
  await expect(loadSpending(stored.id, gone!.spending.id)).rejects.toThrow();
  await vi.waitFor(() => expect(model.spendings.state.items).toHaveLength(others.length));

  expect(list.state.items!.map(({ id }) => id)).toContain(stored.id);
  stored.status = "INACTIVE";
  await model.report.load();
  expect(list.state.items!.map(({ id }) => id)).not.toContain(stored.id);
  model.dispose();
  list.dispose();
});

test("a report's sums add up when a list brings newer ones, and when one of its spendings turns out to be gone", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const stored = world.content.spendingReports.find(({ id }) => id === "report-u1")!;
  const list = new ReportList(stored.owner.id, "NOT_ATTACH_TARGET");
  const model = new ReportDetailViewModel(stored.id);
  await model.load();
  const sums = () => {
    const { totalAmountSpent, totalAmountRemaining } = reports.get(stored.id)!;
    return { totalAmountSpent, totalAmountRemaining };
  };
  const sumsNow = () => {
    const spent = stored.spendings.reduce((sum, { amount }) => sum + amount, 0);
    return { totalAmountSpent: spent, totalAmountRemaining: stored.intendAmount - spent };
  };
  const before = sums();
  stored.spendings.pop();
  await list.reload();
  expect(sums()).toEqual(sumsNow());
  expect(sums()).not.toEqual(before);

  const gone = stored.spendings.pop()!;
  await expect(loadSpending(stored.id, gone.id)).rejects.toThrow();
  await vi.waitFor(() => expect(sums()).toEqual(sumsNow()));
  model.dispose();
  list.dispose();
});

test("spendings that change or go elsewhere move to their new day or leave, also from what a filter found", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  world.content.spendingReports.find(({ id }) => id === REPORT)!.spendings = [];
  const spend = (day: string) =>
    spendingAdder()(REPORT, {
      kind: "BY_PAID_FOR_ACTIVITY",
      date: formatServerDate(`2024-03-${day}`),
      amount: "5000",
      content: `Ngày ${day}`,
    });
  const [old, middle, newest] = [await spend("05T10:00:00"), await spend("07T08:00:00"), await spend("07T09:00:00")];
  const found = new SpendingList(REPORT, { paymentFilter: ["LESS_THAN_10M"] });
  await found.reload();
  const rows = () => found.state.items?.map(({ spending, countOfDay }) => [spending.id, countOfDay]);
  expect(rows()).toEqual([
    [newest!.id, 2],
    [middle!.id, undefined],
    [old!.id, 1],
  ]);

  const form = new SpendingForm(newest);
  form.change({ date: formatServerDate("2024-03-05T11:00:00") });
  await form.submit((values) => updateSpending(REPORT, newest!, values));
  const moved = [
    [middle!.id, 1],
    [newest!.id, 2],
    [old!.id, undefined],
  ];
  await vi.waitFor(() => expect(rows()).toEqual(moved));
  await removeSpending(REPORT, middle!);
  await vi.waitFor(() => expect(rows()).toEqual(moved.slice(1)));
  found.dispose();
});
