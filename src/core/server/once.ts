import { log } from "../log.ts";
import { lookAgainOnceBack } from "../state/lookAgain.ts";
import { withinTime } from "../timing/withinTime.ts";
import { BusinessException, isLost, NetworkException, saysGone, UnsureException } from "./failures.ts";

// When an answer gets lost, nobody knows whether the server has done what it was asked for.
//
// - What may be sent twice, the request sends once more by itself: see `again` in `http.ts`. There is nothing else to do.
// - For something new, such as a comment, use `makeOnce` in `features/things`.
// - For any other change that the server takes once, use `once`, which looks at what the server then has.
// - For what the server can only flip: `flipTo`.
// - What only a sign-in could tell, such as a new password: `onceByRefusal`.
//
// Whoever looks has to find it for certain, or nothing. Where something new may be there all the same, or still come from a
// slow server, the failure is an `UnsureException`: its user reads that, and is led to where it shows; lists and reports that
// are open look again by themselves. What was found is edited where its author has changed something since, and never deleted.
// They decide where only its words tell it, as another phone may have said the same.

/** Whoever waits has waited for the lost answer already. */
const LOOKING = 10_000;

/** The server takes the files of an upload session once. */
const SESSION_TAKEN = "invalid-media-upload-session-id";

/** From when to when a request was on its way, by the phone's clock. */
export interface Sent {
  readonly began: number;
  readonly ended: number;
}

export interface Look<Answer> {
  /** Gives what was done, and nothing if it wasn't. Fails where it can't tell, or where all that it is about is gone. */
  readonly find: (sent: Sent) => Promise<Answer | undefined>;
  /**
   * The codes of refusals that may say no more than that it was done before, as "this code is taken" does; or all of them.
   * Browsers send a request again by themselves when its connection breaks, and then hear of the second one alone.
   */
  readonly explainedBy?: readonly string[] | "any refusal" | undefined;
  /** What there could be two of. Anything else can just be tried again, when nobody could look. */
  readonly isNew?: boolean;
  /** Opens the page where its user sees whether it is there, if that isn't the one that they are on. */
  readonly look?: (() => void) | undefined;
}

export type Once = <Answer>(change: () => Promise<Answer>, look: Look<Answer>) => Promise<Answer>;

/**
 * Looks whether the server has made a change when the answer gets lost: at once, and again before the next try. Keep one for
 * as long as the user can try the same again, such as with the form. `lost` is a try from before.
 */
export function once(lost?: Sent): Once {
  return async (change, { find, explainedBy = [], isNew = false, look }) => {
    const isExplained = (failure: unknown) =>
      failure instanceof BusinessException &&
      (explainedBy === "any refusal" || [SESSION_TAKEN, ...explainedBy].includes(failure.errorCode));
    const unsure = (reason: unknown) => {
      log("Nobody knows whether it was done:", reason);
      lookAgainOnceBack();
      return isNew ? new UnsureException(look) : new NetworkException("Nobody could look", false, true);
    };
    const isClear = (reason: unknown) => saysGone(reason) || reason instanceof UnsureException;
    const findNow = (sent: Sent) =>
      withinTime(find(sent), LOOKING).catch((reason) => Promise.reject(isClear(reason) ? reason : unsure(reason)));

    let answer = lost && (await findNow(lost));
    const began = Date.now();
    try {
      answer ??= await change();
    } catch (failure) {
      const sent = { began, ended: Date.now() };
      lost = isLost(failure) ? sent : undefined;
      if (lost) lookAgainOnceBack(); // others may have made something as well
      if (!isLost(failure) && !isExplained(failure)) throw failure;
      answer = await findNow(sent);
      if (answer === undefined) throw isNew && isLost(failure) ? unsure(failure) : failure;
    }
    if (answer !== undefined) lost = undefined;
    return answer;
  };
}
