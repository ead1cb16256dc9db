import { MAIN_MENU, openMainMenu } from "../../../core/navigation/mainMenu.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { ask, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft, whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { openCreateDistributionReport, openDetailSpending } from "../../report/routes.ts";
import { loadSituation } from "../detailSituation.ts";
import { isSituationGone } from "../gone.ts";
import { openListCreatedSituationByUser, openSelectedListSituation } from "../routes.ts";
import { SituationClient } from "../SituationClient.ts";
import { removeSituation } from "../SituationList.ts";
import type { WholeSituation } from "../WholeSituation.ts";

/**
 * Does what deleting needs. Nothing when it fails, which the user is told. It may be gone already, as when the answer to
 * a first try was lost.
 */
async function attempted<Result>(work: () => Promise<Result>): Promise<Result | "gone" | undefined> {
  try {
    return await whileLoading(work);
  } catch (failure) {
    if (isSituationGone(failure)) return "gone";
    showFailure(failure, t("situation.delete-situation-failure"));
    return undefined;
  }
}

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
  // Somebody may have given since the editor was opened.
  const situation = await attempted(() => unlessLeft(loadSituation(id)));
  if (!situation) return;
  if (situation !== "gone") {
    if (!(await mayDelete(situation))) return;
    const donateTargetIds = situation.donateTargets.map((target) => target.id);
    const isDeleted = await attempted(async () => {
      await SituationClient.deleteSituation(id, donateTargetIds);
      return true;
    });
    if (!isDeleted) return;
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
