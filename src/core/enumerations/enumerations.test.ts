import { expect, test } from "vitest";
import { accountType, toReportTopic } from "./accounts.ts";
import { rankAt, toDonateTargetEnumType } from "./campaigns.ts";

test("words and numbers from outside become what the app knows, or its usual case", () => {
  expect(["PAUSE", "on_going", " ON_GOING", "", null].map(toDonateTargetEnumType)).toEqual([
    "PAUSE",
    ...Array<undefined>(4).fill(undefined),
  ]);
  expect(["1", "4", "5", "01", ""].map(toReportTopic)).toEqual([
    "REPORT_ERROR",
    "SUGGEST_COOPERATION",
    "OTHER",
    "OTHER",
    "OTHER",
  ]);
  expect([0, 2, 3, 40].map(rankAt)).toEqual(["FIRST", "THIRD", "DEFAULT", "DEFAULT"]);
  expect([{ userType: 2 }, { userType: 1 }, { userType: null }, undefined].map(accountType)).toEqual([
    "ORG",
    "INDIVIDUAL",
    "INDIVIDUAL",
    "INDIVIDUAL",
  ]);
});
