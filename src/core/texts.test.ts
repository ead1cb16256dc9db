import { expect, test } from "vitest";
import { t } from "./texts.ts";

test("a name that runs the other way turns nothing around beside it", () => {
  expect(t("post-menu.follow", "Mai")).toMatch(/ Mai$/);
  expect(t("post-menu.follow", "نور")).toMatch(/ \u2068نور\u2069$/);
  // The second sign would keep whatever holds the first one open to the end of the line.
  expect(t("post-menu.follow", "\u202E\u2066Mai")).toMatch(/ Mai$/);
});
