import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { loadTexts } from "../texts.ts";
import { formatDate } from "./dates.ts";
import { getTimeFromMinute } from "./durations.ts";
import {
  formatReadableDate,
  formatReadableDateToText,
  formatReadableDateWithHour,
  getStatus,
} from "./readableDates.ts";
import { format } from "./timeago.ts";

const now = new Date("2024-03-05T02:30:00Z"); // 09:30 in Vietnam
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const fromNow = (milliseconds: number) => formatDate(new Date(now.getTime() + milliseconds), "yyyy-MM-ddTHH:mm:ss");

beforeAll(() => void vi.useFakeTimers({ now }));
afterAll(() => void vi.useRealTimers());

test.each([
  [999, ""],
  [59 * SECOND, "59 giây"],
  [61 * SECOND, "1 phút"],
  [HOUR + MINUTE + SECOND, "1 giờ 1 phút"],
  [DAY + HOUR + MINUTE, "1 ngày 1 giờ"],
  [DAY + MINUTE, "1 ngày"],
])("a way of %d ms takes %j", (milliseconds, text) => {
  expect(getTimeFromMinute(milliseconds)).toBe(text);
});

test.each([
  [-HOUR, "Vừa xong", "Vừa xong"],
  [10 * SECOND, "Vừa xong", "Vừa xong"],
  [45 * SECOND, "khoảng 1 phút trước", "1 phút"],
  [90 * SECOND, "2 phút trước", "2 phút"],
  [44 * MINUTE + 40 * SECOND, "45 phút trước", "45 phút"],
  [45 * MINUTE, "khoảng 1 tiếng trước", "1 tiếng"],
  [23 * HOUR + 40 * MINUTE, "24 tiếng trước", "24 tiếng"],
  [DAY, "1 ngày trước", "1 ngày"],
  [3 * DAY, "3 ngày trước", "3 ngày"],
  [59 * DAY, "khoảng 1 tháng trước", "1 tháng"],
  [60 * DAY, "2 tháng trước", "2 tháng"],
  [364 * DAY, "12 tháng trước", "12 tháng"],
  [365 * DAY, "khoảng 1 năm trước", "1 năm"],
  [730 * DAY, "2 năm trước", "2 năm"],
])("%d ms ago is %s, beside a message %s", (milliseconds, text, besideMessage) => {
  const date = new Date(now.getTime() - milliseconds);
  expect(format(date)).toBe(text);
  expect(format(date, "vi_short_for_message")).toBe(besideMessage);
});

test("dates read as people write them", () => {
  expect(formatReadableDate("2024-03-05T00:10:00")).toBe("5 Thg 3, 2024");
  expect(formatReadableDateWithHour("2024-03-05T09:30:00")).toBe("5 Thg 3 2024, 09:30");
  expect(formatReadableDateToText(fromNow(-9 * HOUR))).toBe("Hôm nay");
  expect(formatReadableDateToText(fromNow(-10 * HOUR))).toBe("04/03/2024");
});

test.each([
  [{ startTime: "2024-03-10T08:05:00" }, "Chủ nhật, 10 tháng 3, 2024 lúc 08:05"],
  [{ startTime: "2024-03-11T00:00:00" }, "Thứ 2, 11 tháng 3, 2024 lúc 00:00"],
  [{ startTime: "2024-03-05T09:30:00" }, "Đang diễn ra"],
  [{ startTime: "2024-03-01", endTime: "2024-03-05T09:30:00" }, "Đang diễn ra"],
  [{ startTime: "2024-03-01", endTime: "2024-03-05T09:29:59" }, "Đã kết thúc"],
])("an event with %o: %s", (event, status) => {
  expect(getStatus(event)).toBe(status);
});

test("the user's language tells one thing from several, feeds stay Vietnamese", async () => {
  await loadTexts("en-EN");
  expect(getTimeFromMinute(DAY + 2 * HOUR)).toBe("1 day 2 hours");
  expect(getStatus({ startTime: "2024-03-10T08:05:00" })).toBe("Sunday, 10 March 2024 at 08:05");
  expect(format(now)).toBe("Vừa xong");
  await loadTexts("vi-VI");
});
