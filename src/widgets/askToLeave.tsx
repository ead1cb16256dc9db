import question from "../assets/images/question_popup.svg";
import { t } from "../core/texts.ts";
import { showGeneralDialog } from "./dialogs.tsx";
import { Drawing } from "./Drawing.tsx";

/** Asks before what was typed is thrown away: `useMayLeave(() => !form.isChanged || askToLeave())`. */
export async function askToLeave(): Promise<boolean> {
  const answer = await showGeneralDialog<boolean>({
    icon: <Drawing src={question} width={140} height={105} />,
    title: t("base.are-you-sure"),
    message: t("base.confirm-quit-form"),
    okText: t("base.quit"),
    onOk: (close) => close(true),
    cancelText: t("base.stay"),
    onCancel: (close) => close(false),
  }).result;
  return answer === true;
}
