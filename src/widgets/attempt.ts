import { BusinessException } from "../core/failures.ts";
import { showFailure } from "./errorDialogs.tsx";
import { whileLoading } from "./loading.tsx";

/** What a screen says to the server's refusals, by their code. */
export type Refusals = Readonly<Record<string, (errorData: unknown) => void | Promise<void>>>;

/**
 * Does what the server may refuse, under the loading overlay. Refusals that the screen has no words for, and all other
 * failures, show as the general error. Then it gives nothing.
 */
export async function attempt<Result>(
  work: () => Promise<Result>,
  refusals: Refusals = {},
): Promise<Result | undefined> {
  try {
    return await whileLoading(work);
  } catch (failure) {
    if (failure instanceof BusinessException && !failure.told && Object.hasOwn(refusals, failure.errorCode))
      await refusals[failure.errorCode]?.(failure.errorData);
    else showFailure(failure);
    return undefined;
  }
}
