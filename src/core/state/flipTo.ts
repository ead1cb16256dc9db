import { logError } from "../log.ts";
import { isLost } from "../server/failures.ts";

/** So many milliseconds at most until it is turned once more. */
const LONGEST_PAUSE = 3000;

interface Switch {
  readonly flip: () => Promise<unknown>;
  /** What the server has; nothing where it doesn't tell. */
  readonly read: () => Promise<boolean | undefined>;
}

/**
 * Turns on or off what the server can only flip, for `lastWish`. Somebody else may have been quicker, its answer may get lost,
 * and browsers send a request twice when the connection breaks. So the server is asked before and afterwards what it has, and
 * flips it once more if that isn't what its user wants.
 */
export async function flipTo(wanted: boolean, { flip, read }: Switch): Promise<void> {
  const readNow = () =>
    read().catch((failure: unknown) => {
      logError("Nobody knows how a switch stands now", failure);
      return undefined;
    });
  let now = await readNow();
  for (let flips = 0; now !== wanted; flips++) {
    if (flips === 2) throw new Error("It doesn't stay as it was turned");
    if (flips === 1) {
      // Two phones that turn it at the same moment would go on undoing what the other one does.
      await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST_PAUSE));
      now = await readNow();
      if (now === wanted) return;
    }
    let lost: unknown;
    try {
      await flip();
    } catch (failure) {
      if (!isLost(failure)) throw failure;
      lost = failure;
    }
    now = await readNow();
    if (now !== undefined) continue;
    if (lost !== undefined) throw lost;
    return;
  }
}
