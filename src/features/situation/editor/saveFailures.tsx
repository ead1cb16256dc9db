import failedPicture from "../../../assets/images/popups/failed_popup.svg";
import { backToMainMenu } from "../../../core/navigation/mainMenu.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { BusinessException, isLost } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { answerFailureOf } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { ask, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { whenSituationGone } from "../gone.ts";

const DUPLICATE = "invalid-circumstances";

/** Somebody has reported the same person at the same place. */
export const isDuplicate = (failure: unknown): boolean =>
  failure instanceof BusinessException && failure.errorCode === DUPLICATE;

async function askToStay(isNew: boolean): Promise<void> {
  const editor = navigator.topPage;
  const staysThere = await ask({
    icon: <DialogPicture src={failedPicture} />,
    title: t(isNew ? "situation.title-create-error" : "situation.title-update-error"),
    message: t("situation.message-create-error"),
    okText: t("situation.re-create"),
    cancelText: t("base.cancel"),
  });
  if (!staysThere && (await editor?.mayLeave())) backToMainMenu();
}

const tellDuplicate = (): void => {
  showGeneralDialog({
    newStyle: true,
    title: t("situation.duplicate-situation"),
    message: t("situation.message-duplicate-situation"),
    okText: t("base.agree"),
  });
};

/**
 * Says why a new report or an edit of a known one wasn't saved, or that nobody knows. What was typed stays in its editor,
 * unless its user gives it up or has left it.
 */
export const tellSaveFailure = (
  failure: unknown,
  editedId: string | undefined,
  editor = navigator.topPage,
): Promise<void> =>
  answerFailureOf(
    editor,
    failure,
    { ...(editedId !== undefined && whenSituationGone(editedId)), [DUPLICATE]: tellDuplicate },
    navigator.topPage === editor && !isLost(failure) ? () => void askToStay(editedId === undefined) : undefined,
  );
