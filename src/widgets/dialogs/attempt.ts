import { navigator, type Route } from "../../core/navigation/navigator.ts";
import { BusinessException, isLost, UnsureException } from "../../core/server/failures.ts";
import { lookAgainOnceBack } from "../../core/state/lookAgain.ts";
import { t } from "../../core/texts.ts";
import { askToRetry, showFailure, type About, type OwnWords } from "./errorDialogs.tsx";
import { isAskedTwice, whileLoading } from "./loading.tsx";
import { showToastErrorMessage } from "./messages.tsx";
import { tellMayHaveArrived } from "./unsure.tsx";

type Answer = (errorData: unknown) => void | Promise<void>;

/** What a screen says to the server's refusals, by their code, and to all `others`. */
export type Refusals = Readonly<Record<string, Answer>>;

function answerTo(refusals: Refusals | Answer, code: string): Answer | undefined {
  if (typeof refusals === "function") return refusals;
  return Object.hasOwn(refusals, code) ? refusals[code] : refusals.others;
}

/**
 * Tells the user why something failed: as the screen answers that refusal, in its words for all else, or as the general error.
 * Where the answer got lost it may be done: words that say otherwise don't show, and what is open looks again.
 */
export async function answerFailure(
  failure: unknown,
  refusals: Refusals | Answer = {},
  words?: OwnWords,
): Promise<void> {
  const refusal = failure instanceof BusinessException && !failure.told ? failure : undefined;
  const answer = refusal && answerTo(refusals, refusal.errorCode);
  if (isLost(failure)) lookAgainOnceBack();
  if (answer) await answer(refusal.errorData);
  else showFailure(failure, typeof words === "string" && isLost(failure) ? undefined : words);
}

/** Tells of a failure to whoever has gone on to something else, which it isn't about. */
function tellOfEarlier(failure: unknown): void {
  if (isLost(failure)) lookAgainOnceBack();
  if (failure instanceof UnsureException) tellMayHaveArrived(failure.look, t("error.earlier-may-have-arrived"));
  else showFailure(failure, t("error.earlier-may-have-failed"));
}

/** `answerFailure` for work that began on a page which its user may have left since. */
export async function answerFailureOf(
  page: Route | undefined,
  failure: unknown,
  refusals?: Refusals | Answer,
  words?: OwnWords,
): Promise<void> {
  const isElsewhere = navigator.topPage !== page;
  const isRefused = failure instanceof BusinessException;
  if (isElsewhere && !isRefused && (!words || isLost(failure))) return tellOfEarlier(failure);
  // It stands beside the reason, which speaks of no name or place, and may be told to a page that is closed.
  if (isElsewhere && isRefused && !failure.told) showToastErrorMessage(t("error.earlier-refused"));
  await answerFailure(failure, refusals, words);
}

/**
 * For a small change, which shows already and keeps nobody waiting: gives nothing when it fails, after its user was told,
 * wherever they are by then.
 */
export async function accepted<Result>(
  change: Promise<Result>,
  refusals?: Refusals | Answer,
  words?: OwnWords,
): Promise<Result | undefined> {
  const { topPage } = navigator;
  try {
    return await change;
  } catch (failure) {
    await answerFailureOf(topPage, failure, refusals, words);
    return undefined;
  }
}

/**
 * A function, or one with what it is given, by which the same is known. Who has stopped waiting for it and asks for the same
 * again goes on waiting; anything else is done at once.
 */
export type Work<Result, Given extends readonly unknown[]> =
  | (() => Promise<Result>)
  | readonly [does: (...given: Given) => Promise<Result>, ...given: Given];

async function perform<Result, Given extends readonly unknown[]>(
  work: Work<Result, Given>,
  refusals?: Refusals | Answer,
  words?: OwnWords,
): Promise<{ readonly answer: Result } | undefined> {
  if (isAskedTwice(work)) return undefined;
  const { topPage } = navigator;
  const does = () => {
    if (typeof work === "function") return work();
    const [change, ...given] = work;
    return change(...given);
  };
  try {
    return { answer: await whileLoading(does, work) };
  } catch (failure) {
    await answerFailureOf(topPage, failure, refusals, words);
    return undefined;
  }
}

/**
 * Does what the server may refuse, under the loading overlay. Refusals that the screen has no answer to, and all other
 * failures, show in its `words`, or else as the general error. Then it gives nothing. One answer can speak for all refusals.
 */
export const attempt = async <Result, Given extends readonly unknown[]>(
  ...asked: Parameters<typeof perform<Result, Given>>
): Promise<Result | undefined> => (await perform(...asked))?.answer;

/** The same for what gives nothing: whether it was done. */
export const isDone = async <Given extends readonly unknown[]>(
  ...asked: Parameters<typeof perform<unknown, Given>>
): Promise<boolean> => (await perform(...asked)) !== undefined;

/**
 * The same for what would be lost with it, such as chosen photos: when the network or the server fails, the user can have
 * it done once more. `unsure` is what they are shown where it may have arrived.
 */
export async function attemptAgain<Result>(
  work: () => Promise<Result>,
  refusals: Refusals | Answer = {},
  unsure?: About,
): Promise<Result | undefined> {
  const { topPage } = navigator;
  try {
    return await whileLoading(work);
  } catch (failure) {
    if (!(failure instanceof BusinessException)) {
      const triesAgain = await askToRetry(failure, navigator.topPage !== topPage, unsure);
      return triesAgain ? attemptAgain(work, refusals, unsure) : undefined;
    }
    await answerFailure(failure, refusals);
    return undefined;
  }
}
