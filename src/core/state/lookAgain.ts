import { answered } from "../server/http.ts";
import { whenSessionChanges } from "../server/session.ts";
import { Broadcast } from "./Broadcast.ts";

/** Something new may have arrived that nobody has seen yet: lists and reports that are open ask the server anew. */
export const lookAgain = new Broadcast<void>();

/** So many looks have to be answered. What one of them misses, as it fails or a slow server is done later, the next brings. */
const LOOKS = 4;
/** In milliseconds. Each pause is three times as long as the one before, up to the longest. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 15_000;

let left = 0;
let pause = FIRST_PAUSE;
let timer: ReturnType<typeof setTimeout> | undefined;
let isUnanswered = false;

/** Has them do so since an answer got lost: soon, after growing pauses again, and for as long as nothing answers. */
export function lookAgainOnceBack(): void {
  const isLooking = left > 0;
  left = LOOKS;
  if (isLooking && isUnanswered) return; // a look may lose answers itself
  pause = FIRST_PAUSE;
  lookLater();
}

/** The same while a page couldn't be loaded: a phone may count as online and reach nothing. */
export function lookAgainInAWhile(): void {
  if (left > 0) return;
  left = 1;
  pause = LONGEST_PAUSE;
  lookLater();
}

function lookLater(): void {
  clearTimeout(timer);
  timer = setTimeout(look, pause);
}

function look(): void {
  if (left < 1 || globalThis.document?.hidden) return;
  pause = Math.min(3 * pause, LONGEST_PAUSE);
  lookLater();
  isUnanswered = true;
  lookAgain.broadcast();
}

answered.sub(() => {
  if (isUnanswered) left--;
  isUnanswered = false;
});
whenSessionChanges(() => (left = 0)); // the next person has lost nothing

function beginAnew(): void {
  pause = FIRST_PAUSE;
  look();
}
globalThis.addEventListener?.("online", beginAnew);
globalThis.document?.addEventListener("visibilitychange", beginAnew);
