import { t } from "../../core/texts.ts";
import { confirmCloseDialog } from "../../widgets/dialogs/confirmClose.ts";

/** Asks before a new event is thrown away. */
export const confirmCloseEvent = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("post.confirm-quit-create-event-title"),
    message: t("post.confirm-quit-create-event-description"),
    okText: t("post.dismiss-event"),
    newStyle: true,
  });
