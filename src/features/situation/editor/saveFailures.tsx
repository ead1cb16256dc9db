import failedPicture from "../../../assets/images/popups/failed_popup.svg";
import { logError } from "../../../core/log.ts";
import { backToMainMenu } from "../../../core/navigation/mainMenu.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { BusinessException, HttpFailure } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { answerFailure } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { ask, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { isGone, whenGone } from "../gone.ts";

/** Somebody has reported the same person at the same place. */
export const isDuplicate = (failure: unknown): boolean =>
  failure instanceof BusinessException && failure.errorCode === "invalid-circumstances";

/** Says why a new report or an edit of a known one wasn't saved. It stays as it is, unless its user gives it up. */
export async function tellSaveFailure(failure: unknown, editedId: string | undefined): Promise<void> {
  if (failure instanceof HttpFailure && failure.told) return;
  if (isDuplicate(failure)) {
    showGeneralDialog({
      newStyle: true,
      title: t("situation.duplicate-situation"),
      message: t("situation.message-duplicate-situation"),
      okText: t("base.agree"),
    });
    return;
  }
  if (editedId !== undefined && isGone(failure)) {
    await answerFailure(failure, whenGone(editedId));
    return;
  }
  logError("A situation wasn't saved", failure);
  const editor = navigator.topPage;
  const staysThere = await ask({
    icon: <DialogPicture src={failedPicture} />,
    title: t(editedId === undefined ? "situation.title-create-error" : "situation.title-update-error"),
    message: t("situation.message-create-error"),
    okText: t("situation.re-create"),
    cancelText: t("base.cancel"),
  });
  if (!staysThere && (await editor?.mayLeave())) backToMainMenu();
}
