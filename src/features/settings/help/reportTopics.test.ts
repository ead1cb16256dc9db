import { expect, test } from "vitest";
import { toReportTopic } from "./reportTopics.ts";

test("a topic that the app doesn't know is any other", () => {
  expect(["1", "4", "5", "01", ""].map(toReportTopic)).toEqual([
    "REPORT_ERROR",
    "SUGGEST_COOPERATION",
    "OTHER",
    "OTHER",
    "OTHER",
  ]);
});
