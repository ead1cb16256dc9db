/** The last of each kind that is under way. */
const turns = new Map<string, Promise<void>>();

/**
 * Begins something only when the last of its kind has ended, however it did. So does a save that reads what is there before
 * its own request does: what this phone has saved just before would else seem to be another phone's.
 */
export function inTurn<Result>(kind: string, work: () => Promise<Result>): Promise<Result> {
  const result = (turns.get(kind) ?? Promise.resolve()).then(work);
  const end = () => {
    if (turns.get(kind) === ended) turns.delete(kind);
  };
  const ended: Promise<void> = result.then(end, end);
  turns.set(kind, ended);
  return result;
}
