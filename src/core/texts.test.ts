import { expect, test } from "vitest";
import { t } from "./texts.ts";

test("a name whose letters run the other way is kept apart from the words around it", () => {
  expect(t("post-menu.follow", "Mai")).toMatch(/ Mai$/);
  for (const name of ["Mai \u202Eoàl", "نور"]) expect(t("post-menu.follow", name)).toContain(`\u2068${name}\u2069`);
});
