/** Signs that turn the direction of writing from where they stand. No name needs them. */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

/** A name as it shows wherever it stands. */
export const withoutTurns = (name: string): string => name.replaceAll(TURNS, "");

const RIGHT_TO_LEFT = /[\u0590-\u08ff\u200f\ufb1d-\ufdff\ufe70-\ufefc]/;

/**
 * What people have named themselves or their things, as it may stand in a sentence: it turns no word or amount around
 * beside it. Neither the signs for that nor a `<bdi>` can do it alone, since a name can bring signs that end them.
 */
export function isolated(name: string): string {
  const quiet = withoutTurns(name);
  return RIGHT_TO_LEFT.test(quiet) ? `\u2068${quiet}\u2069` : quiet;
}
