import { BusinessException } from "../../core/server/failures.ts";
import type { Refusals } from "../../widgets/dialogs/attempt.ts";
import { tellGone } from "../../widgets/dialogs/tellGone.ts";
import { leaveLists } from "./SituationList.ts";

/** How the server says so. */
export const SITUATION_GONE = "invalid-circumstance-id";

/** The server no longer has a situation, or shows it no more to this user. */
export const isSituationGone = (failure: unknown): boolean =>
  failure instanceof BusinessException && failure.errorCode === SITUATION_GONE;

/** What was deleted while somebody still had it before them leaves every list, and they are told why. */
export const whenSituationGone = (id: string): Refusals => ({
  [SITUATION_GONE]: () => {
    leaveLists(id);
    tellGone();
  },
});
