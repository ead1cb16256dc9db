/** The beginning of a text that has more letters than may show. */
export function shortened(text: string, most: number, kept = most): string {
  const letters = Array.from(text.normalize());
  return letters.length > most ? `${letters.slice(0, kept).join("")}...` : text;
}
