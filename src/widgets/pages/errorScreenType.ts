import { NetworkException, saysGone } from "../../core/server/failures.ts";

export type ErrorScreenType = "NO_INTERNET" | "SERVER_ERROR" | "NOT_FOUND";

function typeOf(failure: unknown): ErrorScreenType | undefined {
  if (failure === undefined) return undefined;
  if (failure instanceof NetworkException) return "NO_INTERNET";
  return saysGone(failure) ? "NOT_FOUND" : "SERVER_ERROR";
}

/** Which error page tells of what was caught. Of several, a missing connection counts most, then a server in trouble. */
export function errorScreenType(...failures: readonly unknown[]): ErrorScreenType | undefined {
  const types = failures.map(typeOf);
  return (["NO_INTERNET", "SERVER_ERROR", "NOT_FOUND"] as const).find((type) => types.includes(type));
}
