import { BusinessException } from "../../core/server/failures.ts";
import type { Refusals } from "../../widgets/dialogs/attempt.ts";
import { tellGone } from "../../widgets/dialogs/tellGone.ts";
import { leaveLists } from "./SituationList.ts";

/** How the server says so. */
export const GONE = "invalid-circumstance-id";

/** The server no longer has a situation, or shows it no more to this user. */
export const isGone = (failure: unknown): boolean => failure instanceof BusinessException && failure.errorCode === GONE;

/** What was deleted while somebody still had it before them leaves every list, and they are told why. */
export const whenGone = (id: string): Refusals => ({
  [GONE]: () => {
    leaveLists(id);
    tellGone();
  },
});
