import { expect, test } from "vitest";
import { filterQuery } from "./followedFilter.ts";

test.each([
  [[], {}],
  [["HAPPENING"], { filter: 1 }],
  [["WILL_PARTICIPATE", "UPCOMING"], { filter: 2, status: "WILL_PARTICIPATE" }],
  [["UPCOMING", "FOLLOW", "HAPPENING"], { status: "FOLLOW" }],
  [["FOLLOW", "WILL_PARTICIPATE"], {}],
] as const)("%j asks for %j", (filters, query) => {
  expect(filterQuery(filters)).toEqual(query);
});
