import { expect, test } from "vitest";
import { coverTimes } from "./VideoCovers.ts";

test.each([
  { length: 65_000, count: 16, last: 64_995 },
  { length: 90_000, count: 15, last: 84_000 },
  { length: 10, count: 10, last: 9 },
  { length: 0, count: 1, last: 0 },
])("a video of $length ms has $count pictures to choose from", ({ length, count, last }) => {
  const times = coverTimes(length);
  expect(times).toHaveLength(count);
  expect([times[0], times.at(-1)]).toEqual([0, last]);
});
