import { logError } from "../log.ts";
import { isLost } from "../server/failures.ts";

interface Switch {
  readonly flip: () => Promise<unknown>;
  /** What the server has; nothing where it doesn't tell. */
  readonly read: () => Promise<boolean | undefined>;
}

/**
 * Turns on or off what the server can only flip, for `lastWish`. Its answer may get lost, browsers send a request twice when
 * the connection breaks, and somebody else may have been quicker. So the server is asked afterwards what it has, and flips it
 * once more if that isn't what its user wants.
 */
export async function flipTo(wanted: boolean, { flip, read }: Switch, isSecond = false): Promise<void> {
  let lost: unknown;
  try {
    await flip();
  } catch (failure) {
    if (!isLost(failure)) throw failure;
    lost = failure;
  }
  const now = await read().catch((failure: unknown) => {
    logError("Nobody knows how a switch stands now", failure);
    return undefined;
  });
  if (now === wanted || (now === undefined && lost === undefined)) return;
  if (now === undefined || isSecond) throw lost ?? new Error("It doesn't stay as it was turned");
  await flipTo(wanted, { flip, read }, true);
}
