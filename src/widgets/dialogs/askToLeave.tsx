import question from "../../assets/images/question_popup.svg";
import { t } from "../../core/texts.ts";
import { confirmCloseDialog } from "./confirmClose.tsx";
import { Drawing } from "../pictures/Drawing.tsx";

/** Asks before what was typed is thrown away: `useMayLeave(() => !form.isChanged || askToLeave())`. */
export const askToLeave = (): Promise<boolean> =>
  confirmCloseDialog({
    icon: <Drawing src={question} width={140} height={105} />,
    title: t("base.are-you-sure"),
    message: t("base.confirm-quit-form"),
    okText: t("base.quit"),
  });
