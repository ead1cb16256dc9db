import { firstLetters } from "./letters.ts";

/** The beginning of a text that has more letters than may show. */
export function shortened(text: string, most: number, kept = most): string {
  const composed = text.normalize();
  return firstLetters(composed, most) === composed ? text : `${firstLetters(composed, kept)}...`;
}
