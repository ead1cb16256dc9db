/** What only developers read. Left out of the app that users get; never pass bodies, tokens or codes. */
export function log(...parts: readonly unknown[]): void {
  if (import.meta.env.DEV) console.debug(...parts);
}

/** What should not have happened: kept in every build, so that a user's device can tell what went wrong. */
export function logError(what: string, failure: unknown): void {
  console.warn(`${what}: ${failure instanceof Error ? failure.message : String(failure)}`);
}
