import { expect, test } from "vitest";
import { LETTER } from "./letters.ts";

test.each(["Việt Nam", "Việt Nam".normalize("NFD"), "👨‍👩‍👧‍👦👍🏽🇻🇳🇻🇳🏴󠁧󠁢󠁥󠁮󠁧󠁿1️⃣❤️‍🔥🙏🏻!", "🧑🏽‍🤝‍🧑🏻👩🏿‍🚀", "สวัสดี", "한국어"])(
  "the letters of %s are those that readers see",
  (text) => expect(text.match(LETTER)).toEqual([...new Intl.Segmenter().segment(text)].map(({ segment }) => segment)),
);
