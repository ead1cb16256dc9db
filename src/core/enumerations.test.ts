import { expect, test } from "vitest";
import { accountType, rankAt } from "./enumerations.ts";

test("numbers from outside become what the app knows, or its usual case", () => {
  expect([0, 2, 3, 40].map(rankAt)).toEqual(["FIRST", "THIRD", "DEFAULT", "DEFAULT"]);
  expect([{ userType: 2 }, { userType: 1 }, { userType: null }, undefined].map(accountType)).toEqual([
    "ORG",
    "INDIVIDUAL",
    "INDIVIDUAL",
    "INDIVIDUAL",
  ]);
});
