import { t } from "../../core/texts.ts";
import { ask } from "./dialogs.tsx";
import type { GeneralDialogOptions } from "./GeneralDialog.tsx";
import { isUnderWay } from "./loading.tsx";
import { mayHaveArrived } from "./unsure.tsx";

export type LeaveQuestion = Pick<GeneralDialogOptions, "title" | "message" | "okText" | "icon" | "newStyle">;

/** Asks whether to leave an editor: `useMayLeave(() => unchanged || confirmCloseDialog({ … }))`. */
export const confirmCloseDialog = (question: LeaveQuestion): Promise<boolean> =>
  ask({
    cancelText: t("base.stay"),
    ...question,
    ...((mayHaveArrived() || isUnderWay()) && {
      title: t("error.may-have-arrived-leave-title"),
      message: t(isUnderWay() ? "error.under-way-leave" : "error.may-have-arrived-leave"),
      okText: t("base.quit"),
    }),
  });

/** Asks before the changes to something that exists already are thrown away. */
export const confirmCloseUpdate = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("donation.confirm-quit-update-title"),
    message: t("base.confirm-quit-update-form"),
    okText: t("base.quit"),
    newStyle: true,
  });
