import question from "../../assets/images/popups/question_popup.svg";
import { useMayLeave } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { confirmCloseDialog } from "./confirmClose.ts";
import { DialogPicture } from "./DialogPicture.tsx";

/** Asks before what was typed is thrown away. */
export const askToLeave = (): Promise<boolean> =>
  confirmCloseDialog({
    icon: <DialogPicture src={question} />,
    title: t("base.are-you-sure"),
    message: t("base.confirm-quit-form"),
    okText: t("base.quit"),
  });

/** The same whenever somebody leaves the page of a form, whichever way, unless nothing would be lost. */
export function useAskToLeave(form: { readonly isChanged: boolean }): void {
  useMayLeave(() => !form.isChanged || askToLeave());
}
