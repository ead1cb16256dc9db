let current: AbortSignal | undefined;

/** Tells the requests that `work` begins, before it first waits for something, when their asker has ended. */
export function askedBy<Result>(asker: AbortSignal, work: () => Result): Result {
  const before = current;
  current = asker;
  try {
    return work();
  } finally {
    current = before;
  }
}

/** Ends when nobody waits any more for what is being asked now. */
export const askerEnds = (): AbortSignal | undefined => current;
