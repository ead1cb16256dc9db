import { LETTER } from "../../core/formats/letters.ts";

/** Widths are fractions of pixels, which a line can round up. */
const SLACK = 1;

/** Vietnamese words are short: only an address or the like is cut inside. */
const LONG_WORD = 12;

/** The last place of a rising list that fits, -1 when none does. */
function lastThatFits(count: number, fits: (index: number) => boolean): number {
  let [low, high] = [0, count];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (fits(middle)) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}

/** How wide a label is in the look of the box. */
function widthOf(label: string, box: HTMLElement): number {
  const drawn = document.createElement("span");
  drawn.className = "absolute whitespace-nowrap";
  drawn.textContent = label;
  box.append(drawn);
  const { width } = drawn.getBoundingClientRect();
  drawn.remove();
  return Math.ceil(width);
}

/**
 * How much of a text fits into the box when a label has to stand behind it, in the last line that shows. Most texts fit
 * whole, which costs nothing to find out.
 */
export function findCut(box: HTMLElement, text: Text, label: string): number {
  const overflows = box.scrollHeight - box.clientHeight > 4;
  if (!overflows) return text.length;

  const { right, bottom } = box.getBoundingClientRect();
  const end = right - widthOf(label, box) - SLACK;
  const range = document.createRange();
  const fits = (from: number, to: number) => {
    range.setStart(text, from);
    range.setEnd(text, to);
    const last = [...range.getClientRects()].at(-1);
    if (!last) return true;
    const lineBelowShows = last.bottom + last.height / 2 < bottom;
    return last.bottom <= bottom + last.height / 2 && (lineBelowShows || last.right <= end);
  };

  const words = [...text.data.matchAll(/\S+/g)];
  const endOf = (word: RegExpExecArray) => word.index + word[0].length;
  const last = lastThatFits(words.length, (index) => fits(words[index]!.index, endOf(words[index]!)));
  const next = words[last + 1];
  if (next && next[0].length > LONG_WORD) {
    const letters = [...next[0].matchAll(LETTER)].map((letter) => next.index + letter.index);
    const lastLetter = lastThatFits(letters.length - 1, (index) => fits(letters[index]!, letters[index + 1]!));
    if (lastLetter >= 0) return letters[lastLetter + 1]!;
  }
  const lastWord = words[last];
  // The label begins with three dots of its own.
  return lastWord ? endOf(lastWord) - /[.…]*$/.exec(lastWord[0])![0].length : 0;
}
