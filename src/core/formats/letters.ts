const EMOJI = /[\p{Emoji_Presentation}\p{Extended_Pictographic}]/u;

/**
 * A letter as readers see it: with its marks, and an emoji with all that it is made of. `Intl.Segmenter` knows a few more
 * scripts, but the first one takes a slow phone a fifth of a second, in the middle of scrolling.
 */
export const LETTER =
  /(?:\p{RI}\p{RI}|\P{M})(?:\u200D\p{Extended_Pictographic}|[\u200D\u200C\p{M}\p{Emoji_Modifier}\u{E0020}-\u{E007F}])*|\p{M}+/gu;

/**
 * Whether readers may see fewer letters than a text has signs: a family's faces are one emoji, and each letter of the fancy
 * alphabets in which some write their names has two. A text that was cut may end with the first of them.
 */
const hasComposed = (text: string) => /[\p{M}\p{Cs}\u200D\u{10000}-\u{10FFFF}]/u.test(text);

/** The beginning of a text, in letters as readers count them. */
export function firstLetters(text: string, count: number): string {
  const beginning = text.slice(0, count);
  if (beginning === text || !hasComposed(text.slice(0, count + 1))) return beginning;
  let left = count;
  for (const { index } of text.matchAll(LETTER)) if (left-- === 0) return text.slice(0, index);
  return text;
}

/** The parts of a word that stay together: a line may end between two emoji. */
export function unbrokenParts(word: string): string[] {
  if (!EMOJI.test(word)) return [word];
  const parts: string[] = [];
  let followsEmoji = false;
  for (const [segment] of word.matchAll(LETTER)) {
    const isEmoji = EMOJI.test(segment);
    if (parts.length === 0 || (isEmoji && followsEmoji)) parts.push(segment);
    else parts.push(parts.pop() + segment);
    followsEmoji = isEmoji;
  }
  return parts;
}
