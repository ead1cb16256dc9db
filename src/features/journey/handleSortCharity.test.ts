import { expect, test } from "vitest";
import { handleSortCharity } from "./handleSortCharity.ts";

const stop = (id: string, startDate?: string, createdDate?: string) => ({ id, startDate, createdDate });

const stops = [
  stop("undated"),
  stop("third day", "2024-03-03T08:00:00", "2024-01-01T00:00:00"),
  stop("first day, written later", "2024-03-01T06:00:00", "2024-02-02T00:00:00"),
  stop("second day by its writing", undefined, "2024-03-02T12:00:00"),
  stop("first day, written first", "2024-03-01T22:00:00", "2024-02-01T00:00:00"),
];

test("stops are sorted by day, then by when they were written, whatever order they come in", () => {
  const sorted = [
    "first day, written first",
    "first day, written later",
    "second day by its writing",
    "third day",
    "undated",
  ];
  for (let turn = 0; turn < stops.length; turn++) {
    const turned = [...stops.slice(turn), ...stops.slice(0, turn)];
    expect(handleSortCharity(turned).map(({ id }) => id)).toEqual(sorted);
  }
  expect(stops[0]?.id).toBe("undated");
});
