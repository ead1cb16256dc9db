/** What only developers read. Left out of the app that users get; never pass bodies, tokens or codes. */
export function log(...parts: readonly unknown[]): void {
  if (import.meta.env.DEV) console.debug(...parts);
}

/** What should not have happened: kept in every build, so that a user's device can tell what went wrong. */
export function logError(what: string, failure: unknown): void {
  console.warn(`${what}: ${reasonOf(failure)}`);
}

function reasonOf(failure: unknown): string {
  if (!(failure instanceof Error)) return String(failure);
  // What doesn't parse would be quoted here, and it may be an answer with tokens.
  return failure instanceof SyntaxError ? failure.name : failure.message;
}
