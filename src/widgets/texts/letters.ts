const EMOJI = /[\p{Emoji_Presentation}\p{Extended_Pictographic}]/u;

/** Whether readers may see fewer letters than a text has signs: a family's faces are one emoji, made of seven. */
const hasComposed = (text: string) => EMOJI.test(text) || /\p{M}/u.test(text);

/** The beginning of a text, in letters as readers count them. */
export function firstLetters(text: string, count: number): string {
  const beginning = text.slice(0, count);
  if (beginning === text || !hasComposed(beginning)) return beginning;
  let left = count;
  for (const { index } of new Intl.Segmenter().segment(text)) if (left-- === 0) return text.slice(0, index);
  return text;
}

/** The parts of a word that stay together: a line may end between two emoji. */
export function unbrokenParts(word: string): string[] {
  if (!EMOJI.test(word)) return [word];
  const parts: string[] = [];
  let followsEmoji = false;
  for (const { segment } of new Intl.Segmenter().segment(word)) {
    const isEmoji = EMOJI.test(segment);
    if (parts.length === 0 || (isEmoji && followsEmoji)) parts.push(segment);
    else parts.push(parts.pop() + segment);
    followsEmoji = isEmoji;
  }
  return parts;
}
