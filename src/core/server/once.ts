import { log } from "../log.ts";
import { withinTime } from "../timing/withinTime.ts";
import { BusinessException, HttpFailure } from "./failures.ts";

// When an answer gets lost, nobody knows whether the server has done what it was asked for. What to use for
//
// - an edit, or whatever else may be sent twice: `againIfLost`
// - a change that may not: `once`, which looks at what the server then has
// - something new, such as a comment: `makeOnce`, and `createOnce` for what its author's page shows
// - what only a sign-in could tell, such as a new password: `onceByRefusal`
// - new photos of what is there already: `photosOnce`
// - a deletion: `deleteOnce`, and `deleteThing` for what feeds show
//
// The client's request has to leave its failures to the caller, by `shouldHandleException: false`: otherwise the user reads
// that it failed before anybody has looked.

/** Clocks of phones are wrong by some minutes. */
const CLOCK_ERROR = 300_000;
/** Whoever waits has waited for the lost answer already. */
const LOOKING = 10_000;

/** Neither a refusal nor an answer: the server may have done it. Who has signed out meanwhile waits for nothing. */
export const isLost = (failure: unknown): boolean =>
  failure instanceof HttpFailure && !(failure instanceof BusinessException) && !failure.told;

const tellUnknown = (reason: unknown) => log("Nobody knows whether it was done:", reason);

/** Sends it once more when its answer gets lost. */
export async function againIfLost<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  try {
    return await send();
  } catch (failure) {
    if (!isLost(failure)) throw failure;
    return withinTime(send(), LOOKING).catch((reason: unknown) => {
      tellUnknown(reason);
      throw failure;
    });
  }
}

/** Looks for what a try has done on the server, if the first one began at this time. Gives nothing if none has. */
export type Find<Answer> = (since: number) => Promise<Answer | undefined>;

/**
 * Looks whether the server has made a change when the answer gets lost: at once, and again before the next try. What it
 * finds is the answer. It looks also when the server refuses: browsers send a request again by themselves when its
 * connection breaks, and then hear of the second one alone.
 *
 * Keep one for as long as the user can try again, such as with the form.
 */
export function once(): <Answer>(change: () => Promise<Answer>, find: Find<Answer>) => Promise<Answer> {
  let since: number | undefined;
  return async (change, find) => {
    const isAgain = since !== undefined;
    const began = since ?? Date.now() - CLOCK_ERROR;
    const found = isAgain ? await find(began) : undefined;
    try {
      const answer = found ?? (await change());
      since = undefined;
      return answer;
    } catch (failure) {
      if (!(failure instanceof HttpFailure) || failure.told) throw failure;
      const isRefused = failure instanceof BusinessException;
      if (!isRefused) since = began;
      const done = await withinTime(find(began), LOOKING).catch((reason: unknown) => {
        tellUnknown(reason);
        if (isRefused && isAgain) throw reason; // the refusal may say no more than that it was done
      });
      if (done === undefined) throw failure;
      since = undefined;
      return done;
    }
  };
}
