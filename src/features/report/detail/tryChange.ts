import { logError } from "../../../core/log.ts";
import { HttpFailure } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showToastErrorMessage } from "../../../widgets/dialogs/messages.tsx";

/** Whether the server took a change. The user is told when it didn't. */
export async function tryChange(change: () => Promise<void>): Promise<boolean> {
  try {
    await whileLoading(change);
    return true;
  } catch (failure) {
    logError("A report wasn't changed", failure);
    if (!(failure instanceof HttpFailure && failure.told)) showToastErrorMessage(t("base.error-occurred"));
    return false;
  }
}
