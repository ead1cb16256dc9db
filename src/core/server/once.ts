import { log } from "../log.ts";
import { withinTime } from "../timing/withinTime.ts";
import { BusinessException, isLost, UnsureException } from "./failures.ts";

// When an answer gets lost, nobody knows whether the server has done what it was asked for.
//
// - What may be sent twice, the request sends once more by itself: see `again` in `http.ts`. There is nothing else to do.
// - For something new, such as a comment, use `makeOnce`, or `createOnce` for what its author's page shows.
// - For any other change that the server takes once, use `once`, which looks at what the server then has.
// - What only a sign-in could tell, such as a new password: `onceByRefusal`.
//
// Whoever looks has to find it for certain, or nothing. Where nobody can tell, the failure is an `UnsureException`, and its
// user reads that it may have been done. What was found by looking is never deleted.
//
// These requests leave their failures to the caller, by `shouldHandleException: false`: otherwise the user reads that it
// failed before anybody has looked.

/** Whoever waits has waited for the lost answer already. */
const LOOKING = 10_000;

/** The server takes the files of an upload session once. */
const SESSION_TAKEN = "invalid-media-upload-session-id";

/** Something is there that may be what a try has done, or else somebody's on another phone. */
export const UNSURE = Symbol("unsure");

interface Look<Answer> {
  /** Gives what was done, as far as that is certain, and nothing if it wasn't. */
  readonly find: () => Promise<Answer | typeof UNSURE | undefined>;
  /**
   * The codes of refusals that may say no more than that it was done before, as "this code is taken" does; or all of them.
   * Browsers send a request again by themselves when its connection breaks, and then hear of the second one alone.
   */
  readonly explainedBy?: readonly string[] | "any refusal";
}

export type Once = <Answer>(change: () => Promise<Answer>, look: Look<Answer>) => Promise<Answer>;

/**
 * Looks whether the server has made a change when the answer gets lost: at once, and again before the next try. Keep one for
 * as long as the user can try again, such as with the form.
 */
export function once(): Once {
  let mayBeDone = false;
  return async (change, { find, explainedBy = [] }) => {
    const isExplained = (failure: unknown) =>
      failure instanceof BusinessException &&
      (explainedBy === "any refusal" || [SESSION_TAKEN, ...explainedBy].includes(failure.errorCode));
    const look = () =>
      withinTime(find(), LOOKING).catch((reason: unknown) => {
        log("Nobody knows whether it was done:", reason);
        throw new UnsureException();
      });
    const ended = <Answer>(answer: Answer): Answer => {
      if (answer !== undefined) mayBeDone = false;
      return answer;
    };

    const before = mayBeDone ? await look() : undefined;
    // Who has read that it may be there, and still wants it, gets it.
    if (before !== undefined && before !== UNSURE) return ended(before);
    try {
      return ended(await change());
    } catch (failure) {
      mayBeDone ||= isLost(failure);
      if (!isLost(failure) && !isExplained(failure)) throw failure;
      const found = await look();
      if (found === undefined) throw failure;
      if (found === UNSURE) throw isLost(failure) ? new UnsureException() : failure;
      return ended(found);
    }
  };
}
