import { answerFailure, type Refusals } from "../../widgets/dialogs/attempt.ts";
import { whileLoading } from "../../widgets/dialogs/loading.tsx";
import { whenGone, type Thing } from "./gone.ts";

/**
 * Has the server do something with what people show each other. Whether it was done: if not, the user knows, by `refused`
 * unless the thing is gone or `refusals` know better.
 */
export async function changeThing(
  thing: Thing,
  change: () => Promise<unknown>,
  refused: () => void,
  refusals: Refusals = {},
): Promise<boolean> {
  try {
    await whileLoading(change);
    return true;
  } catch (failure) {
    await answerFailure(failure, { ...whenGone(thing), ...refusals }, refused);
    return false;
  }
}
