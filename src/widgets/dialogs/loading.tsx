import { navigator, type Route } from "../../core/navigation/navigator.ts";
import { isLost, OutdatedException } from "../../core/server/failures.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { answerLost, askedTwice, isSame, refusedLate } from "../../core/state/Form.ts";
import { t } from "../../core/texts.ts";
import { LoadingScreen } from "./LoadingScreen.tsx";
import { announce, showErrorMessage, showSuccessMessage, showWarningMessage } from "./messages.tsx";
import { rememberMayHaveArrived } from "./unsure.tsx";

/** So many milliseconds its user waits before they may go on with something else. */
export const PATIENCE = 5000;

interface UnderWay {
  readonly what: unknown;
  /** The one that waits for it. */
  readonly page: Route | undefined;
  isLeft: boolean;
}

const waiting: UnderWay[] = [];
let overlay: Route | undefined;

/** Pages whose user no longer waits, and was promised to be told what comes of it. */
const promised = new WeakSet<Route>();

/** Tells that something has come to its end, however it did. */
const ended = new Broadcast<void>();

/** Tells that somebody waits no more. */
const left = new Broadcast<void>();

function cover(patience = PATIENCE): void {
  // A dialog that opened during earlier work lies above the overlay; what starts now blocks it as well.
  if (overlay && overlay === navigator.top) return;
  takeDown();
  const since = Date.now();
  const shown = navigator.open(<LoadingScreen patience={patience} />, {
    kind: "overlay",
    name: "/loading",
    mayLeave: () => Date.now() - since >= patience,
  });
  overlay = shown;
  void shown.result.then(() => {
    if (overlay !== shown) return;
    overlay = undefined;
    for (const work of waiting) {
      work.isLeft = true;
      if (work.page) promised.add(work.page);
    }
    left.broadcast();
    setTimeout(() => waiting.length > 0 && showWarningMessage(t("base.goes-on")));
  });
}

/** Has somebody go on waiting, but only as long as they want. False when there is nothing to wait for. */
function waitOn(works: readonly UnderWay[]): boolean {
  for (const work of works) {
    work.isLeft = false;
    if (work.page) promised.delete(work.page);
  }
  if (works.length > 0) cover(0);
  return works.length > 0;
}

function takeDown(): void {
  const shown = overlay;
  overlay = undefined;
  shown?.close();
}

askedTwice.sub(() => void waitOn(waiting));

refusedLate.sub(showErrorMessage);

const ofThisPage = () => waiting.filter(({ page }) => page === navigator.topPage);

/** Whether the page that the user is on still waits, though they have left that. */
export const isUnderWay = (): boolean => ofThisPage().length > 0;

/** Ends once nothing of this page is under way any more. */
export function whenEnded(): Promise<void> {
  const { topPage } = navigator;
  return new Promise((resolve) => {
    const stop = ended.sub(() => {
      if (waiting.some(({ page }) => page === topPage)) return;
      stop();
      resolve();
    });
  });
}

/** Has who has left an editor's wait, and now wants to change or send what is on its way, wait again. False if nothing is. */
export const waitsAgain = (): boolean => !overlay && waitOn(ofThisPage());

/** The same for who asks once more for the very same, wherever that is. */
export const isAskedTwice = (what: unknown): boolean => waitOn(waiting.filter((work) => isSame(work.what, what)));

/**
 * Blocks the screen while something runs, however it ends. Work at the same time shares one overlay. It can be left after a
 * few seconds: the work then goes on, and tells what comes of it as ever. `what` tells it from other work.
 */
export async function whileLoading<Result>(work: () => Promise<Result>, what: unknown = work): Promise<Result> {
  const begun = { what, page: navigator.topPage, isLeft: false };
  const open = navigator.snapshot();
  waiting.push(begun);
  cover();
  try {
    return await work();
  } catch (failure) {
    if (isLost(failure)) {
      rememberMayHaveArrived(open);
      answerLost.broadcast();
    }
    throw failure;
  } finally {
    waiting.splice(waiting.indexOf(begun), 1);
    ended.broadcast();
    // What its user has left keeps nobody waiting.
    if (waiting.every(({ isLeft }) => isLeft)) takeDown();
  }
}

/**
 * Tells what was done on a page: in sight to whoever has left it meanwhile, or waits no more, and else to those alone who
 * don't see it happen.
 */
export function tellDone(page: Route | undefined, text: string): void {
  const isPromised = page !== undefined && promised.delete(page);
  (navigator.topPage === page && !isPromised ? announce : showSuccessMessage)(text);
}

/**
 * For work that leads somewhere else, within `whileLoading` or `attempt`: it ends here, without a word, when its user no
 * longer waits for the answer. Nothing then opens over what they have gone on to.
 */
export function unlessLeft<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const stop = left.sub(() => reject(new OutdatedException("Nobody waits for it any more", true)));
    answer.then(resolve, reject).finally(stop);
  });
}
