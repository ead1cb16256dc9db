/** A part of a text, which stands out or doesn't. */
export interface TextPart {
  readonly text: string;
  readonly isFound: boolean;
}

/** In small letters, each in its place: of a few capitals, the small letter is longer. */
const lowered = (text: string) =>
  text.toLowerCase().length === text.length
    ? text.toLowerCase()
    : text.replace(/./gsu, (letter) => (letter.toLowerCase().length === letter.length ? letter.toLowerCase() : letter));

/** Cuts a text where the words occur in it, in whatever case. Of words that overlap, the longest counts. */
export function findWords(text: string, words: readonly string[]): TextPart[] {
  const searched = lowered(text);
  const isFound = Array.from({ length: text.length }, () => false);
  for (const word of words.map(lowered).toSorted((a, b) => b.length - a.length)) {
    if (!word) continue;
    let at = searched.indexOf(word);
    while (at >= 0) {
      const end = at + word.length;
      const isFree = !isFound.slice(at, end).includes(true);
      if (isFree) isFound.fill(true, at, end);
      at = searched.indexOf(word, isFree ? end : at + 1);
    }
  }

  const parts: TextPart[] = [];
  let start = 0;
  for (let end = 1; end <= text.length; end++) {
    if (end < text.length && isFound[end] === isFound[start]) continue;
    parts.push({ text: text.slice(start, end), isFound: isFound[start]! });
    start = end;
  }
  return parts;
}
