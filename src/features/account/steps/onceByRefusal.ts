import { BusinessException, isLost } from "../../../core/server/failures.ts";

/**
 * `once` for what nobody can look for without harm, as by a sign-in. When an answer got lost and the server refuses the next
 * try, that may say no more than that it was done: only then `find` finds out, a single time.
 */
export function onceByRefusal(): <Answer>(
  change: () => Promise<Answer>,
  find: (refusal: BusinessException) => Promise<Answer | undefined>,
) => Promise<Answer> {
  let wasLost = false;
  return async (change, find) => {
    const isAgain = wasLost;
    try {
      const answer = await change();
      wasLost = false;
      return answer;
    } catch (failure) {
      wasLost ||= isLost(failure);
      if (!isAgain || !(failure instanceof BusinessException)) throw failure;
      const done = await find(failure);
      wasLost = false;
      if (done === undefined) throw failure;
      return done;
    }
  };
}
