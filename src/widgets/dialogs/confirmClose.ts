import { t } from "../../core/texts.ts";
import { ask } from "./dialogs.tsx";
import type { GeneralDialogOptions } from "./GeneralDialog.tsx";
import { isUnderWay, whenEnded } from "./loading.tsx";
import { mayHaveArrived } from "./unsure.tsx";

export type LeaveQuestion = Pick<GeneralDialogOptions, "title" | "message" | "okText" | "icon" | "newStyle">;

/**
 * Asks whether to leave an editor: `useMayLeave(() => unchanged || confirmCloseDialog({ … }))`. Who hears meanwhile what has
 * become of it stays there.
 */
export function confirmCloseDialog(question: LeaveQuestion): Promise<boolean> {
  const isSending = isUnderWay();
  const unsure = {
    title: t("error.may-have-arrived-leave-title"),
    message: t(isSending ? "error.under-way-leave" : "error.may-have-arrived-leave"),
    okText: t("base.quit"),
  };
  const words = { cancelText: t("base.stay"), ...question, ...((isSending || mayHaveArrived()) && unsure) };
  return isSending ? ask(words, {}, whenEnded()) : ask(words);
}

/** Asks before the changes to something that exists already are thrown away. */
export const confirmCloseUpdate = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("donation.confirm-quit-update-title"),
    message: t("base.confirm-quit-update-form"),
    okText: t("base.quit"),
    newStyle: true,
  });
