import question from "../../assets/images/popups/question_popup.svg";
import { useMayLeave } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { askToLeave } from "./askToLeave.tsx";
import { DialogPicture } from "./DialogPicture.tsx";
import { ask } from "./dialogs.tsx";
import { isUnderWay } from "./loading.tsx";
import { mayHaveArrived } from "./unsure.tsx";

interface Editor {
  readonly isChanged: () => boolean;
  /** Saves, and closes the page once that is done. */
  readonly save: () => Promise<void>;
  readonly title?: string;
  readonly cancelText: string;
}

/** Asks whoever leaves an editor whether to save what they have changed. */
export function useAskToSave({ isChanged, save, title = t("base.are-you-sure"), cancelText }: Editor): void {
  useMayLeave(async () => {
    if (isChanged() && (mayHaveArrived() || isUnderWay())) return askToLeave();
    const needsSaving =
      isChanged() &&
      (await ask({
        icon: <DialogPicture src={question} />,
        title,
        message: t("base.confirm-quit-form"),
        okText: t("base.save-changed"),
        cancelText,
      }));
    if (needsSaving) void save();
    return !needsSaving;
  });
}
