/** A run of a user's text; one with a target is a web address. */
export interface TextSegment {
  readonly text: string;
  readonly target?: string;
}

const WEB_ADDRESS = /https?:\/\/[a-z0-9]+([-.][a-z0-9]+)*(:[0-9]{1,6})?(\/[^\s]*)?([?][^\s]*)?([#][^\s]*)?/giu;

/** What ends the sentence, or a quotation in it, belongs to no address. */
const SENTENCE_END = /[.,;:!?…"'”’»]+$/u;

function withoutSentenceEnd(address: string): string {
  const bare = address.replace(SENTENCE_END, "");
  const isInBrackets = bare.endsWith(")") && !bare.includes("(");
  return isInBrackets ? withoutSentenceEnd(bare.slice(0, -1)) : bare;
}

/** Splits a text into web addresses and what stands between them. */
export function parseText(text: string | null | undefined): TextSegment[] {
  const segments: TextSegment[] = [];
  let position = 0;
  for (const { 0: found, index } of (text ?? "").matchAll(WEB_ADDRESS)) {
    const address = withoutSentenceEnd(found);
    if (position < index) segments.push({ text: text!.slice(position, index) });
    segments.push({ text: address, target: address });
    position = index + address.length;
  }
  if (text && position < text.length) segments.push({ text: text.slice(position) });
  return segments;
}

/** The beginning of a text. An address that is cut keeps its whole target. */
export function cutSegments(segments: readonly TextSegment[], length: number): TextSegment[] {
  let left = length;
  return segments.flatMap((segment) => {
    const text = segment.text.slice(0, Math.max(left, 0));
    left -= segment.text.length;
    return text ? [{ ...segment, text }] : [];
  });
}
