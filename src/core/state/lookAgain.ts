import { answered } from "../server/http.ts";
import { Broadcast } from "./Broadcast.ts";

/** Something new may have arrived that nobody has seen yet: lists and reports that are open ask the server anew. */
export const lookAgain = new Broadcast<void>();

let isDue = false;

/** Has them do so as soon as there is a connection again, whether or not the phone has noticed that there was none; or now. */
export function lookAgainOnceBack(isBack = false): void {
  isDue = true;
  if (isBack) back();
}

function back(): void {
  if (!isDue) return;
  isDue = false;
  lookAgain.broadcast();
}
answered.sub(back);
globalThis.addEventListener?.("online", back);
