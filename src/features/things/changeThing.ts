import { answerFailure } from "../../widgets/dialogs/attempt.ts";
import { whileLoading } from "../../widgets/dialogs/loading.tsx";
import { isGone, whenGone, type Thing } from "./gone.ts";

/**
 * Has the server do something with what people show each other. Whether it was done: if not, the user knows, by `refused`
 * unless the thing is gone.
 */
export async function changeThing(thing: Thing, change: () => Promise<unknown>, refused: () => void): Promise<boolean> {
  try {
    await whileLoading(change);
    return true;
  } catch (failure) {
    await answerFailure(failure, isGone(thing.kind, failure) ? whenGone(thing) : refused);
    return false;
  }
}
