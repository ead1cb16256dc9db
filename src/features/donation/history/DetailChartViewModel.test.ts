import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { DetailChartViewModel, isCurrentMonth, toChartData } from "./DetailChartViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const month = { month: 3, year: 2024, personalDonationAmount: 100_000, companionDonationAmount: 50_000 };

test.each([
  ["ALL", month, { value1: 100_000, value2: 50_000, label: "03/24" }],
  ["SUPPORT_ONCE", month, { value1: 100_000, value2: 0, label: "03/24" }],
  ["COMPANION", month, { value1: 0, value2: 50_000, label: "03/24" }],
  ["ALL", { month: 12, year: 2023 }, { value1: 0, value2: 0, label: "12/23" }],
] as const)("the chart of %s shows of a month only what it is about", (view, sent, column) => {
  expect(toChartData(sent, view)).toEqual(column);
});

test("a chart goes back and forth by six months, and says so when they don't come", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const chart = new DetailChartViewModel("ALL");
  await expect.poll(() => chart.state.datas).toHaveLength(6);
  const newest = chart.state.datas!;
  expect(isCurrentMonth(chart.state)).toBe(true);

  await chart.minusDate();
  await chart.minusDate();
  expect(isCurrentMonth(chart.state)).toBe(false);
  expect(chart.state.datas!.at(-1)!.label).toBe(
    `${String(chart.state.month).padStart(2, "0")}/${String(chart.state.year).slice(2)}`,
  );

  world.switches.faults = [{ path: "user/donate/statistic", status: 500, times: 1 }];
  await chart.substractDate();
  expect(chart.state.datas).toBeUndefined();
  expect(chart.state.failure).toBeDefined();

  // The answer to the second tap counts, however late the first one's comes.
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "user/donate/statistic", until, times: 1 }];
  const late = chart.substractDate();
  await vi.waitFor(() => expect(world.switches.faults).toEqual([])); // it has arrived at the server
  await chart.minusDate();
  const shown = chart.state.datas;
  answer();
  await late;
  expect(chart.state.datas).toBe(shown);
  await chart.substractDate();
  expect(chart.state.datas).toEqual(newest);
  chart.dispose();
});
