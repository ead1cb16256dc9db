import { expect, test } from "vitest";
import { firstLetters, LETTER } from "./letters.ts";
import { shortened } from "./shortened.ts";

test.each(["Việt Nam", "Việt Nam".normalize("NFD"), "👨‍👩‍👧‍👦👍🏽🇻🇳🇻🇳🏴󠁧󠁢󠁥󠁮󠁧󠁿1️⃣❤️‍🔥🙏🏻!", "🧑🏽‍🤝‍🧑🏻👩🏿‍🚀", "สวัสดี", "한국어"])(
  "the letters of %s are those that readers see",
  (text) => expect(text.match(LETTER)).toEqual([...new Intl.Segmenter().segment(text)].map(({ segment }) => segment)),
);

test.each([
  ["abc😀 def", 4, "abc😀"],
  ["𝓛𝓪𝓷 𝓝𝓰𝓾𝔂𝓮̂̃𝓷", 8, "𝓛𝓪𝓷 𝓝𝓰𝓾𝔂"],
  ["abc❤️ def", 4, "abc❤️"],
  ["ab🇻🇳c", 3, "ab🇻🇳"],
  ["❤️👨‍👩‍👧 x", 2, "❤️👨‍👩‍👧"],
])("the beginning of %s in %i letters has whole ones alone", (text, count, beginning) => {
  expect(firstLetters(text, count)).toBe(beginning);
  expect(shortened(text, count)).toBe(`${beginning}...`);
});

test("a text with no more letters than may show stays as it is", () => {
  expect(shortened("Đội 👨‍👩‍👧", 5)).toBe("Đội 👨‍👩‍👧");
  expect(shortened("Nguyễn".normalize("NFD"), 6)).toBe("Nguyễn".normalize("NFD"));
  expect(shortened("Nguyễn Thị Lan", 13, 6)).toBe("Nguyễn...");
});
