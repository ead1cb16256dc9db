import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { formatDate } from "../../core/formats/dates.ts";
import {
  getDaysLeft,
  needsNobody,
  isCreatedCompanion,
  isFinished,
  isOver,
  isStopped,
  progressPercent,
} from "./progress.ts";

const now = new Date("2024-03-05T02:30:00Z"); // 09:30 in Vietnam
const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const fromNow = (milliseconds: number) => formatDate(new Date(now.getTime() + milliseconds), "yyyy-MM-ddTHH:mm:ss");

beforeAll(() => void vi.useFakeTimers({ now }));
afterAll(() => void vi.useRealTimers());

test.each([
  [7, 100, "7%"],
  [0, 100, "0%"],
  [null, 100, "0%"],
  [1, 1_000_000, "1%"],
  [345_600_000, 480_000_000, "72%"],
  [99_999_999, 100_000_000, "100%"],
  [150, 100, "150%"],
  [100_000_001, 100_000_000, "101%"],
  [241_200_000, 1000, "24.120.000%"],
  [5, 0, ""],
])("%s of %d is %s", (raised, target, percent) => {
  expect(progressPercent(raised, target)).toBe(percent);
});

const running = { status: "ON_GOING", paused: false, actualAmount: 40, targetAmount: 100, endTime: fromNow(3 * DAY) };

const open = { stopped: false, over: false, finished: false, onlyFinished: false, companions: true };
const over = { stopped: false, over: true, finished: true, onlyFinished: true, companions: false };

test.each([
  ["running", {}, open],
  ["without an end", { endTime: null }, open],
  ["in its last second", { endTime: fromNow(1000) }, open],
  ["ended this moment", { endTime: fromNow(0) }, { ...open, companions: false }],
  ["ended 23 hours ago", { endTime: fromNow(-23 * HOUR) }, { ...open, companions: false }],
  ["ended a day ago", { endTime: fromNow(-DAY) }, over],
  ["with its goal reached", { actualAmount: 100 }, { ...over, over: false }],
  ["without a goal", { targetAmount: 0, actualAmount: null }, { ...open, onlyFinished: true, companions: false }],
  ["paused", { status: "PAUSE", paused: true }, { ...over, stopped: true }],
  ["completed early", { status: "COMPLETED" }, { ...over, stopped: true, companions: true }],
  ["of an unknown status", { status: "completed" }, open],
])("a campaign %s", (_, changes, rules) => {
  const campaign = { ...running, ...changes };
  expect({
    stopped: isStopped(campaign),
    over: isOver(campaign),
    finished: isFinished(campaign),
    onlyFinished: needsNobody(campaign),
    companions: isCreatedCompanion(campaign),
  }).toEqual(rules);
});

test("days left are whole ones, cut towards now", () => {
  const days = [2 * DAY - HOUR, -23 * HOUR, -DAY].map((end) => getDaysLeft({ endTime: fromNow(end) }));
  expect(days).toEqual([1, 0, -1]);
  expect(getDaysLeft({})).toBeUndefined();
});
