import { beforeEach, expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { chartHeights } from "../../statement/cards/chartHeights.ts";
import { dayLabel } from "../../statement/cards/dayLabel.ts";
import { AccountWeek } from "./AccountWeek.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test("a week moves only together with its figures, and pulling the page down returns to today", async () => {
  await using world = await startBackend();
  const week = new AccountWeek("account-2");
  await week.load();
  const reports = () => week.figures.state.value!.reports;
  const now = reports();
  expect(now).toHaveLength(7);

  world.switches.faults = [{ path: "bank-account/account-2/reports", status: 500, times: 1 }];
  await expect(week.goNextChart(-1)).rejects.toThrow();
  expect(reports()).toBe(now);
  await week.goNextChart(-1);
  const before = reports();
  await week.goNextChart(1);
  expect(reports()).toEqual(now);
  // The week before ends where this one begins: none was skipped.
  expect(Date.parse(now[0]!.date) - Date.parse(before.at(-1)!.date)).toBe(86_400_000);

  await week.goNextChart(-1);
  await week.load(new Date());
  expect(reports()).toEqual(now);
  week.dispose();
});

test.each([
  [0, 0, 150, 150],
  [300_000, 100_000, 165, 135],
  [300_000, 0, 180, 120],
])("for %d in and %d out the charts are %d and %d high", (credit, debit, above, below) => {
  expect(chartHeights(credit, debit)).toEqual({ credit: above, debit: below });
});

test("the first day of a month says which month begins", () => {
  expect(["2024-05-31", "2024-06-01", "2024-06-02"].map(dayLabel)).toEqual(["31", "1-6", "2"]);
});
