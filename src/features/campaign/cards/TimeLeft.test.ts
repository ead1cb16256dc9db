import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { formatDate } from "../../../core/formats/dates.ts";
import { getTimeLeft } from "./TimeLeft.tsx";

const now = new Date("2024-03-05T02:30:00Z"); // 09:30 in Vietnam
const HOUR = 3600;
const DAY = 24 * HOUR;
const fromNow = (seconds: number) => formatDate(new Date(now.getTime() + seconds * 1000), "yyyy-MM-ddTHH:mm:ss");

beforeAll(() => void vi.useFakeTimers({ now }));
afterAll(() => void vi.useRealTimers());

test.each([
  [-25 * HOUR, "ended", "Đã kết thúc", "Đã hết hạn"],
  [-23 * HOUR, "ended", "Đã kết thúc", "Còn 0 ngày"],
  [0, "ended", "Đã kết thúc", "Còn 0 ngày"],
  [59, "running", "Còn 1 phút", "Còn 0 ngày"],
  [HOUR - 1, "running", "Còn 60 phút", "Còn 0 ngày"],
  [HOUR, "running", "Còn 1 giờ", "Còn 0 ngày"],
  [5 * HOUR + 1, "running", "Còn 6 giờ", "Còn 0 ngày"],
  [DAY - 1, "running", "Còn 24 giờ", "Còn 0 ngày"],
  [DAY, "running", "1 ngày", "Còn 1 ngày"],
  [3 * DAY - 1, "running", "2 ngày", "Còn 2 ngày"],
])("%d seconds before the end, a campaign is %s: %s, or %s", (seconds, state, text, days) => {
  const campaign = { status: "ON_GOING", endTime: fromNow(seconds) };
  expect(getTimeLeft(campaign)).toEqual({ state, text });
  expect(getTimeLeft(campaign, { inDays: true })).toEqual({ state, text: days });
});

const paused = { state: "paused", text: "Tạm dừng" };
const ended = { state: "ended", text: "Đã kết thúc" };
const running = { state: "running", text: "3 ngày" };

test.each([
  ["PAUSE", undefined, paused, paused],
  ["COMPLETED", undefined, ended, ended],
  ["COMPLETED", ["PAUSE"] as const, running, undefined],
  ["PAUSE", [], running, undefined],
  ["ON_GOING", undefined, running, undefined],
])("of %s, stopped by %j, with an end and without one", (status, stoppedBy, withEnd, withoutEnd) => {
  const options = stoppedBy && { stoppedBy };
  expect(getTimeLeft({ status, endTime: fromNow(3 * DAY) }, options)).toEqual(withEnd);
  expect(getTimeLeft({ status }, options)).toEqual(withoutEnd);
});

test("where that matters, a campaign without an end says so", () => {
  expect(getTimeLeft({ endTime: null }, { orNoLimit: true })?.text).toBe("Không giới hạn thời gian");
});
