import { expect, test } from "vitest";
import { breakListTime, checkDaysBetweenTwoDates, formatDate, formatServerDate, weekday } from "./dates.ts";

// Times are Vietnam's wherever the phone is: run with TZ=America/New_York to see.
test.each([
  ["2024-03-05T00:30:00", "2024-03-04T17:30:00.000Z"],
  ["2024-03-05T09:30:15.123456", "2024-03-05T02:30:15.000Z"],
  ["2024-03-05 09:30", "2024-03-05T02:30:00.000Z"],
  ["2024-03-05T09:30:15.123Z", "2024-03-05T02:30:15.000Z"], // also where it names another zone
  ["2024-03-05", "2024-03-04T17:00:00.000Z"],
])("the server's %s is the moment %s", (text, moment) => {
  expect(formatServerDate(text).toISOString()).toBe(moment);
});

test.each(["", "05/03/2024", "2024-3-5", "hôm nay!!!"])("%j is no date", (text) => {
  expect(() => formatServerDate(text)).toThrow("Not a date");
});

test("a moment shows as a clock in Vietnam would", () => {
  const justAfterMidnight = new Date("2024-03-03T17:05:09Z");
  expect(formatDate(justAfterMidnight, "d/M dd/MM/yyyy HH:mm:ss")).toBe("4/3 04/03/2024 00:05:09");
  expect(weekday(justAfterMidnight)).toBe(1);
});

test("headings stand where a day begins", () => {
  const onDays = (...days: number[]) => days.map((day, hour) => `2024-03-0${day}T2${hour}:00:00`);
  expect(breakListTime([])).toEqual([]);
  expect(breakListTime(onDays(1, 1, 1))).toEqual([0]);
  expect(breakListTime(onDays(1, 1, 2, 1))).toEqual([0, 2, 3]);
  expect(breakListTime(["2024-03-01T23:59:59", "2024-03-02T00:00:00"])).toEqual([0, 1]);
});

test("only whole days count between two dates", () => {
  const day = (text: string) => formatServerDate(text);
  expect(checkDaysBetweenTwoDates(day("2024-03-05T10:00:00"), day("2024-03-03T10:00:01"))).toBe(1);
  expect(checkDaysBetweenTwoDates(day("2024-03-03T10:00:01"), day("2024-03-05T10:00:00"))).toBe(-1);
  expect(checkDaysBetweenTwoDates(day("2024-03-03T10:00:01"), day("2024-03-03T20:00:00"))).toBe(0);
});
