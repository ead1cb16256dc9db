import { expect, test } from "vitest";
import { findWords } from "./highlights.ts";

/** The text with what stands out in brackets. */
const marked = (text: string, ...words: readonly string[]) =>
  findWords(text, words)
    .map((part) => (part.isFound ? `[${part.text}]` : part.text))
    .join("");

test.each([
  { text: "Sách và sách cũ", words: ["sách"], shows: "[Sách] và [sách] cũ" },
  { text: "cho em vở", words: ["vở", "em"], shows: "cho [em] [vở]" },
  { text: "áo ấm, ao cá", words: ["ao"], shows: "áo ấm, [ao] cá" },
  { text: "thuốc, thu, thuốc", words: ["thu", "thuốc"], shows: "[thuốc], [thu], [thuốc]" },
  { text: "a|b 1|0 2", words: ["", "1", "0"], shows: "a|b [1]|[0] 2" },
  { text: "İİ lan", words: ["LAN"], shows: "İİ [lan]" },
  { text: "1 | 2", words: [], shows: "1 | 2" },
  { text: "", words: ["a"], shows: "" },
])("$words in '$text' stand out, and no letter changes", ({ text, words, shows }) => {
  expect(marked(text, ...words)).toBe(shows);
});
