import { afterEach, expect, test, vi } from "vitest";
import { formatServerDate } from "../../core/formats/dates.ts";
import { rangeError } from "./dateRange.ts";

afterEach(() => void vi.useRealTimers());

test.each([
  ["2024-03-01T23:59:00", "2024-05-29", undefined],
  ["2024-03-01", "2024-05-30", "90 ngày"],
  ["2024-06-15T20:00:00", "2024-06-15", undefined],
  ["2024-06-14", "2024-06-13", "Ngày bắt đầu"],
  ["2024-06-14", "2024-06-15T23:00:00", undefined],
  ["2024-06-14", "2024-06-16", "sau hôm nay"],
  [undefined, "2024-06-15", "ngày bắt đầu và"],
])("from %s to %s, whatever the hour", (from, to, error) => {
  vi.useFakeTimers({ now: formatServerDate("2024-06-15T09:00:00") });
  const found = rangeError(from === undefined ? undefined : formatServerDate(from), formatServerDate(to));
  if (error) expect(found).toContain(error);
  else expect(found).toBeUndefined();
});
