import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { loadSituation } from "../detailSituation.ts";
import { SITUATION_GONE } from "../gone.ts";
import type { Situation } from "../records.ts";

/** For what names some people in need: who is there no more leaves it, so that another try can succeed. */
export const whenChosenGone = (chosen: readonly Situation[] = []): Refusals => ({
  [SITUATION_GONE]: async () => {
    await Promise.allSettled(chosen.map(({ id }) => loadSituation(id)));
    showErrorMessage(t("situation.chosen-gone"));
  },
});
