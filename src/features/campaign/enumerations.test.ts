import { expect, test } from "vitest";
import { toDonateTargetEnumType } from "./enumerations.ts";

test("a campaign's state is one that the app knows, or none", () => {
  expect(["PAUSE", "on_going", " ON_GOING", "", null].map(toDonateTargetEnumType)).toEqual([
    "PAUSE",
    ...Array<undefined>(4).fill(undefined),
  ]);
});
