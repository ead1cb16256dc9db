import { expect, test } from "vitest";
import { toggledMedium, type ChoiceRules } from "./toggledMedium.ts";

const usual: ChoiceRules = { isMultiChoice: true, maxChooseImage: 3, canUnselectLastItem: true };

test.each<[what: string, before: string, tapped: string, after: string, rules?: Partial<ChoiceRules>]>([
  ["the first", "", "a", "a"],
  ["another, in the order of choice", "b", "a", "ba"],
  ["one beyond the limit", "abc", "d", "abc"],
  ["a chosen one, even at the limit", "abc", "b", "ac"],
  ["the last chosen one", "a", "a", ""],
  ["the last one where something stays chosen", "a", "a", "a", { canUnselectLastItem: false }],
  ["another where one alone is chosen", "a", "b", "b", { isMultiChoice: false }],
  ["the same where one alone is chosen", "a", "a", "a", { isMultiChoice: false }],
])("a tap on %s", (_, before, tapped, after, rules) => {
  const selected = before.split("").map((id) => ({ id }));
  // A later page or visit brings the same photo as another object.
  const media = toggledMedium(selected, { id: tapped }, { ...usual, ...rules });
  expect(media.map(({ id }) => id).join("")).toBe(after);
});
