import { log } from "../log.ts";
import { withinTime } from "../timing/withinTime.ts";
import { BusinessException, HttpFailure } from "./failures.ts";

/** Clocks of phones are wrong by some minutes. */
const CLOCK_ERROR = 300_000;
/** Whoever waits has waited for the lost answer already. */
const LOOKING = 10_000;

/**
 * Looks for what an earlier try has done on the server, if the first one began at this time. Gives nothing if it hasn't.
 * The server may have refused the next try.
 */
export type Find<Answer> = (since: number, refusal?: BusinessException) => Promise<Answer | undefined>;

/** Neither a refusal nor an answer: the server may have done it. Who has signed out meanwhile waits for nothing. */
export const isLost = (failure: unknown): boolean =>
  failure instanceof HttpFailure && !(failure instanceof BusinessException) && !failure.told;

/** For what may reach the server twice, such as an edit: when its answer gets lost, it is sent once more. */
export async function againIfLost<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  try {
    return await send();
  } catch (failure) {
    if (!isLost(failure)) throw failure;
    return withinTime(send(), LOOKING).catch((reason: unknown) => {
      log("Nobody knows whether it was done:", reason);
      throw failure;
    });
  }
}

/**
 * For changes that must not be made twice, or can't be. When an answer gets lost, it looks whether the server has made the
 * change: at once, and again before the next try. What it finds is the answer.
 *
 * Keep one for as long as the user can try again, such as with the form. The client's request has to leave its failures to
 * the caller, by `shouldHandleException: false`: otherwise the user reads that it failed before anybody has looked.
 *
 * `whenRefused` looks only once the next try is refused, and only once, for what shouldn't be asked without need, such as a
 * sign-in.
 *
 * `refusesTwins` looks also when the first try is refused, for what the server doesn't take twice: browsers send a request
 * again by themselves when its connection breaks, and then hear of the second one alone.
 */
export function once({ whenRefused = false, refusesTwins = false } = {}): <Answer>(
  change: () => Promise<Answer>,
  find: Find<Answer>,
) => Promise<Answer> {
  let since: number | undefined;
  return async (change, find) => {
    const earlier = since;
    const began = Date.now() - CLOCK_ERROR;
    const found = earlier === undefined || whenRefused ? undefined : await find(earlier);
    try {
      const answer = found ?? (await change());
      since = undefined;
      return answer;
    } catch (failure) {
      const wasLost = isLost(failure);
      if (wasLost) since = earlier ?? began;
      const isAgain = earlier !== undefined;
      const refusal = failure instanceof BusinessException && (isAgain || refusesTwins) ? failure : undefined;
      if (!refusal && (!wasLost || whenRefused)) throw failure;
      const done = await withinTime(find(earlier ?? began, refusal), LOOKING).catch((reason: unknown) => {
        log("Nobody knows whether it was done:", reason);
        if (refusal && isAgain) throw reason; // the refusal may say no more than that it was done
      });
      if (done !== undefined || whenRefused) since = undefined;
      if (done === undefined) throw failure;
      return done;
    }
  };
}
