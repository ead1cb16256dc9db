import { MAIN_MENU, openMainMenu } from "../../../core/navigation/mainMenu.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { attempt, isDone } from "../../../widgets/dialogs/attempt.ts";
import { ask, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { openCreateDistributionReport, openDetailSpending } from "../../report/routes.ts";
import { loadSituation } from "../detailSituation.ts";
import { isSituationGone } from "../gone.ts";
import { openListCreatedSituationByUser, openSelectedListSituation } from "../routes.ts";
import { SituationClient } from "../SituationClient.ts";
import { removeSituation } from "../SituationList.ts";
import type { WholeSituation } from "../WholeSituation.ts";

/** It may be gone already, as when the answer to a first try was lost. */
const readNow = (id: string): Promise<WholeSituation | "gone"> =>
  unlessLeft(loadSituation(id)).catch((failure: unknown) => {
    if (isSituationGone(failure)) return "gone";
    throw failure;
  });

/** Whether its reporter agrees, and no money was given for it. */
async function mayDelete({ donateTargets }: WholeSituation): Promise<boolean> {
  if (donateTargets.some(({ actualAmount }) => (actualAmount ?? 0) > 0)) {
    showGeneralDialog({
      newStyle: true,
      title: t("situation.title-cant-delete-situation"),
      message: t("situation.message-cant-delete-situation"),
      okText: t("base.agree"),
    });
    return false;
  }
  return ask({
    title: t("situation.tilte-delete-situaion"),
    message: t("situation.message-delete-situation"),
    okText: t("search.delete"),
    cancelText: t("base.cancel"),
  });
}

/** Deletes a situation if that can be, and leaves everything that showed it. */
export async function askToDelete(id: string): Promise<void> {
  const { topPage } = navigator;
  const failed = t("situation.delete-situation-failure");
  // Somebody may have given since the editor was opened.
  const situation = await attempt([readNow, id], {}, failed);
  if (!situation) return;
  if (situation !== "gone") {
    if (!(await mayDelete(situation))) return;
    const donateTargetIds = situation.donateTargets.map((target) => target.id);
    if (!(await isDone([SituationClient.deleteSituation, id, donateTargetIds], {}, failed))) return;
  }
  removeSituation(id);
  showToastSuccessMessage(t("situation.delete-situation-success"));
  if (navigator.topPage !== topPage) return; // they have gone on to something else
  const isLeft = navigator.backTo(
    MAIN_MENU,
    openDonateTargetDetail.routeName,
    openListCreatedSituationByUser.routeName,
    // Forms that name those whom they are about: what was written there would be lost.
    openSelectedListSituation.routeName,
    openCreateDistributionReport.routeName,
    openDetailSpending.routeName,
  );
  if (!isLeft) openMainMenu();
}
